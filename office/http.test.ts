/*
 * Tests the HTTP layer over a real local server, with a fake office behind it. Requests go through
 * post to answerOverHttp, which parses them into a call; the fake echoes that call, throws or
 * streams, depending on the path. So the tests see both how a request is read and how an answer or
 * a failure is sent.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { answerOverHttp } from './http.ts'
import { type Call, ok, type Streamed, streamed } from './protocol.ts'

// Vitest hoists this call above the imports, so http.ts already gets the fake when it loads.
vi.mock('./office.ts', () => ({
  createOffice: () => ({
    answer(call: Call) {
      if (call.path === 'throws') throw new Error('broken handler')
      return call.path === 'stream' ? streamed(['一', '二'], call.query.end as Streamed['end']) : ok(call)
    },
  }),
}))

const server = createServer((request, response) => answerOverHttp(request, response, () => response.end()))
// Port 0 lets the system choose a free port, which is why post reads the port from the server at
// each request.
beforeAll(() => new Promise<void>(done => server.listen(0, '127.0.0.1', done)))
// Closing the server alone would wait for connections that fetch keeps alive.
afterAll(() => void server.close().closeAllConnections())

const post = (path: string, body?: string, type = 'application/json') =>
  fetch(`http://127.0.0.1:${(server.address() as AddressInfo).port}/office/${path}`, {
    method: 'POST',
    body,
    headers: { OS: 'ios', 'Content-Type': type },
  })

test('a bad body gives 400, a handler that throws 500, and the server goes on', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
  expect((await post('echo', '{')).status).toBe(400)
  expect((await post('throws', '{}')).status).toBe(500)
  // Two requests failed, but only the handler's error is logged: the bad body fails before there
  // is a call.
  expect(logged).toHaveBeenCalledOnce()
  expect((await post('echo', '{}')).status).toBe(200)
})

test('a call has the headers, the text fields and the files of a multipart request', async () => {
  const form = [
    '--b\r\nContent-Disposition: form-data; name="标题"\r\n\r\n录音',
    '--b\r\nContent-Disposition: form-data; name="upfile"; filename="会议.mp3"\r\nContent-Type: audio/mpeg\r\n\r\nabc',
    '--b--',
  ].join('\r\n')
  // A Buffer turns into JSON as an object with a data array, and 97, 98, 99 are the letters abc.
  // Node gives header names in lower case, hence os.
  expect((await (await post('echo', form, 'multipart/form-data; boundary=b')).json()).data).toMatchObject({
    headers: { os: 'ios' },
    body: { 标题: '录音' },
    files: [{ field: 'upfile', name: '会议.mp3', type: 'audio/mpeg', bytes: { data: [97, 98, 99] } }],
  })
})

test('a streamed response ends after its events, or breaks off', async () => {
  expect(await (await post('stream')).text()).toBe('data: 一\n\ndata: 二\n\n')
  // The status and headers have arrived by then, so the broken connection shows only when the text
  // is read.
  await expect((await post('stream?end=break')).text()).rejects.toThrow()
})

test('an uploaded page is sandboxed, and a web page named "constructor" is unknown like any other', async () => {
  const policy = async (path: string) => (await post(path)).headers.get('Content-Security-Policy')
  expect([await policy('files/7/page.html'), await policy('pay/order')]).toEqual(['sandbox', null])
  const page = await fetch(new URL('/h5/constructor', (await post('echo')).url))
  expect([page.status, await page.text()]).toEqual([200, expect.stringContaining('<title>页面</title>')])
})
