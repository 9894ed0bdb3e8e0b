import md5 from 'blueimp-md5'
import { type AudioFile, sliceFile } from '../../../device/files/audioFiles'
import { type Chunk, chunksOf } from '../../../device/files/chunks'
import { recordIn } from '../../core/text/json'

/** The file server's own size, a little less than 3 MiB. */
export const chunkSize = 3000 * 1024

/** A recording as the file server has joined it. */
export interface MergedFile {
  id: string
  path: string
  name: string
  sizeByte: number
}

interface FileServerResponse {
  status: number
  result?: unknown
  desc?: string
  data?: MergedFile
}

/** Ends an upload. Its message is for the user, and empty where nothing is to be shown. */
export class UploadError extends Error {}

export const uploadFailed = '上传文件失败'

interface UploadOptions {
  /** The file server's address, ending in a slash. */
  server: string
  /** Asked before each request: when true, the upload ends silently. */
  isCancelled?(): boolean
  /** Before each chunk is sent, with the bytes up to its end. */
  onProgress?(uploaded: number): void
  /** All chunks are there, and the server is about to join them. */
  onMerge?(): void
}

/**
 * Uploads one file to the file server: a check, its chunks one after another, and their merge. Only one chunk is read at a
 * time, nothing is retried, and no request carries the login.
 *
 *     const merged = await new ChunkedUploadProtocol(file, { server }).run()
 */
export class ChunkedUploadProtocol {
  /** Identifies the upload in every request. */
  private identifier: string

  constructor(
    private file: AudioFile,
    private options: UploadOptions,
  ) {
    this.identifier = md5(`${file.uri}${new Date().getMilliseconds()}`)
  }

  /** Rejects with an `UploadError` at the first failure. */
  async run(): Promise<MergedFile> {
    await this.checkStatus()
    for (const chunk of chunksOf(this.file.fileSize, chunkSize)) await this.upload(chunk)
    return this.mergeFile()
  }

  /** The check describes the whole file as one chunk, whatever its size. */
  private async checkStatus() {
    const fields = this.fieldsOf({ number: 1, total: 1, start: 0, size: this.file.fileSize })
    const query = fields.map(([name, value]) => `${name}=${encodeURIComponent(value)}&`).join('')
    const { status, result, desc } = await this.request(`chunk?${query}`)
    if (status !== 200 || result !== '000') throw new UploadError(desc || uploadFailed)
  }

  private async upload(chunk: Chunk) {
    const slice = await sliceFile(this.file, chunk).catch(cause => {
      throw new UploadError('上传文件异常', { cause })
    })
    try {
      this.stopIfCancelled()
      this.options.onProgress?.(chunk.start + chunk.size)
      const body = new FormData()
      for (const [name, value] of this.fieldsOf(chunk)) body.append(name, value)
      body.append('upfile', slice.part)
      // The HTTP client writes the Content-Type, since only it knows the form's boundary.
      const { status, desc } = await this.request('chunk', { method: 'POST', body })
      if (status !== 200) throw new UploadError(desc || uploadFailed)
    } finally {
      await slice.discard()
    }
  }

  private async mergeFile() {
    this.stopIfCancelled()
    this.options.onMerge?.()
    const { fileSize: size, fileName: name } = this.file
    const { status, data, desc } = await this.request('mergeFile', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ uniqueIdentifier: this.identifier, type: 'oafiles', refProjectId: 'oa', size, name }),
    })
    if (status !== 200 || !data) throw new UploadError(desc || uploadFailed)
    return data
  }

  private fieldsOf({ number, total, size }: Chunk) {
    const { fileName, fileSize } = this.file
    return Object.entries({
      chunkNumber: number,
      chunkSize: size,
      currentChunkSize: size,
      totalSize: fileSize,
      identifier: this.identifier,
      filename: fileName,
      relativePath: fileName,
      totalChunks: total,
      type: 'oafiles',
    }).map(([name, value]) => [name, String(value)])
  }

  private stopIfCancelled() {
    if (this.options.isCancelled?.()) throw new UploadError()
  }

  /** A chunk takes its time on a weak connection, so there is no time-out. */
  private async request(path: string, init?: RequestInit): Promise<FileServerResponse> {
    try {
      const response = await fetch(`${this.options.server}fastloader/uploader/${path}`, init)
      if (!response.ok) throw new Error(`The file server responded with ${response.status}`)
      return { ...recordIn(await response.text()), status: response.status }
    } catch (cause) {
      throw new UploadError(uploadFailed, { cause })
    }
  }
}
