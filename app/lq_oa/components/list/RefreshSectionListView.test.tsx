import { fireEvent, render } from '@testing-library/react'
import { createRef } from 'react'
import type { SectionList } from 'react-native'
import { expect, test } from 'vitest'
import { RefreshState as S } from '../../core/api/paging'
import { RefreshSectionListView } from './RefreshSectionListView'

test.each<[state: keyof typeof S, rows: string[], footer: string, asked: string]>([
  ['Idle', ['a'], '', 'pull end'],
  ['Idle', [], '', 'pull'],
  ['HeaderRefreshing', ['a'], '', ''],
  ['FooterRefreshing', ['a'], '数据加载中…', ''],
  ['NoMoreData', ['a'], '已加载全部数据', 'pull'],
  ['Failure', ['a'], '点击重新加载', 'pull tap'],
  ['EmptyData', [], '暂时没有相关数据', 'pull tap'],
])('%s with the rows %j says "%s" and asks on: %s', (state, rows, footer, asked) => {
  const list = createRef<SectionList<string>>()
  const heard: string[] = []
  let gesture = ''
  const { container, getByText, unmount } = render(
    <RefreshSectionListView
      listRef={list}
      refreshState={S[state]}
      data={rows}
      sections={[{ data: rows }]}
      renderItem={() => null}
      onHeaderRefresh={next => heard.push(next === S.HeaderRefreshing ? gesture : 'wrong state')}
      onFooterRefresh={next => heard.push(next === S.FooterRefreshing ? gesture : 'wrong state')}
    />,
  )
  expect(container.textContent).toBe(footer)
  gesture = 'pull'
  fireEvent.wheel(container.firstElementChild as Element, { deltaY: -400 })
  // There is no layout in jsdom, so the list can't be scrolled to its end.
  gesture = 'end'
  list.current?.props.onEndReached?.({ distanceFromEnd: 0 })
  gesture = 'tap'
  if (footer) fireEvent.click(getByText(footer))
  unmount()
  expect(heard.join(' ')).toBe(asked)
})
