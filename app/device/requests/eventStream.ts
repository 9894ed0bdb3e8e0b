import { createParser } from 'eventsource-parser'
import { timeLimit } from './timeLimit'

export interface EventStreamOptions {
  url: string
  headers: Record<string, string>
  body: string
  /** The stream fails when nothing has arrived for this many milliseconds. A long response may take any time. */
  idleTimeout: number
  /** A tag that the server puts in front of its data, such as "[tag]". It is removed, with the colon before it. */
  marker?: string
  onOpen?(): void
  onMessage(data: string): void
  /** No connection, a status outside 2xx, the time-out, `onMessage` threw, or the response ended before `close()`. */
  onError(error: Error): void
  /** The last callback, once, however the stream ended. */
  onClose?(): void
}

export interface EventStream {
  close(): void
}

/** Sends a POST and reads its response as server-sent events while it arrives. It never reconnects by itself. */
export function openEventStream({ url, headers, body, idleTimeout, marker, ...on }: EventStreamOptions): EventStream {
  const request = new XMLHttpRequest()
  let stopWaiting = () => {}
  let isOpen = false
  let isClosed = false
  let readLength = 0

  function close(error?: Error) {
    if (isClosed) return
    isClosed = true
    stopWaiting()
    request.abort()
    if (error) on.onError(error)
    on.onClose?.()
  }
  function restartTimer() {
    stopWaiting()
    stopWaiting = timeLimit(idleTimeout, () => close(new Error(`Nothing arrived for ${idleTimeout} ms`)))
  }

  /** The text behind the marker; undefined when it doesn't start with one. */
  function unmarked(text: string) {
    const rest = text.replace(/^:? */, '')
    return marker && rest.startsWith(marker) ? rest.slice(marker.length) : undefined
  }
  function deliver(data: string | undefined) {
    if (data && !isClosed) on.onMessage(data)
  }
  // Depending on where the server puts the marker's colon, a line is an event ("data: : [tag]…"), an unknown field
  // ("data : [tag]…") or a comment (": [tag]…"). Other comments only keep the connection alive.
  const parser = createParser({
    onEvent: ({ data }) => deliver(unmarked(data) ?? data),
    onError: ({ field, value = '' }) => field?.trim() === 'data' && deliver(unmarked(value) ?? value),
    onComment: comment => deliver(unmarked(comment)),
  })

  function read(ending = '') {
    if (isClosed) return
    if (request.status < 200 || request.status > 299) return close(new Error(`Status ${request.status}`))
    restartTimer()
    const piece = request.responseText.slice(readLength)
    readLength += piece.length
    try {
      if (!isOpen) on.onOpen?.()
      isOpen = true
      parser.feed(piece + ending)
    } catch (error) {
      close(error instanceof Error ? error : new Error(String(error)))
    }
  }

  request.open('POST', url)
  for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
  // A phone delivers the response piece by piece only if this is set before the request is sent.
  request.onprogress = () => read()
  request.onload = () => {
    // The last event may lack its empty line.
    read('\n\n')
    close(new Error('The response ended early'))
  }
  request.onerror = () => close(new Error('The connection failed'))
  restartTimer()
  request.send(body)
  return { close: () => close() }
}
