// The native module behind the app's XMLHttpRequest and fetch, over Node's fetch.
import { readFile } from 'node:fs/promises'
import type { Callback, Device, NativeModules } from './device.ts'
import { pathOf } from './files.ts'

interface BlobData {
  blobId: string
  offset?: number
  size?: number
  type?: string
}

type BlobPart = { type: 'string'; data: string } | { type: 'blob'; data: BlobData }

interface Body {
  string?: string
  base64?: string
  blob?: BlobData
  uri?: string
  formData?: { fieldName: string; string: string; uri?: string; type?: string; name?: string }[]
}

interface Request {
  method: string
  url: string
  headers: Record<string, string>
  data?: Body
  responseType: string
  incrementalUpdates: boolean
  timeout: number
}

const reasonOf = (error: unknown): string =>
  error instanceof Error ? (error.cause instanceof Error ? error.cause : error).message : String(error)

export function networking(phone: Device): NativeModules {
  const blobs = new Map<string, Buffer<ArrayBuffer>>()
  const running = new Map<number, AbortController>()
  let lastId = 0
  const tell = (event: string, ...values: unknown[]) => phone.emit(event, values)
  const slice = ({ blobId, offset = 0, size }: BlobData) =>
    (blobs.get(blobId) ?? Buffer.alloc(0)).subarray(offset, size === undefined ? undefined : offset + size)
  const file = async (uri: string) => {
    if (uri.startsWith('data:')) return Buffer.from(await (await fetch(uri)).arrayBuffer())
    return phone.files.get(pathOf(uri)) ?? Buffer.from(await readFile(pathOf(uri)))
  }

  async function bodyOf({ string, base64, blob, formData, uri }: Body = {}) {
    if (string !== undefined) return string
    if (base64 !== undefined) return Buffer.from(base64, 'base64')
    if (blob) return slice(blob)
    if (uri) return file(uri)
    if (!formData) return undefined
    const form = new FormData()
    for (const part of formData) {
      if (part.uri) form.append(part.fieldName, new Blob([await file(part.uri)], { type: part.type }), part.name)
      else form.append(part.fieldName, part.string)
    }
    return form
  }

  async function send(id: number, { method, url, headers, data, responseType, incrementalUpdates, timeout }: Request) {
    const stop = new AbortController()
    running.set(id, stop)
    const clock = timeout > 0 ? setTimeout(() => stop.abort('timeout'), timeout) : undefined
    try {
      const body = await bodyOf(data)
      // For a form fetch writes its own content type, with the boundary that it uses.
      const kept = Object.entries(headers).filter(
        ([name]) => !(body instanceof FormData && name.toLowerCase() === 'content-type'),
      )
      const answer = await fetch(url, {
        method,
        headers: kept,
        body: method === 'GET' || method === 'HEAD' ? undefined : body,
        signal: stop.signal,
      })
      tell('didReceiveNetworkResponse', id, answer.status, Object.fromEntries(answer.headers), answer.url)
      if (incrementalUpdates && responseType === 'text') {
        const total = Number(answer.headers.get('content-length') ?? -1)
        const letters = new TextDecoder()
        let loaded = 0
        for await (const bytes of answer.body ?? []) {
          loaded += bytes.length
          tell('didReceiveNetworkIncrementalData', id, letters.decode(bytes, { stream: true }), loaded, total)
        }
      } else {
        const bytes = Buffer.from(await answer.arrayBuffer())
        if (responseType === 'blob') {
          const blobId = `answer-${id}`
          blobs.set(blobId, bytes)
          tell('didReceiveNetworkData', id, {
            blobId,
            offset: 0,
            size: bytes.length,
            type: answer.headers.get('content-type') ?? '',
          })
        } else if (bytes.length)
          tell('didReceiveNetworkData', id, bytes.toString(responseType === 'base64' ? 'base64' : 'utf8'))
      }
      tell('didCompleteNetworkResponse', id, null)
    } catch (error) {
      if (running.has(id)) tell('didCompleteNetworkResponse', id, reasonOf(error), stop.signal.reason === 'timeout')
    } finally {
      clearTimeout(clock)
      running.delete(id)
    }
  }

  phone.atEnd(() => {
    const open = [...running.values()]
    running.clear()
    for (const stop of open) stop.abort()
  })

  return {
    Networking: {
      sendRequest:
        phone.platform === 'ios'
          ? (query: Request, answer: Callback) => {
              lastId++
              answer(lastId)
              send(lastId, query)
            }
          : (
              method: string,
              url: string,
              id: number,
              headers: [string, string][],
              data: Body,
              responseType: string,
              incrementalUpdates: boolean,
              timeout: number,
            ) =>
              void send(id, {
                method,
                url,
                headers: Object.fromEntries(headers),
                data,
                responseType,
                incrementalUpdates,
                timeout,
              }),
      abortRequest: (id: number) => {
        const stop = running.get(id)
        running.delete(id)
        stop?.abort()
      },
      clearCookies: (answer: Callback) => answer(false),
    },
    BlobModule: {
      BLOB_URI_SCHEME: 'blob',
      BLOB_URI_HOST: null,
      createFromParts: (parts: BlobPart[], id: string) =>
        void blobs.set(
          id,
          Buffer.concat(parts.map(({ type, data }) => (type === 'string' ? Buffer.from(data) : slice(data)))),
        ),
      release: (id: string) => void blobs.delete(id),
    },
    FileReaderModule: {
      readAsText: async (blob: BlobData) => slice(blob).toString('utf8'),
      readAsDataURL: async (blob: BlobData) =>
        `data:${blob.type || 'application/octet-stream'};base64,${slice(blob).toString('base64')}`,
    },
  }
}
