/*
 * Puts a fake picker in the place of the native one and checks what `photosFromLibrary` and
 * `photoFromCamera` make of its answer. Both launchers return what `response` holds at the moment
 * of the call, so a test sets it first. The lock against a second picker lives in the tested
 * module and is shared by the tests, so each has to let its pickers finish.
 */
import type { ImagePickerResponse } from 'react-native-image-picker'
import { expect, test, vi } from 'vitest'
import { photoFromCamera, photosFromLibrary } from './photos.ts'

/**
 * A promise in here keeps the picker open until the test settles it.
 */
let response: ImagePickerResponse | Promise<ImagePickerResponse> = {}
vi.mock('react-native-image-picker', () => {
  const launch = async () => response
  return { launchCamera: launch, launchImageLibrary: launch }
})

// Only a JPEG is renamed, and only when the HEIC ending is the last one, so `a.heic.png` stays.
// Without a name the part of the `uri` after its last slash is taken.
test.each([
  ['IMG_1.HEIC', 'image/jpeg', 'IMG_1.jpg'],
  ['IMG_1.heif', 'image/heif', 'IMG_1.heif'],
  ['a.heic.png', 'image/png', 'a.heic.png'],
  [undefined, 'image/jpeg', 'b.jpg'],
])('a photo named %s that comes as %s is uploaded as %s', async (fileName, type, uploaded) => {
  response = { assets: [{ uri: 'file:///cache/b.jpg', fileName, fileSize: 9, type }] }
  expect(await photosFromLibrary(9)).toEqual([{ uri: 'file:///cache/b.jpg', fileName: uploaded, fileSize: 9 }])
})

test('no more photos than asked for', async () => {
  response = { assets: ['a', 'b', 'c'].map(name => ({ uri: `file:///cache/${name}.jpg` })) }
  expect((await photosFromLibrary(2)).map(({ fileName }) => fileName)).toEqual(['a.jpg', 'b.jpg'])
})

test('only a cancelled choice is an empty one', async () => {
  response = { didCancel: true }
  expect(await photoFromCamera()).toEqual([])
  response = { errorCode: 'camera_unavailable' }
  await expect(photoFromCamera()).rejects.toThrow('camera_unavailable')
  response = { errorCode: 'others', errorMessage: 'Activity error' }
  await expect(photosFromLibrary(1)).rejects.toThrow('Activity error')
})

test('no other picker opens while the photos of the last one load, for a minute at most', async () => {
  const now = vi.spyOn(performance, 'now').mockReturnValue(0)
  let load = (_photos: ImagePickerResponse) => {}
  response = new Promise(done => {
    load = done
  })
  // This launcher has already taken the pending promise, so the `response` set below is only for
  // later calls.
  const first = photosFromLibrary(9)
  const photo = { uri: 'file:///cache/a.jpg', fileName: 'a.jpg' }
  response = { assets: [photo] }
  now.mockReturnValue(59_000)
  expect([await photosFromLibrary(9), await photoFromCamera()]).toEqual([[], []])
  // At 59,000 the lock still held, being less than 0 + 60,000. At 60,000 it no longer is, and the
  // camera opens.
  now.mockReturnValue(60_000)
  expect(await photoFromCamera()).toEqual([photo])
  // The late answer still reaches its own caller. `openedAt` isn't its 0 any more, so it leaves
  // the lock alone.
  load({ assets: [photo, photo] })
  expect(await first).toHaveLength(2)
  expect(await photosFromLibrary(9)).toEqual([photo])
})
