import { expect, test, vi } from 'vitest'
import { ok } from '../../../../office/protocol'
import { startApp } from '../../../../test/app'
import type { CrashEvent } from '../../../device/system/crashes'
import * as crashes from '../../../device/system/crashes'
import { GlobalCache } from '../globalCache'
import { settings } from '../settings'
import { type Ask, ask, isEnvelope } from './ask'
import { Pages, RefreshState } from './paging'
import { OAErrorCode, post, type Reply, type ResponseEnvelope } from './post'

/** Sends a request that gets this response, and returns what the callback got. */
async function reply(answer: unknown, flagNoAccount = false) {
  const app = await startApp({ as: 'staff', answers: { test: () => answer as never } })
  const got: Reply[] = []
  post(`${GlobalCache.baseUrl}test`, { a: 1 }, null, heard => got.push(heard), undefined, 'POST', false, flagNoAccount)
  await app.until(() => got.length > 0, 'an answer')
  return { app, got }
}

const envelope = (status: number, message?: string) => ({ status, message, data: null })

test.each([
  ['success', envelope(OAErrorCode.Success, 'fine'), false],
  ['a refusal, whose words are left to the caller', envelope(OAErrorCode.Fail, 'no'), false],
  ['another status, whose words show at once', envelope(3, 'closed today'), true],
  ['the end of the login, which also opens the sign-in page', envelope(OAErrorCode.Loginout, 'closed today'), true],
  ['null', null, false],
])('the callback gets %s', async (_what, answer, isShown) => {
  const { app, got } = await reply(answer)
  expect(got).toEqual([answer])
  if (isShown) await app.sees('closed today')
  else expect(app.texts().join()).not.toMatch(/fine|no/)
})

test('an unknown account is told to the sign-in page alone', async () => {
  const { app, got } = await reply(envelope(2, '账号不存在'), true)
  expect(got).toEqual(['noresign'])
  expect(app.shows('账号不存在')).toBe(false)
})

test('a response that ends an earlier login leaves the current one alone', async () => {
  const app = await startApp({ as: 'staff' })
  const got: Reply[] = []
  const header = { ...GlobalCache.header, Authorization: 'long gone' }
  post(`${GlobalCache.baseUrl}v1/user/info`, {}, header, heard => got.push(heard))
  await app.until(() => got.length > 0, 'the response')
  await app.answered()
  expect(got).toMatchObject([{ status: OAErrorCode.Loginout }])
  for (const news of ['登录已失效，请重新登录', '欢迎登录岚雀OA']) expect(app.shows(news)).toBe(false)
  expect(localStorage.getItem('header')).not.toBeNull()
})

test('"login ended" before the sign-in does not reopen the sign-in page: what was typed stays', async () => {
  const ended = { status: OAErrorCode.Loginout, message: '请先登录', data: null }
  const app = await startApp({ answers: { 'v1/PreLogin': () => ended } })
  await app.type('请输入手机号', '13800000001')
  await app.type('请输入密码', 'secret')
  await app.press('我已阅读并同意')
  await app.press('登录')
  await app.sees('请先登录')
  // No second sign-in page lies over it.
  expect(app.texts().filter(text => text.includes('请输入密码'))).toEqual(['[请输入密码: secret]'])
})

test('the phone is told of a request that may take minutes, or iOS would end it after the first', async () => {
  const app = await startApp({ as: 'staff', answers: { test: ({ body }) => ok(body) } })
  const send = vi.spyOn(XMLHttpRequest.prototype, 'send')
  const got: Reply[] = []
  post(`${GlobalCache.baseUrl}test`, { a: 1 }, null, heard => got.push(heard), 100_000)
  await app.until(() => got.length > 0, 'the response')
  expect(got).toMatchObject([{ status: OAErrorCode.Success, data: { a: 1 } }])
  expect(send.mock.contexts).toMatchObject([{ timeout: 100_000 }])
})

test('query values are encoded', async () => {
  const app = await startApp({ as: 'staff' })
  post(`${GlobalCache.baseUrl}test`, { word: 'a&b=c#d+e 你', page: 0 }, null, undefined, undefined, 'GET')
  expect(app.sent('test')).toEqual([{ word: 'a&b=c#d+e 你', page: '0' }])
})

test('a page handles only the newest request of a kind, and none after it has closed', async () => {
  const app = await startApp({ as: 'staff', answers: { 'v1/user/info': ({ query }) => envelope(1, query.q) as never } })
  const page = {
    isAlive: true,
    requests: new Map(),
    open: 0,
    countOverlay(by: number) {
      page.open += by
    },
    showNetWorkError() {},
  }
  const heard: string[] = []
  const question = (q: string, more: Partial<Ask> = {}) =>
    ask(page, {
      url: 'userInfo',
      get: true,
      body: { q },
      onSuccess: (_data, { message }) => heard.push(`${message}`),
      ...more,
    })
  question('old')
  question('new')
  question('other', { kind: 'other' })
  await app.until(() => page.open === 0, 'all answers')
  expect(heard).toEqual(['new', 'other'])
  question('late')
  page.isAlive = false
  await app.until(() => page.open === 0, 'the last answer')
  expect(heard).toEqual(['new', 'other'])
})

test('crash reports leave only from production, and no secret leaves with them or with the log', async () => {
  const sent: CrashEvent[] = []
  vi.spyOn(crashes, 'sendCrash').mockImplementation(event => void sent.push(event))
  const { app } = await reply(envelope(0, 'no'))
  expect(sent).toEqual([])

  GlobalCache.baseUrl = `http://localhost/office/?${settings.productionService}/`
  const secret = 'hush'
  GlobalCache.currentRoutes = [
    {
      name: 'ImageShow',
      key: 'k',
      params: { images: [{ url: `http://f/a.png?token=${secret}&os=ios` }], password: secret },
    },
  ]
  const params = {
    mobile: '138',
    Password: secret,
    OldPassword: secret,
    smsCode: secret,
    keys: [{ secretKey: secret }],
    json: `{"token":"${secret}"}`,
  }
  post(`${GlobalCache.baseUrl}x?token=${secret}`, params, { ...GlobalCache.header, Authorization: secret })
  await app.until(() => sent.length > 0, 'the report')
  expect(sent[0]).toMatchObject({ severity: 'info', extras: { requestMethod: 'POST' } })
  expect(JSON.stringify(sent)).toContain('138')
  expect(JSON.stringify(sent)).not.toContain(secret)
  expect(JSON.stringify(vi.mocked(console.log).mock.calls)).not.toContain(secret)
})

test('the sign-in for another product reaches its caller, but not the log', async () => {
  const given = { status: OAErrorCode.Success, message: 'granted', data: 'hush' }
  const app = await startApp({ as: 'staff', answers: { 'v1/login/FrontToken': () => given } })
  const got: string[] = []
  ask<string>(null, { url: 'FrontToken', onSuccess: token => got.push(token) })
  await app.until(() => got.length > 0, 'the answer')
  expect(got).toEqual(['hush'])
  const written = JSON.stringify(vi.mocked(console.log).mock.calls)
  expect(written).toContain('granted')
  expect(written).not.toContain('hush')
})

test('a title of thousands of brackets costs only its place in the log', async () => {
  const nested = (inner = '') => '['.repeat(5000) + inner + ']'.repeat(5000)
  const { got } = await reply(ok({ list: [{ title: nested(JSON.stringify(nested())) }, { title: '周报' }] }))
  expect(got.map(isEnvelope)).toEqual([true])
  const written = vi.mocked(console.log).mock.calls.join()
  expect([written.includes('周报'), written.includes('['.repeat(51))]).toEqual([true, false])
})

test('null rows leave every list of a response, and a page that held some still counts as full', async () => {
  const list = [null, ...Array.from({ length: 9 }, (_, id) => ({ id, files: [null, 'a'] }))]
  const { got } = await reply({ status: 1, data: { list } })
  const rows = (got[0] as ResponseEnvelope<{ list: object[] }>).data.list
  expect(rows).toEqual(list.slice(1).map(row => ({ ...row, files: ['a'] })))
  const pages = new Pages()
  pages.came(rows)
  expect(pages.state).toBe(RefreshState.Idle)
})
