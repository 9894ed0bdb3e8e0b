import { act, cleanup, render } from '@testing-library/react'
import { type ReactNode, useEffect } from 'react'
import type { WebViewProps } from 'react-native-webview'
import type { WebViewErrorEvent } from 'react-native-webview/lib/WebViewTypes'
import { afterEach, expect, test, vi } from 'vitest'
import { isWebPage, WebPage } from './WebPage.tsx'

type Report = (event: { nativeEvent: { progress: number } }) => void
type Reports = 'onLoadStart' | 'onLoadProgress' | 'onLoadEnd' | 'onContentProcessDidTerminate' | 'onRenderProcessGone'
let view: Partial<Record<Reports, Report>> & WebViewProps = {}
let mountCount = 0
vi.mock('react-native-webview', () => ({
  WebView(props: typeof view): ReactNode {
    view = props
    useEffect(() => void mountCount++, [])
    return null
  },
}))
afterEach(cleanup)

/** What the native side reports: "start" and "end", and numbers for the progress. */
const load = ['start', 0.1, 0.6, 1, 'end']

test.each<[what: string, reports: (string | number)[], seen: string[]]>([
  ['a page', load, ['start', 'end']],
  ['a page on Android, which has its start late', [0.1, 'start', 0.7, 'end', 1], ['start', 'end']],
  ['a page that only changes its address', [...load, 'start', 'start'], ['start', 'end']],
  [
    'a link to a place in the page, and a frame that comes later',
    [...load, 'start', 0.5, 1],
    ['start', 'end', 'start', 'end'],
  ],
  ['a frame that the page adds', [...load, 0.1, 0.5, 1], ['start', 'end']],
  ['a page that hands over to another app', ['start', 0.1, 1], ['start', 'end']],
  ['a page that Android fails to load', [0.1, 'end', 'start', 1], ['start', 'end']],
  ['a second page', [...load, ...load], ['start', 'end', 'start', 'end']],
])('each start has its end: %s', (_what, reports, expected) => {
  const seen: string[] = []
  render(<WebPage uri="https://a.test" onStart={() => seen.push('start')} onEnd={() => seen.push('end')} />)
  for (const report of reports) {
    const name = report === 'start' ? 'onLoadStart' : report === 'end' ? 'onLoadEnd' : 'onLoadProgress'
    view[name]?.({ nativeEvent: { progress: Number(report) } })
  }
  expect(seen).toEqual(expected)
})

test.each([
  ['a page that the phone has ended loads again', false, 2],
  ['a payment that the phone has ended is not made twice', true, 1],
])('%s, and its overlay goes', (_what, isOnce, mounts) => {
  for (const gone of ['onContentProcessDidTerminate', 'onRenderProcessGone'] as const) {
    mountCount = 0
    const seen: string[] = []
    const on = { onStart: () => seen.push('start'), onEnd: () => seen.push('end') }
    render(<WebPage uri="https://a.test" isOnce={isOnce} {...on} />)
    const progress = () => view.onLoadProgress?.({ nativeEvent: { progress: 0.5 } })
    progress()
    act(() => view[gone]?.({ nativeEvent: { progress: 0 } }))
    expect(seen).toEqual(['start', 'end'])
    expect(mountCount).toBe(mounts)
    progress()
    expect(seen).toHaveLength(mounts + 1)
  }
})

test.each([
  ['a lost connection', -2, 1],
  ['a link to another app', -10, 0],
])('a page that fails says so in Chinese, and its login stays out of the log: %s', (_what, code, reports) => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {})
  const onFail = vi.fn()
  const uri = 'https://a.test/?token=secret'
  render(<WebPage uri={uri} onFail={onFail} />)
  const description = 'net::ERR_FAILED'
  // The library logs the whole event only if nobody listens.
  expect(view.onError).toBeDefined()
  view.onError?.({ nativeEvent: { url: uri, code, description } } as WebViewErrorEvent)
  expect(onFail).toHaveBeenCalledTimes(reports)
  expect(JSON.stringify(log.mock.calls)).not.toContain('secret')
  const { container } = render(view.renderError?.(undefined, code, description))
  expect(container.textContent).toBe('网络或服务器异常，请稍后重试~')
})

test('on Android a page gets no position, and its downloads are announced in Chinese', () => {
  render(<WebPage uri="https://a.test" />)
  expect(view).toMatchObject({
    geolocationEnabled: false,
    downloadingMessage: expect.stringMatching(/下载/),
    lackPermissionToDownloadMessage: expect.stringMatching(/权限/),
  })
})

test.each([
  ['https://a.test/', true],
  ['HTTP://a.test', true],
  ['', false],
  ['/data/a.html', false],
  ['file:///a.html', false],
  [' javascript:alert(1)', false],
])('a phone shows %j as a web page: %s', (uri, isShown) => expect(isWebPage(uri)).toBe(isShown))
