// The office stand-in, with data of any size for the bench. The id in a request gives the size.
import { once } from 'node:events'
import { createServer, type IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import { json } from 'node:stream/consumers'
import { answerOverHttp } from '../../office/http.ts'
import { ok } from '../../office/protocol.ts'

const times = <Item>(length: number, make: (i: number) => Item) => Array.from({ length }, (_, i) => make(i))
const bodyOf = <Body>(request: IncomingMessage) => json(request) as Promise<Body>

/** By the last segment of the path. */
const responses: Record<string, (request: IncomingMessage, query: URLSearchParams) => Promise<unknown>> = {
  async GetMessageList(request) {
    const {
      pageIndex,
      pageSize,
      keyWord = '',
    } = await bodyOf<{ pageIndex: number; pageSize: number; keyWord?: string }>(request)
    const list = times(pageSize, i => {
      const messageTitle = `${keyWord}第${pageIndex + 1}页第${i + 1}条`
      return { messageId: messageTitle, messageTitle, messageContent: '请及时处理。', messageTypeName: '工作审批' }
    })
    return { list, total: 1e6 }
  },
  getprocessinfoadd: async (_request, query) => ({
    approvalProcess: { id: query.get('id'), processName: '申请' },
    // Text, long text, number and date in turn.
    formsSet: times(Number(query.get('id')), i => ({
      controlType: [1, 2, 3, 7][i % 4],
      sort: i + 1,
      controlValue: { title: `第${i + 1}项`, hintText: `请填写第${i + 1}项` },
    })),
    approvalStepBranch: [],
  }),
  async ConversationMessageList(request) {
    const { id } = await bodyOf<{ id: string }>(request)
    return times(Number(id), i => ({ id: `m${i}`, role: i % 2 ? 'Assistant' : 'User', content: `第${i + 1}句` }))
  },
  async Tracks(request) {
    const { deviceIMEI } = await bodyOf<{ deviceIMEI: string }>(request)
    const tracks = times(Number(deviceIMEI), i => ({ latitude: 30 + i / 1e5, longitude: 120 + Math.sin(i) / 1e4 }))
    return { tracks, stopPoints: [tracks[0], tracks.at(-1)] }
  },
}

/** Chunks of four characters, and a full stop at the end. */
const shortAnswer = [...times(10, () => '明确目标'), '。']

const item = (i: number) =>
  `${i + 1}. **第${i + 1}项**：项目按计划推进，用\`数字\`说明结果，见[说明](https://oa.example/help)。\n`

/** All at once: one list, as many answers are, whose last item begins near the given length. */
const longAnswer = (length: number) => [
  `${times(100, item).join('').slice(0, length)}\n1. 最后${'继续推进。'.repeat(50)}`,
]

const eventOf = (content: string) => `data: [lqoazs]${JSON.stringify({ id: 'answer', role: 'Assistant', content })}\n\n`

export async function serveOffice() {
  const server = createServer(async (request, response) => {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://office')
    const name = pathname.slice(pathname.lastIndexOf('/') + 1)
    if (name in responses) return response.end(JSON.stringify(ok(await responses[name](request, searchParams))))
    if (name !== 'Conversation') return answerOverHttp(request, response, () => response.writeHead(404).end())
    response.writeHead(200, { 'Content-Type': 'text/event-stream' })
    // The stream stays open, so that the time after its last piece isn't that of its end.
    const length = Number((await bodyOf<{ content: string }>(request)).content)
    const pieces = (length ? longAnswer(length) : shortAnswer).map(eventOf)
    const timer = setInterval(() => response.write(pieces.shift() ?? ''), 40)
    response.once('close', () => clearInterval(timer))
  })
  await once(server.listen(0, '127.0.0.1'), 'listening')
  return {
    baseUrl: `http://127.0.0.1:${(server.address() as AddressInfo).port}/office/`,
    close: () => server.close().closeAllConnections(),
  }
}
