// The phone's way to the network, over Node's fetch: what XMLHttpRequest and fetch of the app go through.
import { readFile } from 'node:fs/promises'
import { pathOf } from './files.mjs'

export function networking(phone) {
  const blobs = new Map()
  const running = new Map()
  let lastId = 0
  const tell = (event, ...values) => phone.emit(event, values)
  const slice = ({ blobId, offset = 0, size }) =>
    (blobs.get(blobId) ?? Buffer.alloc(0)).subarray(offset, size === undefined ? undefined : offset + size)
  const file = async uri => {
    if (uri.startsWith('data:')) return Buffer.from(await (await fetch(uri)).arrayBuffer())
    return phone.files.get(pathOf(uri)) ?? readFile(pathOf(uri))
  }

  async function bodyOf({ string, base64, blob, formData, uri } = {}) {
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

  async function send(id, { method, url, headers, data, responseType, incrementalUpdates, timeout }) {
    const stop = new AbortController()
    running.set(id, stop)
    const clock = timeout > 0 && setTimeout(() => stop.abort('timeout'), timeout)
    try {
      const body = await bodyOf(data)
      // The boundary between the parts of a form is fetch's own.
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
      if (running.has(id))
        tell(
          'didCompleteNetworkResponse',
          id,
          error.cause?.message ?? error.message ?? String(error),
          stop.signal.reason === 'timeout',
        )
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
          ? (query, answer) => {
              lastId++
              answer(lastId)
              send(lastId, query)
            }
          : (method, url, id, headers, data, responseType, incrementalUpdates, timeout) =>
              void send(id, {
                method,
                url,
                headers: Object.fromEntries(headers),
                data,
                responseType,
                incrementalUpdates,
                timeout,
              }),
      abortRequest: id => {
        const stop = running.get(id)
        running.delete(id)
        stop?.abort()
      },
      clearCookies: answer => answer(false),
    },
    BlobModule: {
      BLOB_URI_SCHEME: 'blob',
      BLOB_URI_HOST: null,
      createFromParts: (parts, id) =>
        void blobs.set(
          id,
          Buffer.concat(parts.map(({ type, data }) => (type === 'string' ? Buffer.from(data) : slice(data)))),
        ),
      release: id => void blobs.delete(id),
    },
    FileReaderModule: {
      readAsText: async blob => slice(blob).toString('utf8'),
      readAsDataURL: async blob =>
        `data:${blob.type || 'application/octet-stream'};base64,${slice(blob).toString('base64')}`,
    },
  }
}
