import { errorCodes, isErrorWithCode, keepLocalCopy, pick, types } from '@react-native-documents/picker'
import ReactNativeBlobUtil from 'react-native-blob-util'
import type { PickedFile } from '../media/photos'
import type { Chunk } from './chunks'

/** `uri` is the app's own copy of the file, and `fileSize` is in bytes. */
export type AudioFile = Required<PickedFile>

export interface FileSlice {
  /** The file part of a form: `form.append('file', slice.part)`. */
  part: Blob
  /** Deletes the temporary file. Call it when the request has ended, however it did. Never rejects. */
  discard(): Promise<void>
}

const pathOf = (uri: string) => decodeURIComponent(uri.replace(/^file:\/\//, ''))

/** Lets the user choose one audio file. Undefined when they cancel; any other failure rejects. */
export async function pickAudio(): Promise<AudioFile | undefined> {
  try {
    const [{ uri, name }] = await pick({ type: [types.audio] })
    const fileName = name ?? 'audio'
    // The name comes from another app, and must not lead out of the cache folder.
    const files = [{ uri, fileName: fileName.replace(/[\\/]/g, '_') }] as const
    const [copy] = await keepLocalCopy({ files: [...files], destination: 'cachesDirectory' })
    if (copy.status !== 'success') throw new Error(copy.copyError)
    // Not every document provider reports the size.
    const { size } = await ReactNativeBlobUtil.fs.stat(pathOf(copy.localUri))
    return { uri: copy.localUri, fileName, fileSize: Number(size) }
  } catch (error) {
    if (isErrorWithCode(error) && error.code === errorCodes.OPERATION_CANCELED) return undefined
    throw error
  }
}

let slices = 0

/** Copies one chunk (see `chunksOf`) into a cache file, from which the phone sends it. Rejects when that fails. */
export async function sliceFile(file: AudioFile, { start, size }: Chunk): Promise<FileSlice> {
  const { fs } = ReactNativeBlobUtil
  const path = `${fs.dirs.CacheDir}/slice-${Date.now()}-${++slices}`
  await fs.slice(pathOf(file.uri), path, start, start + size)
  return {
    part: { uri: `file://${path}`, name: 'blob', type: 'application/octet-stream' } as unknown as Blob,
    // What stays behind is cleared with the cache.
    discard: () => fs.unlink(path).catch(console.log),
  }
}
