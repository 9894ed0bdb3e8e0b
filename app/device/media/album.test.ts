/*
 * Runs `downloadImage` against mocked native modules: each download answers with status 200, and
 * the album refuses with the error of the case. One table checks which refusal `saveToAlbum` takes
 * for a success, the other which address is really asked for.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createNativeHost } from '../../../preview/nativeHost'
import type { Os } from '../system/os'
import { downloadImage } from './album.ts'

/**
 * The factories of `vi.mock` run before the rest of this module, so the functions they hand out
 * have to be hoisted with them.
 */
const phone = vi.hoisted(() => ({ download: vi.fn(), save: vi.fn() }))
vi.mock('react-native-blob-util', () => ({
  default: { fs: { dirs: { DocumentDir: '/documents' } }, config: () => ({ fetch: phone.download }) },
}))
vi.mock('@react-native-camera-roll/camera-roll', () => ({ CameraRoll: { saveAsset: phone.save } }))
vi.mock('react-native-permissions', () => ({ PERMISSIONS: { ANDROID: {} } }))
beforeEach(() => phone.download.mockResolvedValue({ info: () => ({ status: 200 }) }))

// Only the first row counts as saved. The second has the same code, but its `userInfo` is an
// object and so truthy, even with an empty reason in it.
test.each<[what: string, os: Os, error: object, isSaved: boolean]>([
  ['where the app may only add some', 'ios', { code: 'E_UNABLE_TO_SAVE', userInfo: null }, true],
  ['without room for it', 'ios', { code: 'E_UNABLE_TO_SAVE', userInfo: { NSLocalizedFailureReason: '' } }, false],
  ['without permission', 'ios', { code: 'E_PHOTO_LIBRARY_AUTH_DENIED', userInfo: null }, false],
  ['that Android refuses', 'android', { code: 'E_UNABLE_TO_SAVE', userInfo: null }, false],
])('saving an image %s', async (_what, os, error, isSaved) => {
  window.nativeHost = createNativeHost(os, () => {})
  phone.save.mockRejectedValue(error)
  const image = await downloadImage('https://a.test/b.png', 'b.png')
  const saved = image.saveToAlbum().then(
    () => true,
    () => false,
  )
  expect(await saved).toBe(isSaved)
})

// `encodeURI` alone would turn `%2F` into `%252F` and `%25` into `%2525`. Putting `%` for each
// `%25` gives back `%2F` and `%25`.
test.each([
  ['https://a.test/图 1.png?sign=a%2Fb%25', 'https://a.test/%E5%9B%BE%201.png?sign=a%2Fb%25'],
  ['https://a.test/b.png', 'https://a.test/b.png'],
])('%s is loaded from %s', async (address, asked) => {
  await downloadImage(address, 'b.png')
  expect(phone.download).toHaveBeenLastCalledWith('GET', asked)
})
