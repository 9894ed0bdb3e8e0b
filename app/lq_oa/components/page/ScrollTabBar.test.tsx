import { createRef, type ReactElement } from 'react'
import type { ViewProps } from 'react-native'
import { expect, test } from 'vitest'
import { openBlock } from '../../../../test/app'
import { emit } from '../../core/events'
import { offsetOf, ScrollTabBar } from './ScrollTabBar'

test.each<[index: number, widths: (number | undefined)[], offset: number]>([
  [0, [500, 80, 80, 80], 0],
  [0, [undefined, 80, 80, 80], Number.NaN],
  [1, [80, 80, 80, 80], 0],
  [3, [80, 80, 80, 80], 80],
  [3, [50, 80, 90, 100], 120],
  [3, [80, undefined, 80, 80], Number.NaN],
])('for tab %i of %j a strip 400 wide scrolls to %d', (index, widths, offset) => {
  expect(offsetOf(index, widths as number[], 400)).toBe(offset)
})

test('a strip follows its screen also before it is laid out, and then brings the selected tab into view', async () => {
  const strip = createRef<ScrollTabBar>()
  const data = Array.from({ length: 9 }, (_, i) => ({ typeName: `第${i + 1}组` }))
  const app = await openBlock(() => <ScrollTabBar ref={strip} data={data} initialIndex={2} />)
  const selected = () => document.querySelector('[aria-selected=true]')
  await app.sees('第9组')
  expect(selected()?.textContent).toBe('第3组')
  emit('refresh_tab_selected', 7)
  await app.until(() => selected()?.textContent === '第8组', 'the eighth tab')

  // jsdom lays nothing out.
  const tabs: ReactElement<Required<ViewProps>>[] = strip.current?.render().props.children
  for (const [i, tab] of tabs.entries())
    tab.props.onLayout({ nativeEvent: { layout: { x: i * 80, y: 0, width: 80, height: 40 } } } as never)
  expect(selected()?.parentElement?.parentElement?.scrollLeft).toBe(7.5 * 80 - 375 / 2)
})
