import { afterEach, expect, test, vi } from 'vitest'
import { openScreen, startApp } from '../../../../test/app'
import { settings } from '../../core/settings'

const copied = vi.fn(async (_text: string) => {})
Object.assign(navigator, { clipboard: { writeText: copied } })
afterEach(() => {
  copied.mockClear()
  vi.restoreAllMocks()
})

const production = settings.productionWeb
const development = `http://${settings.devBaseUrl}/office/`

test.each([
  ['OpenPlatformPage', '复制网址', undefined, `${production}open.html#/`],
  ['OpenPlatformPage', '复制网址', development, `${settings.testWeb}open.html#/`],
  ['OAWebPage', '复制网址并分享', undefined, production],
  ['OAWebPage', '复制网址并分享', development, settings.testWeb],
] as const)('%s: "%s" with the service at %s gives %s', async (screen, button, baseUrl, address) => {
  const app = await openScreen(screen, {}, { props: baseUrl ? { baseUrl } : {} })
  await app.sees(address)
  await app.press(button)
  await app.until(() => copied.mock.calls.length > 0, 'the copy')
  expect(copied).toHaveBeenCalledWith(address)
  const shares = app.host.calls.filter(({ name }) => name === 'shareWxFriend').map(({ args }) => args)
  if (screen === 'OpenPlatformPage') await app.sees('复制成功')
  else expect(shares).toEqual([['OA网页地址', '邀请你使用岚雀智能产业协同平台', address]])
})

test('an address that cannot be copied says so', async () => {
  copied.mockRejectedValueOnce(new Error('not allowed'))
  const app = await openScreen('OpenPlatformPage')
  await app.press('复制网址')
  await app.sees('复制失败')
})

const manual = 'https://www.lanque.example/manual.pdf'

/** Opens a document with the given download. Returns what the phone's viewer got and what the page shows. */
async function openDocument(uri: string | undefined, download: () => Promise<Response>, hasViewer = true) {
  const app = await startApp({ as: 'staff' })
  await app.sees('待办事项')
  const { fetch } = globalThis
  const load = vi.fn(download)
  globalThis.fetch = (to, init) => (String(to).startsWith('http://localhost/') ? fetch(to, init) : load())
  URL.createObjectURL = () => 'blob:document'
  const view = vi.spyOn(window, 'open').mockReturnValue(hasViewer ? window : null)
  app.push('WebViewPage_downLoad', { title: '帮助中心', uri } as { uri: string })
  await app.sees('帮助中心')
  return { app, load, view, shown: () => document.querySelector('iframe')?.getAttribute('src') }
}

const file = async () => new Response('%PDF')

test('a document goes to the viewer of the phone once the user looks at the app', async () => {
  const state = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  const { app, load, view, shown } = await openDocument(manual, file)
  await app.until(() => load.mock.calls.length > 0, 'the download')
  await app.pause(50)
  expect(view).not.toHaveBeenCalled()
  state.mockReturnValue('visible')
  document.dispatchEvent(new Event('visibilitychange'))
  await app.until(() => view.mock.calls.length > 0, 'the viewer')
  await app.answered()
  expect(view).toHaveBeenCalledWith('blob:document')
  expect(shown()).toBeUndefined()
})

test.each<[string, () => Promise<Response>, boolean]>([
  ['is not there', async () => new Response('not found', { status: 404 }), true],
  ['gets lost', async () => Promise.reject(new Error('offline')), true],
  ['no viewer takes', file, false],
])('a document that %s shows its address', async (_what, download, hasViewer) => {
  const { app, view, shown } = await openDocument(manual, download, hasViewer)
  await app.until(() => shown() === manual, 'the address')
  expect(view).toHaveBeenCalledTimes(hasViewer ? 0 : 1)
})

test.each([undefined, 'javascript:alert(1)', 'file:///data/data/app/databases/store'])(
  'the address %s is not opened',
  async uri => {
    const { app, load, shown } = await openDocument(uri, file)
    await app.sees('文件不存在')
    expect(load).not.toHaveBeenCalled()
    expect(shown()).toBeUndefined()
  },
)
