import { expect, test } from 'vitest'
import { createNativeHost } from '../../../../preview/nativeHost'
import type { PickedFile } from '../../../device/media/photos'
import { imageLibraryAction } from './hostActions'

test.each(['/sdcard/照片 1.jpg', '/sdcard/50%25 #1?.jpg', 'file:///sdcard/a#1.jpg'])(
  'the address of %s leads to that file',
  async picked => {
    window.nativeHost = createNativeHost('android', () => {})
    window.nativeHost.answers.imageSelector = JSON.stringify([picked])
    const [{ uri }] = await new Promise<PickedFile[]>(done => imageLibraryAction(done))
    expect(decodeURIComponent(new URL(uri).pathname)).toBe(picked.replace('file://', ''))
  },
)
