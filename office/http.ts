import type { IncomingMessage, ServerResponse } from 'node:http'
import { withChineseFont } from './fonts.ts'
import { createOffice, type Office } from './office.ts'
import type { Call } from './protocol.ts'
import { manual, webPage } from './webPages.ts'

const offices = new Map<string, Office>()

/** Each name has a company of its own, so that tests side by side don't meet. */
function officeOf(name: string): Office {
  const office = offices.get(name) ?? createOffice()
  offices.set(name, office)
  return office
}

/** Answers what lies under /office/ (or /office~name/) and the app's few web pages under /h5/. */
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
  // Texts by other people are shown in a frame without an origin, and a browser gives letters only to known ones.
  if (url.pathname.endsWith('.woff2')) response.setHeader('Access-Control-Allow-Origin', '*')
  const [, name = '', path] = /^\/office(?:~(\w+))?\/(.*)$/.exec(url.pathname) ?? []
  if (path === undefined) return next()
  const pieces: Buffer[] = []
  request.on('data', piece => pieces.push(piece))
  request.on('end', () => {
    const call = readCall(request, url, path, Buffer.concat(pieces))
    const answer = officeOf(name).answer(call)
    if ('raw' in answer) {
      response.setHeader('Content-Type', answer.type)
      return response.end(
        answer.type === 'image/svg+xml' ? withChineseFont(String(Buffer.from(answer.raw))) : answer.raw,
      )
    }
    response.setHeader('Content-Type', 'application/json; charset=utf-8')
    response.end(JSON.stringify(answer))
  })
}

function readCall(request: IncomingMessage, url: URL, path: string, bytes: Buffer): Call {
  const type = request.headers['content-type'] ?? ''
  const boundary = /boundary=(.+)$/.exec(type)?.[1]
  return {
    method: request.method ?? 'GET',
    path,
    base: `http://${request.headers.host}${url.pathname.slice(0, -path.length)}`,
    query: Object.fromEntries(url.searchParams),
    headers: { authorization: request.headers.authorization },
    body: boundary || !bytes.length ? {} : JSON.parse(bytes.toString()),
    files: boundary ? readFiles(bytes, boundary) : undefined,
  }
}

/** The files of a multipart body. */
function readFiles(bytes: Buffer, boundary: string): NonNullable<Call['files']> {
  const text = bytes.toString('latin1')
  return text
    .split(`--${boundary}`)
    .slice(1, -1)
    .map(part => {
      const head = part.indexOf('\r\n\r\n')
      const name = /filename="([^"]*)"/.exec(part.slice(0, head))?.[1] ?? ''
      return {
        name: Buffer.from(name, 'latin1').toString(),
        type: /content-type: (\S+)/i.exec(part.slice(0, head))?.[1] ?? '',
        bytes: Buffer.from(part.slice(head + 4, -2), 'latin1'),
      }
    })
}
