/*
 * Drives `openEventStream` with a fake `XMLHttpRequest` and fake timers, so that a test decides
 * which text arrives when. `open` starts a stream and returns its request together with `seen`,
 * the log of the callbacks. A test then feeds the request and compares the log, where the order
 * matters: `open` comes before any data, an error before the `close`, and nothing after that.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type EventStreamOptions, openEventStream } from './eventStream'

/** A request whose response the test writes. */
class Request {
  /**
   * The stream creates its request itself, so the constructor leaves it here for the test.
   */
  static last: Request
  status = 200
  responseText = ''
  onprogress?(): void
  onload?(): void
  onerror?(): void
  open = vi.fn()
  setRequestHeader = vi.fn()
  send = vi.fn()
  abort = vi.fn()
  constructor() {
    Request.last = this
  }
  receive(text: string) {
    // As in a real request, the text holds all that has come so far, and the reader has to know
    // how much of it is old.
    this.responseText += text
    this.onprogress?.()
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('XMLHttpRequest', Request)
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/** Opens a stream that is closed at "[DONE]"; `seen` lists its callbacks in their order. */
function open(changes?: Partial<EventStreamOptions>) {
  const seen: string[] = []
  const stream = openEventStream({
    url: 'http://localhost/chat',
    headers: { os: 'ios' },
    body: '{}',
    idleTimeout: 10_000,
    marker: '[tag]',
    onOpen: () => seen.push('open'),
    onMessage(data) {
      seen.push(data)
      // `stream` is assigned by then: the fake `send` answers nothing, so no message comes before
      // `openEventStream` has returned.
      if (data === '[DONE]') stream.close()
    },
    onError: () => seen.push('error'),
    onClose: () => seen.push('close'),
    ...changes,
  })
  return { seen, request: Request.last }
}

test('posts the body with its headers', () => {
  const { request } = open()
  expect(request.open.mock.calls).toEqual([['POST', 'http://localhost/chat']])
  expect(request.setRequestHeader.mock.calls).toEqual([['os', 'ios']])
  expect(request.send.mock.calls).toEqual([['{}']])
})

// What stands before the JSON is dropped in each of these forms, while the same `: [tag]` inside
// the text has to survive.
test.each(['data: : [tag]', 'data:: [tag]', 'data: [tag]', 'data : [tag]', ': [tag]', 'data: ', 'data : '])(
  'an event that starts with %j arrives once, however it is cut',
  start => {
    const { seen, request } = open()
    // Letter by letter, the prefix, the marker and the line ends are all cut apart. The ping is a
    // comment of the stream and gives no message, and the event ends with CRLF where the ping has
    // plain line feeds.
    for (const letter of `: ping\n\n${start}{"text":"好: [tag]"}\r\n\r\n`) request.receive(letter)
    expect(seen).toEqual(['open', '{"text":"好: [tag]"}'])
  },
)

test('nothing follows the closing, not even the rest of the same piece', () => {
  const { seen, request } = open()
  // All three events are there at once, so the stream has to notice between two of them that its
  // listener has closed it.
  request.receive('data: a\n\ndata: [DONE]\n\ndata: b\n\n')
  request.onload?.()
  // A time-out that was still running would add an error here.
  vi.runAllTimers()
  expect(seen).toEqual(['open', 'a', '[DONE]', 'close'])
  expect(request.abort).toHaveBeenCalled()
})

// No blank line ends these texts, so the last event can only be delivered at `onload`. An end that
// the listener didn't ask for is an error, even after a good message.
test.each([
  ['data: [DONE]', ['open', '[DONE]', 'close']],
  ['data: a', ['open', 'a', 'error', 'close']],
  ['{"status":"Fail"}', ['open', 'error', 'close']],
])('a response that ends with %j', (text, expected) => {
  const { seen, request } = open()
  request.receive(text)
  request.onload?.()
  expect(seen).toEqual(expected)
})

test('the time-out counts from the last piece', () => {
  const { seen, request } = open()
  for (const piece of ['data: a\n\n', ': ping\n\n', 'data: b\n\n']) {
    // The three waits make 29,997 ms, far more than the 10,000 allowed, but each is 1 ms too
    // short. The ping gives no message and still starts the count again.
    vi.advanceTimersByTime(9_999)
    request.receive(piece)
  }
  expect(seen).toEqual(['open', 'a', 'b'])
  vi.advanceTimersByTime(10_000)
  expect(seen.slice(3)).toEqual(['error', 'close'])
})

// None of these logs an `open`, and the text that comes with the status 502 isn't passed on as a
// message.
test.each<[string, (request: Request) => unknown]>([
  ['no response', () => vi.advanceTimersByTime(10_000)],
  ['a cut connection', request => request.onerror?.()],
  ['an error status', request => Object.assign(request, { status: 502 }).receive('data: a\n\n')],
])('%s is an error', (_name, fail) => {
  const { seen, request } = open()
  fail(request)
  expect(seen).toEqual(['error', 'close'])
})

test('data that the listener cannot read ends the stream with an error', () => {
  // `JSON.parse` throws at the lone `{`. This listener replaces the one that logs, so the data
  // itself is missing from `seen`.
  const { seen, request } = open({ onMessage: data => JSON.parse(data) })
  request.receive('data: {\n\n')
  expect(seen).toEqual(['open', 'error', 'close'])
})
