import type { IncomingMessage, ServerResponse } from 'node:http'
import { setTimeout } from 'node:timers/promises'
import { withChineseFont } from './fonts.ts'
import { createOffice, type Office } from './office.ts'
import type { Answer, Call, Streamed } from './protocol.ts'
import { manual, webPage } from './webPages.ts'

const offices = new Map<string, Office>()

/** Each name gets a company of its own, so that parallel tests don't share data. */
function officeOf(name: string): Office {
  const office = offices.get(name) ?? createOffice()
  offices.set(name, office)
  return office
}

/** Handles requests below /office/ (or /office~name/), and those for the app's few web pages below /h5/. */
export function answerOverHttp(request: IncomingMessage, response: ServerResponse, next: () => void) {
  const url = new URL(request.url ?? '/', 'http://office')
  if (url.pathname === '/h5/manual.pdf') {
    response.setHeader('Content-Type', 'application/pdf')
    return void response.end(manual)
  }
  if (url.pathname.startsWith('/h5/')) {
    response.setHeader('Content-Type', 'text/html; charset=utf-8')
    return void response.end(withChineseFont(webPage(url.pathname.slice(4), url.searchParams)))
  }
  // HTML by other people is shown in a sandboxed frame without an origin, which may load fonts only with this header.
  if (url.pathname.endsWith('.woff2')) response.setHeader('Access-Control-Allow-Origin', '*')
  const [, name = '', path] = /^\/office(?:~(\w+))?\/(.*)$/.exec(url.pathname) ?? []
  if (path === undefined) return next()
  // An uploaded file may be a web page: in a sandbox it has no scripts and no part in the preview's origin.
  if (path.startsWith('files/')) response.setHeader('Content-Security-Policy', 'sandbox')
  const pieces: Buffer[] = []
  request.on('data', piece => pieces.push(piece))
  request.on('end', async () => {
    let call: Call | undefined
    try {
      call = readCall(request, url, path, Buffer.concat(pieces))
      await send(response, officeOf(name).answer(call))
    } catch (error) {
      if (call) console.error(`The office failed at ${path}:`, error)
      if (response.headersSent) return response.destroy()
      response.writeHead(call ? 500 : 400, { 'Content-Type': 'text/plain; charset=utf-8' }).end(String(error))
    }
  })
}

async function send(response: ServerResponse, answer: Answer) {
  if ('pieces' in answer) return sendPieces(response, answer)
  if ('raw' in answer) {
    response.statusCode = answer.code ?? 200
    response.setHeader('Content-Type', answer.type)
    if (/^(video|audio)\//.test(answer.type)) return sendRange(response, Buffer.from(answer.raw))
    const isMarkup = /^(image\/svg|text\/html)/.test(answer.type)
    return response.end(isMarkup ? withChineseFont(String(Buffer.from(answer.raw))) : answer.raw)
  }
  response.setHeader('Content-Type', 'application/json; charset=utf-8')
  response.end(JSON.stringify(answer))
}

/** Serves a range of the file, without which a player can't seek. */
function sendRange(response: ServerResponse, bytes: Buffer) {
  response.setHeader('Accept-Ranges', 'bytes')
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(response.req.headers.range ?? '') ?? []
  if (!from) return response.end(bytes)
  const part = bytes.subarray(Number(from), to ? Number(to) + 1 : undefined)
  const range = part.length ? `${from}-${Number(from) + part.length - 1}` : '*'
  response.writeHead(part.length ? 206 : 416, { 'Content-Range': `bytes ${range}/${bytes.length}` }).end(part)
}

/** Milliseconds between two pieces: slow enough to see a text grow. */
const pieceInterval = 60

async function sendPieces(response: ServerResponse, { pieces, end }: Streamed) {
  response.writeHead(200, { 'Content-Type': 'text/event-stream; charset=utf-8', 'Cache-Control': 'no-cache' })
  response.flushHeaders()
  for await (const piece of pieces) {
    if (response.destroyed) return
    response.write(piece)
    await setTimeout(pieceInterval)
  }
  if (end === 'break') response.destroy()
  else if (!end) response.end()
}

function readCall(request: IncomingMessage, url: URL, path: string, bytes: Buffer): Call {
  const boundary = /boundary=(.+)$/.exec(request.headers['content-type'] ?? '')?.[1]
  return {
    method: request.method ?? 'GET',
    path,
    base: `http://${request.headers.host}${url.pathname.slice(0, -path.length)}`,
    query: Object.fromEntries(url.searchParams),
    headers: Object.fromEntries(Object.entries(request.headers).map(([name, value]) => [name, String(value)])),
    ...(boundary ? readParts(bytes, boundary) : { body: bytes.length ? JSON.parse(bytes.toString()) : {} }),
  }
}

/** The text fields and the files of a multipart body. */
function readParts(bytes: Buffer, boundary: string): Pick<Call, 'body' | 'files'> {
  const body: Record<string, string> = {}
  const files: Call['files'] = []
  for (const part of bytes.toString('latin1').split(`--${boundary}`).slice(1, -1)) {
    const headEnd = part.indexOf('\r\n\r\n')
    const head = Buffer.from(part.slice(0, headEnd), 'latin1').toString()
    const content = Buffer.from(part.slice(headEnd + 4, -2), 'latin1')
    const field = /\bname="([^"]*)"/.exec(head)?.[1] ?? ''
    const name = /filename="([^"]*)"/.exec(head)?.[1]
    if (name === undefined) body[field] = content.toString()
    else files.push({ field, name, type: /content-type: (\S+)/i.exec(head)?.[1] ?? '', bytes: content })
  }
  return { body, files }
}
