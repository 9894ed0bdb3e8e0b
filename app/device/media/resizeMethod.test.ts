/*
 * Checks when `resizeMethodFor` leaves an image unshrunk, with a `Platform` and an `Image.getSize`
 * that each case sets anew.
 */
import { expect, test, vi } from 'vitest'
import { resizeMethodFor } from './resizeMethod.ts'

const phone = vi.hoisted(() => ({ Platform: { OS: 'android', Version: 34 }, Image: { getSize: vi.fn() } }))
vi.mock('react-native', async original => ({ ...(await original<object>()), ...phone }))

// 1080 × 16,000 is higher than three widths (3,240) and has 17.28 million pixels, under the limit
// of 20 million. The panorama is high enough, too, but has 60 million. A failed load counts as 0 ×
// 0, which isn't high.
test.each([
  ['a long screenshot stays as it is', 34, [1080, 16000], 'none'],
  ['so it is on Android 9, but not before', 27, [1080, 16000], 'auto'],
  ['a photo of 48 megapixels is shrunk', 34, [6000, 8000], 'auto'],
  ['so is a high panorama', 34, [4000, 15000], 'auto'],
  ['an image that fails to load is left to its view', 34, undefined, 'auto'],
])('%s', async (_what, version, size, expected) => {
  phone.Platform.Version = version
  phone.Image.getSize.mockImplementation(async () => {
    if (!size) throw new Error('offline')
    return { width: size[0], height: size[1] }
  })
  expect(await resizeMethodFor('https://files.test/a.png')).toBe(expected)
})
