import { type Answer, type Call, type Streamed, serverEvent } from '../office/protocol'
import { pause } from './wait'

/** Returns a response, an error for a failed request, or undefined for the office stand-in's own response. */
export type Responder = (call: Call) => Answer | Error | undefined | Promise<Answer | Error | undefined>

function readCall(method: string, address: string, headers: object, body: unknown): Call {
  const url = new URL(address)
  return {
    method,
    path: url.pathname.replace('/office/', ''),
    base: `${url.origin}/office/`,
    query: Object.fromEntries(url.searchParams),
    headers: Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value])),
    body: typeof body === 'string' ? JSON.parse(body) : {},
  }
}

async function addParts(call: Call, body: FormData) {
  call.files = []
  for (const [field, part] of body) {
    if (typeof part === 'string') call.body[field] = part
    else call.files.push({ field, name: part.name, type: part.type, bytes: new Uint8Array(await part.arrayBuffer()) })
  }
}

/** Replaces `fetch` and `XMLHttpRequest`. A request is pending until its response begins. */
export function connect(respond: (call: Call) => Promise<Answer | Error>) {
  const network = { pending: 0 }

  async function request(method: string, address: string, headers: object, body: unknown) {
    network.pending++
    try {
      const call = readCall(method, address, headers, body)
      if (body instanceof FormData) await addParts(call, body)
      const answer = await respond(call)
      if (answer instanceof Error) throw answer
      return answer
    } finally {
      network.pending--
    }
  }

  globalThis.fetch = async (address, { method = 'GET', headers = {}, body } = {}) => {
    const answer = await request(method, String(address), headers, body)
    return answer && 'raw' in answer
      ? new Response(answer.raw as string, { status: answer.code })
      : Response.json(answer)
  }

  class Request {
    status = 0
    responseText = ''
    upload = {}
    onprogress?(): void
    onload?(): void
    onerror?(): void
    private target: [method: string, address: string] = ['GET', '']
    private headers: Record<string, string> = {}
    private isAborted = false

    open(method: string, address: string) {
      this.target = [method, address]
    }
    setRequestHeader(name: string, value: string) {
      this.headers[name] = value
    }
    abort() {
      this.isAborted = true
    }
    send(body: unknown) {
      request(...this.target, this.headers, body)
        .then(answer => this.receive(answer))
        .catch(() => 'break')
        .then(end => {
          if (!this.isAborted && end !== 'stall') (end ? this.onerror : this.onload)?.()
        })
    }
    private async receive(answer: Answer) {
      const stream: Streamed =
        'pieces' in answer ? answer : { pieces: ['raw' in answer ? String(answer.raw) : JSON.stringify(answer)] }
      this.status = 200
      for await (const piece of stream.pieces) {
        if (this.isAborted) break
        this.responseText += piece
        this.onprogress?.()
        await pause(0)
      }
      return stream.end
    }
  }
  globalThis.XMLHttpRequest = Request as unknown as typeof XMLHttpRequest
  return network
}

/**
 * A streamed response whose events the test hands out one by one:
 *
 *     const stream = manualStream()
 *     const app = await openScreen('Chat', {}, { answers: { 'v1/chat': () => stream.response } })
 *     stream.send('你好')
 */
export function manualStream() {
  const queue: (string | null)[] = []
  let wake = () => {}
  const add = (piece: string | null) => {
    queue.push(piece)
    wake()
  }
  async function* pieces() {
    for (;;) {
      if (!queue.length)
        await new Promise<void>(next => {
          wake = next
        })
      const piece = queue.shift()
      if (typeof piece !== 'string') return
      yield piece
    }
  }
  const response: Streamed = { pieces: pieces() }
  return {
    response,
    send: (data: string) => add(serverEvent(data)),
    /** Any text, such as half an event. */
    write: (piece: string) => add(piece),
    end: () => add(null),
    breakOff() {
      response.end = 'break'
      add(null)
    },
  }
}
