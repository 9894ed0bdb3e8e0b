import { expect, test } from 'vitest'
import { createNativeHost } from '../../../preview/nativeHost'
import { pickAudio, sliceFile } from './audioFiles'
import { chunksOf } from './chunks'

test.each([
  ['', ['']],
  ['abc', ['abc']],
  ['abcd', ['abc', 'd']],
  ['abcdefghi', ['abc', 'def', 'ghi']],
])('a file holding %j is sent as %j', async (content, expected) => {
  window.nativeHost = createNativeHost('android', () => {})
  window.nativeHost.answers.pickAudio = new File([content], '谈话.mp3')
  const file = await pickAudio()
  if (!file) throw new Error('No file was picked')
  // With chunks of 3 bytes, "abcd" gives sizes 3 and 1.
  const chunks = chunksOf(file.fileSize, 3)
  expect(chunks).toMatchObject(
    expected.map((text, at) => ({ number: at + 1, total: expected.length, size: text.length })),
  )
  // `Promise.all` keeps the order of the chunks, whichever is read first.
  expect(await Promise.all(chunks.map(async chunk => (await sliceFile(file, chunk)).part.text()))).toEqual(expected)
})
