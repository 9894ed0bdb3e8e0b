import { afterEach, expect, test, vi } from 'vitest'
import { sendUpload } from './sendUpload'

/** A request whose progress and response the test decides on. */
class Request {
  static last: Request
  responseText = 'stored'
  upload: { onprogress?(): void } = {}
  onload?(): void
  ontimeout?(): void
  open() {}
  setRequestHeader() {}
  send = vi.fn()
  abort = vi.fn()
  constructor() {
    Request.last = this
  }
}

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test.each<[what: string, end: (request: Request) => unknown, result: string]>([
  ['arrives, however long it takes', request => request.onload?.(), 'stored'],
  ['fails after a minute without progress', () => vi.advanceTimersByTime(60_000), 'Error: No progress for 60000 ms'],
  ['fails when the phone gives up first', request => request.ontimeout?.(), 'Error: The connection failed'],
])('an upload %s', async (_what, end, result) => {
  vi.useFakeTimers()
  vi.stubGlobal('XMLHttpRequest', Request)
  const sent = sendUpload('http://localhost/upload', {}, new FormData()).catch(String)
  const request = Request.last
  for (let minute = 0; minute < 10; minute++) {
    vi.advanceTimersByTime(59_000)
    request.upload.onprogress?.()
  }
  expect(request.abort).not.toHaveBeenCalled()
  end(request)
  expect(await sent).toBe(result)
  expect(vi.getTimerCount()).toBe(0)
})
