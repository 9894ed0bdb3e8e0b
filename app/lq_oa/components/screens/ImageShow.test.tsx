import type { ImageProps } from 'react-native'
import { test, vi } from 'vitest'
import { openScreen } from '../../../../test/app'

let events: Partial<Record<'onLoadStart' | 'onLoad' | 'onLoadEnd' | 'onError', () => void>> = {}

/** A phone's own image, which reports what the test says. */
vi.mock('react-native', async original => {
  const reactNative = await original<typeof import('react-native')>()
  const PhoneImage = (props: ImageProps) => {
    if (props['aria-label'] !== '图片') return <reactNative.Image {...props} />
    events = props as typeof events
    return null
  }
  return { ...reactNative, Image: PhoneImage }
})

test.each<[what: string, reports: (keyof typeof events)[], toast?: string]>([
  ['Android loads', ['onLoadStart', 'onLoad', 'onLoadEnd']],
  ['Android fails to load', ['onLoadStart', 'onError'], '图片加载失败'],
  ['iOS has in its cache', ['onLoad', 'onLoadEnd', 'onLoadStart']],
  ['iOS fails to load', ['onLoadStart', 'onError', 'onLoadEnd'], '图片加载失败'],
])('no overlay stays over an image that %s', async (_what, reports, toast) => {
  events = {}
  const app = await openScreen('ImageShow', { images: [{ url: 'https://files.test/a.png' }] })
  await app.sees('加载中')
  await app.until(() => !!events.onLoadEnd, 'the image')
  for (const report of reports) events[report]?.()
  await app.isGone('加载中')
  if (toast) await app.sees(toast)
})
