import { Linking } from 'react-native'
import { afterEach, expect, test, vi } from 'vitest'
import { openScreen } from '../../../../test/app'
import { GlobalCache } from '../../core/globalCache'
import { settings } from '../../core/settings'

afterEach(() => void vi.restoreAllMocks())

const office = 'http://localhost'
const preview = new URL(settings.documentPreview).origin
const own = `${office}/files/a.pdf`
const versioned = `${office}/files/报价;终版.pdf`
const other = 'https://files.other.example/a.pdf'
/** Pages that a colleague may have uploaded, with names that hide it. */
const uploadedPages = [
  'a.html',
  'a.SVG?.pdf',
  'a.h%74ml#.pdf',
  'a.x\nml',
  'a.mhtml.',
  'a.html;x',
  ';x/a.html',
  'a;b.html',
].map(name => `${office}/files/${name}`)

/** A page from `origin` is open, and `asks` for files. */
async function openPage(origin: string) {
  const opened = vi.spyOn(Linking, 'openURL').mockResolvedValue(undefined)
  const app = await openScreen('WebViewPage', { uri: `${origin}/page` })
  await app.sees('查看预览')
  await app.sees('加载中')
  const source = document.querySelector('iframe')?.contentWindow
  const asks = (fileUrl: string, type = 'clickFileDownLoad', from = origin) =>
    window.dispatchEvent(new MessageEvent('message', { source, origin: from, data: JSON.stringify({ type, fileUrl }) }))
  return { app, asks, opened }
}

test.each<[what: string, origin: string, file: string, type: string | undefined, outside: string[]]>([
  ['a page of the office gets its file', office, own, undefined, [`${own}?token=LOGIN&os=ios`]],
  ['so does the preview of documents', preview, own, undefined, [`${own}?token=LOGIN&os=ios`]],
  ['so does a file with a ";" in its name', office, versioned, undefined, [`${versioned}?token=LOGIN&os=ios`]],
  ['a file of others opens without the login', office, other, undefined, [other]],
  ...uploadedPages.map((page): [string, string, string, undefined, string[]] => [
    `${JSON.stringify(page)} opens without it, too`,
    office,
    page,
    undefined,
    [page],
  ]),
  ['a name before the host makes it no file of ours', office, 'http://localhost@other.example/a', undefined, []],
  ['a page of others gets nothing', 'https://other.example', own, undefined, []],
  ['no other app is started', office, 'tel:110', undefined, []],
  ['other messages mean nothing', office, own, 'ready', []],
])('%s', async (_what, origin, file, type, outside) => {
  const { app, asks, opened } = await openPage(origin)
  asks(file, type)
  // Requests are handled in order: when this file has opened, the one before it is done.
  asks(`${office}/last`, undefined, office)
  await app.until(() => opened.mock.calls.some(([address]) => address.includes('/last')), 'the last file')
  const addresses = opened.mock.calls.map(([address]) => address.replace(GlobalCache.header.Authorization, 'LOGIN'))
  expect(addresses.slice(0, -1)).toEqual(outside)
})

test('a file that does not open is named, without the login', async () => {
  const { app, asks, opened } = await openPage(office)
  vi.spyOn(Linking, 'canOpenURL').mockResolvedValueOnce(false)
  asks(own)
  await app.until(() => app.texts().includes(`无法打开地址：${own}`), 'the first message')
  opened.mockRejectedValueOnce(new Error('no viewer'))
  asks(own)
  await app.until(() => app.texts().includes(`打开文件出错：${own}`), 'the second message')
})

test('without an address nothing loads, and no overlay stays', async () => {
  const app = await openScreen('WebViewPage', { uri: '', title: '证照信息' })
  await app.sees('证照信息')
  expect(document.querySelector('iframe')).toBeNull()
  expect(app.shows('加载中')).toBe(false)
})

test.each([
  'file:///data/data/app/shared_prefs/login.xml',
  'javascript:alert(document.cookie)',
  'data:text/html,<script>1</script>',
])('%s is no page, and the user is told', async uri => {
  const app = await openScreen('WebViewPage', { uri })
  await app.sees(`无法打开地址：${uri}`)
  expect(document.querySelector('iframe')).toBeNull()
  expect(app.shows('加载中')).toBe(false)
})
