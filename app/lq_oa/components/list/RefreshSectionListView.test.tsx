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
  let deed = ''
  const { container, getByText, unmount } = render(
    <RefreshSectionListView
      listRef={list}
      refreshState={S[state]}
      data={rows}
      sections={[{ data: rows }]}
      renderItem={() => null}
      onHeaderRefresh={next => heard.push(next === S.HeaderRefreshing ? deed : 'wrong state')}
      onFooterRefresh={next => heard.push(next === S.FooterRefreshing ? deed : 'wrong state')}
    />,
  )
  expect(container.textContent).toBe(footer)
  deed = 'pull'
  fireEvent.wheel(container.firstElementChild as Element, { deltaY: -400 })
  // A page without sizes has no end to scroll to.
  deed = 'end'
  list.current?.props.onEndReached?.({ distanceFromEnd: 0 })
  deed = 'tap'
  if (footer) fireEvent.click(getByText(footer))
  unmount()
  expect(heard.join(' ')).toBe(asked)
})
