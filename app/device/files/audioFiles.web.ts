/*
 * Picks an audio file in the browser and hands out parts of it. `pickAudio` files the `File` under
 * a made-up address, and `sliceFile` looks it up there, so only addresses from this page's own
 * picks can be read.
 */
import type { AudioFile, FileSlice } from './audioFiles'
import type { Chunk } from './chunks'

const picked = new Map<string, File>()

const chooseFile = () =>
  new Promise<File | undefined>(resolve => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'audio/*' })
    input.onchange = () => resolve(input.files?.[0])
    input.oncancel = () => resolve(undefined)
    input.click()
  })

/** The browser's own choice of files, unless `nativeHost.answers.pickAudio` is a File, null (cancelled) or an Error. */
export async function pickAudio(): Promise<AudioFile | undefined> {
  const answer = window.nativeHost?.answers.pickAudio as File | Error | null | undefined
  if (answer instanceof Error) throw answer
  // Only undefined opens the browser's dialog; null goes on as a cancelled choice.
  const file = answer === undefined ? await chooseFile() : answer
  if (!file) return undefined
  // Nothing leaves the map, so the growing number keeps two files of the same name apart.
  const uri = `file:///cache/${picked.size + 1}/${encodeURIComponent(file.name)}`
  picked.set(uri, file)
  return { uri, fileName: file.name, fileSize: file.size }
}

/** `nativeHost.answers.sliceFile = false` makes the file unreadable. */
export async function sliceFile({ uri }: AudioFile, { start, size }: Chunk): Promise<FileSlice> {
  const file = picked.get(uri)
  if (!file || window.nativeHost?.answers.sliceFile === false) throw new Error(`${uri} can't be read`)
  // The slice is made in memory, which leaves `discard` nothing to delete.
  return { part: file.slice(start, start + size), discard: async () => {} }
}
