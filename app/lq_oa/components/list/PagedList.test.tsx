import { createRef } from 'react'
import { Text } from 'react-native'
import { expect, test } from 'vitest'
import type { Answer } from '../../../../office/protocol'
import { openBlock } from '../../../../test/app'
import { takeErrors } from '../../../../test/setup'
import { urls } from '../../core/api/urls'
import { emit } from '../../core/events'
import { type List, PagedList } from './PagedList'

const path = urls.DemandOrderList
const list: List<{ name: string; tags: string[] }> = {
  url: 'DemandOrderList',
  query: () => ({}),
  renderRow: ({ name }) => <Text>{name}</Text>,
}
const rows = (count: number): Answer => ({
  status: 1,
  message: '',
  data: { list: Array.from({ length: count }, (_, id) => ({ id, name: `第${id + 1}行` })) },
})

test('the page is covered from the first load on, and an event loads again at once', async () => {
  let send = (_answer: Answer) => {}
  const late = new Promise<Answer>(done => {
    send = done
  })
  const app = await openBlock(page => <PagedList page={page} reloadOn="refresh_workOrder_list" {...list} />, {
    answers: { [path]: () => late },
  })
  await app.sees('加载中')
  send(rows(2))
  await app.sees('第2行')
  expect(app.shows('加载中')).toBe(false)
  emit('refresh_workOrder_list')
  expect(app.sent(path)).toHaveLength(2)
})

test('a list that one request brings whole says where it ends', async () => {
  const app = await openBlock(page => <PagedList page={page} once="end" {...list} />, {
    answers: { [path]: () => rows(12) },
  })
  await app.sees('第1行')
  await app.sees('已加载全部数据')
})

test('a record that is none or has nothing to draw costs its own row', async () => {
  const data = { list: [{ id: 1, tags: ['甲'] }, null, { id: 2 }, { id: 3, tags: ['丙'] }] }
  const app = await openBlock(
    page => <PagedList page={page} {...list} renderRow={({ tags }) => <Text>{tags.join()}</Text>} />,
    { answers: { [path]: () => ({ status: 1, message: '', data }) } },
  )
  await app.sees('丙')
  expect(app.texts().slice(0, 3)).toEqual(['甲', '数据异常', '丙'])
  expect(takeErrors()).toHaveLength(1)
})

test('what the list learns by itself draws only the rows that it changes', async () => {
  const own = createRef<PagedList<{ name: string; tags: string[] }>>()
  let redraw = () => {}
  let drawn: string[] = []
  const renderRow = ({ name }: { name: string }) => {
    drawn.push(name)
    return <Text>{name}</Text>
  }
  const app = await openBlock(
    page => {
      redraw = () => page.forceUpdate()
      return <PagedList ref={own} page={page} {...list} renderRow={row => renderRow(row)} />
    },
    { answers: { [path]: () => rows(3) } },
  )
  await app.sees('第3行')
  await app.isGone('加载中')
  drawn = []
  own.current?.patch(1, { name: '改了' })
  await app.sees('改了')
  expect(drawn).toEqual(['改了'])
  redraw()
  await app.until(() => drawn.length === 4, 'all rows, as their page may show them in another way')
})
