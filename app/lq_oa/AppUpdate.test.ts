import { expect, test, vi } from 'vitest'
import { startApp } from '../../test/app'
import { GlobalCache } from './core/globalCache'
import { isNewer, isSafeAddress, isWhole } from './core/host/appVersion'

test.each<[number | string | undefined, string, boolean]>([
  [58, '57', true],
  [57, '57', false],
  [2, '1.2.3', false],
  ['10', '9', true],
  ['1.10.0', '1.9.0', true],
  ['1.9.9', '1.10', false],
  ['1.2.0', '1.2', false],
  ['1.2.1', '1.2', true],
  ['V2.0', '1.9.3', true],
  [undefined, '1', false],
])('version %s offered over the installed %s: %s', (offered, installed, isOffered) => {
  expect(isNewer(offered, installed)).toBe(isOffered)
})

test.each([
  ['all of it', {}, true],
  ['a server that names no length', { announced: undefined }, true],
  ['cut short', { written: 99 }, false],
  ['nothing', { written: 0, announced: 0 }, false],
  ['an error page', { status: 404 }, false],
  ['forwarded to an unsafe address', { addresses: ['https://a.example/x', 'http://b.example/x'] }, false],
])('a download that brought %s', (_what, change, isInstalled) => {
  GlobalCache.baseUrl = 'https://oa.example/'
  const file = { status: 200, path: '/cache/1.apk', written: 100, announced: 100, addresses: ['https://a.example/x'] }
  expect(isWhole({ ...file, ...change })).toBe(isInstalled)
})

test('an installer comes without https only where the service has none', () => {
  const allowed = (baseUrl: string) => {
    GlobalCache.baseUrl = baseUrl
    return ['https://a.example/x', 'http://a.example/x', 'file:///x', null].map(isSafeAddress)
  }
  expect(allowed('https://oa.example/')).toEqual([true, false, false, false])
  expect(allowed('http://oa.example/')).toEqual([true, true, false, false])
})

const newer = (more: object) => ({
  'v1/Version/GetAppVersion': () => ({
    status: 1,
    message: '',
    data: { versionNumber: '2.0', describe: '修复了一些问题', ...more },
  }),
})
const downloadAddress = 'http://localhost/office/app.apk'

test('Android loads the installer, again after a failure, and hands it to the host', async () => {
  let tries = 0
  const app = await startApp({
    answers: {
      ...newer({ downloadAddress }),
      'app.apk': () => (tries++ ? { type: 'application/octet-stream', raw: 'installer' } : new Error('offline')),
    },
  })
  const installed = () => app.host.calls.filter(call => call.name === 'startInstanceApp')
  await app.sees('修复了一些问题')
  expect(app.sent('v1/Version/GetAppVersion')).toEqual([{ AppVersionType: 1 }])
  await app.press('立即升级')
  await app.sees('正在下载安装文件(0%)...')
  const isWritten = () => vi.mocked(console.log).mock.calls.some(([line]) => String(line).startsWith('installer'))
  await app.until(isWritten, 'the failure')
  expect(installed()).toEqual([])
  const appears = (state: DocumentVisibilityState) => {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  // The user does something else while it loads.
  appears('hidden')
  await app.press('重试')
  await app.until(() => tries === 2, 'the second download')
  await app.pause(50)
  expect(installed()).toEqual([])
  appears('visible')
  await app.sees('下载成功')
  expect(installed()).toEqual([{ name: 'startInstanceApp', args: [expect.stringMatching(/\/\d+\.apk$/)] }])
  await app.isGone('重试')
})

test('an update that must be made closes the app when refused; without an address there is nothing to load', async () => {
  const app = await startApp({ answers: newer({ isMandatoryUpdate: true }) })
  await app.press('退出app')
  expect(app.host.calls.at(-1)?.name).toBe('killApp')
  await app.press('立即升级')
  await app.sees('下载地址不存在')
  expect(app.shows('发现新版本')).toBe(false)
})

test('iOS asks only after the consent, and opens the store', async () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  const app = await startApp({ os: 'ios', answers: newer({ downloadAddress: 'https://apps.example/app/id1' }) })
  await app.sees('用户协议与隐私政策')
  expect(app.sent('v1/Version/GetAppVersion')).toEqual([])
  await app.press('同意')
  await app.press('立即升级')
  expect(app.sent('v1/Version/GetAppVersion')).toEqual([{ AppVersionType: 2 }])
  expect(String(open.mock.calls[0][0])).toBe('itms-apps://apps.example/app/id1')
  await app.isGone('发现新版本')
})
