// What the 1st and the 100th page of a long list cost on a phone: the time that the app's own code takes until the rows
// stand there and nothing is left to do. What the phone in plain Node does itself isn't counted.
import { createServer } from 'node:http'
import { Session } from 'node:inspector/promises'
import { join } from 'node:path'
import { text } from 'node:stream/consumers'
import { setTimeout as pause } from 'node:timers/promises'
import { runnerImport } from 'vite'
import { buildPackage, root } from './phone/build.mjs'
import { startPhone } from './phone/host.mjs'

const rounds = 5
const load = async file => (await runnerImport(join(root, file))).module

/** The office, but with messages without an end, which say on which page they came. */
async function serve() {
  const { answerOverHttp } = await load('office/http.ts')
  const server = createServer(async (request, response) => {
    if (!request.url.endsWith('/GetMessageList')) return answerOverHttp(request, response, () => response.end())
    const { pageIndex, pageSize, keyWord = '' } = JSON.parse(await text(request))
    const list = Array.from({ length: pageSize }, (_, i) => {
      const messageTitle = `${keyWord}第${pageIndex + 1}页第${i + 1}条`
      return { messageId: messageTitle, messageTitle, messageContent: '请及时处理。', messageTypeName: '工作审批' }
    })
    response.end(JSON.stringify({ status: 1, message: '', data: { list, total: 1e6 } }))
  })
  await new Promise(done => server.listen(0, '127.0.0.1', done))
  return server
}

/** Runs a deed and adds up the moments in which code of this file was at work, or something that it had called. */
async function timeIn(file, session, deed) {
  await session.post('Profiler.start')
  await deed()
  await pause(150)
  const { profile } = await session.post('Profiler.stop')
  const files = new Map()
  for (const { id, callFrame, children = [] } of profile.nodes) {
    files.set(id, callFrame.url || files.get(id))
    for (const child of children) files.set(child, files.get(id))
  }
  return profile.samples.reduce(
    (sum, id, i) => (files.get(id)?.endsWith(file) ? sum + profile.timeDeltas[i] / 1000 : sum),
    0,
  )
}

async function signIn(phone) {
  const { accounts } = await load('office/accounts.ts')
  await phone.waitFor('欢迎登录岚雀OA')
  await phone.type('请输入手机号', accounts.staff.phone)
  await phone.type('请输入密码', accounts.staff.password)
  await phone.press('我已阅读并同意')
  await phone.press('登录')
  await phone.waitFor('工作台')
}

export async function listTimes() {
  const [file, server] = await Promise.all([buildPackage('android', { minify: true }), serve()])
  const session = new Session()
  session.connect()
  await session.post('Profiler.enable')
  await session.post('Profiler.setSamplingInterval', { interval: 100 })
  const phone = startPhone(file, {
    platform: 'android',
    props: { baseUrl: `http://127.0.0.1:${server.address().port}/office/` },
  })
  const scrollTo = async page => {
    while (!phone.texts().includes(`新第${page}页第1条`)) {
      await phone.scrollToEnd()
      await pause(5)
    }
  }
  const first = []
  const hundredth = []
  try {
    await signIn(phone)
    for (let round = 0; round < rounds; round++) {
      const redirect = JSON.stringify({ type: 1, pageName: 'MessageCenter', param: {} })
      phone.emit('pushOperation', JSON.stringify({ redirect }))
      await phone.waitFor('第1页第1条')
      first.push(
        await timeIn(file, session, async () => {
          await phone.type('请输入关键字', '新')
          await phone.waitFor('新第1页第1条')
        }),
      )
      await scrollTo(99)
      await pause(150)
      hundredth.push(await timeIn(file, session, () => scrollTo(100)))
      await phone.press('返回')
    }
  } finally {
    phone.stop()
    session.disconnect()
    server.close()
    server.closeAllConnections()
  }
  const [one, last] = [first, hundredth].map(times => times.sort((a, b) => a - b)[rounds >> 1])
  return {
    'a long list': {
      'page 1': `${one.toFixed(1)} ms`,
      'page 100': `${last.toFixed(1)} ms`,
      ratio: (last / one).toFixed(2),
    },
  }
}
