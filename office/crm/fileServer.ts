/*
 * Receives a recording in pieces and joins them into one of the company's files. A GET announces
 * the upload, further requests bring the chunks in order, and `mergeFile` joins them and returns
 * the new file's id. The signed-in path `filesave` then turns such ids into records with an
 * address and a readable size.
 */
import type { Company } from '../company.ts'
import { addressOf } from '../files.ts'
import { lookup, ok, type Paths, type Raw, refuse } from '../protocol.ts'
import { melody } from './melody.ts'
import { sizeText } from './store.ts'

const json = (body: object, code = 200): Raw => ({ type: 'application/json', raw: JSON.stringify(body), code })

/** The file server refuses with this status. */
const refusal = (desc: string) => json({ result: '001', desc }, 201)

const audioTypes = lookup<Record<string, string>>({ mp3: 'audio/mpeg', m4a: 'audio/mp4' })

function typeOf(name: string) {
  // 'memo.MP3' gives mp3 and so audio/mpeg; 'memo.wav' isn't in the table and becomes audio/wav.
  // An ending with other than letters, digits or underscores falls back to mpeg.
  const extension = name.slice(name.lastIndexOf('.') + 1).toLowerCase()
  return audioTypes[extension] ?? `audio/${/^\w+$/.test(extension) ? extension : 'mpeg'}`
}

/** Takes recordings in chunks and without a login. Once joined they are served like any stored file. */
export function fileServerPaths({ files }: Company): { open: Paths; paths: Paths } {
  /** The chunks so far of each upload, by its identifier. */
  const uploads = new Map<string, Uint8Array[]>()

  return {
    open: {
      'fastloader/uploader/chunk'({ method, query, body, files: parts }) {
        if (method === 'GET') {
          if (!Number(query.totalSize)) return refusal('文件内容为空，请重新选择')
          // Announcing the same identifier again starts over and drops its earlier chunks.
          uploads.set(query.identifier, [])
          return json({ result: '000', desc: '可以上传' })
        }
        const chunks = uploads.get(body.identifier)
        const bytes = parts?.find(({ field }) => field === 'upfile')?.bytes
        // Chunk numbers count from 1. With two chunks stored, just number 3 is accepted, so the
        // list is already in order when it is joined.
        if (!chunks || Number(body.chunkNumber) !== chunks.length + 1) return refusal('分片顺序有误')
        if (bytes?.length !== Number(body.currentChunkSize)) return refusal('分片不完整')
        chunks.push(bytes)
        return json({ result: '000', desc: '上传成功' })
      },
      'fastloader/uploader/mergeFile'({ body: { uniqueIdentifier, name, size } }) {
        const chunks = uploads.get(uniqueIdentifier) ?? []
        // The sizes must add up to `size`, which has to be a number, as text never equals the sum.
        // On a mismatch the chunks are kept and the status stays 200.
        if (chunks.reduce((sum, { length }) => sum + length, 0) !== size)
          return json({ result: '001', desc: '分片不完整' })
        uploads.delete(uniqueIdentifier)
        const bytes = new Uint8Array(size)
        let start = 0
        for (const chunk of chunks) {
          bytes.set(chunk, start)
          start += chunk.length
        }
        // `push` returns the new length, which is the file's place counted from 1 and thus its id.
        const id = String(files.push({ name, type: typeOf(name), bytes, isOpen: false }))
        return json({ result: '000', desc: '合并成功', data: { id, path: `oafiles/${id}`, name, sizeByte: size } })
      },
      /** For trying the player by itself. */
      'fastloader/sample.wav': () => ({ type: 'audio/wav', raw: melody(40) }),
    },
    paths: {
      'v1/upload/filesave'({ body, base = '' }) {
        const merged: { id: string; name: string; sizeByte: number }[] = body.files
        if (!merged.every(({ id }) => files[Number(id) - 1])) return refuse('文件不存在')
        return ok({
          files: merged.map(({ id, name, sizeByte: size }) => ({
            id,
            name,
            path: addressOf(base, id, name),
            size,
            sizeStr: sizeText(size),
          })),
        })
      },
    },
  }
}
