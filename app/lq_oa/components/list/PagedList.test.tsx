import { createRef } from 'react'
import { Text } from 'react-native'
import { expect, onTestFinished, test, vi } from 'vitest'
import { type Answer, type Call, ok, refuse } from '../../../../office/protocol'
import { openBlock, type Start } from '../../../../test/app'
import { takeErrors } from '../../../../test/setup'
import type { PullDownProps } from '../../../device/views/PullDown'
import { urls } from '../../core/api/urls'
import { emit } from '../../core/events'
import { Tap } from '../Tap'
import { type List, PagedList } from './PagedList'

// Shows which props the phone's own refresh control gets.
vi.mock('../../../device/views/PullDown', () => ({
  PullDown: ({ refreshing, onRefresh }: PullDownProps) => (
    <Tap label={refreshing ? '正在刷新' : '下拉刷新'} onPress={onRefresh} />
  ),
}))

const path = urls.DemandOrderList
const list: List<{ name: string; tags: string[] }> = {
  url: 'DemandOrderList',
  query: () => ({}),
  renderRow: ({ name }) => <Text>{name}</Text>,
}
const rowsFrom = (start: number, end: number) =>
  Array.from({ length: end - start }, (_, i) => ({ id: start + i, name: `第${start + i + 1}行` }))
const rows = (count: number): Answer => ok({ list: rowsFrom(0, count) })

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

test.each<[string, Answer | Error, Partial<typeof list>, string[]]>([
  ['that has no rows', rows(0), {}, ['当前数据为空哦']],
  ['that was refused', refuse('无权查看'), {}, ['当前数据为空哦', '无权查看']],
  ['whose refusal says nothing of its rows', refuse('无权查看'), { isBlankWhenRefused: true }, ['无权查看']],
  ['that was lost', new Error(), {}, ['点我重试']],
  ['whose loss is told by a toast', new Error(), { onNetworkError: 'toast' }, ['网络异常']],
])('a list %s is called empty only when that is known', async (_what, answer, settings, words) => {
  const app = await openBlock(page => <PagedList page={page} start={50} {...list} {...settings} />, {
    answers: { [path]: () => answer },
  })
  expect(app.shows('当前数据为空哦')).toBe(false)
  await app.until(() => app.sent(path).length === 1, 'the request')
  await app.answered()
  expect(['当前数据为空哦', '无权查看', '点我重试', '网络异常'].filter(app.shows)).toEqual(words)
})

test('who has scrolled down stays there when an event loads the list again, but not after a pull or a new word', async () => {
  const own = createRef<PagedList<{ name: string; tags: string[] }>>()
  const page = ({ body: { pageIndex, pageSize } }: Call) =>
    ok({ list: rowsFrom(pageIndex * pageSize, Math.min(45, (pageIndex + 1) * pageSize)) })
  const app = await openBlock(
    page => <PagedList ref={own} page={page} reloadOn="refresh_workOrder_list" {...list} query={word => ({ word })} />,
    { answers: { [path]: page } },
  )
  const load = async (start: () => unknown) => {
    await start()
    await app.answered()
    return [app.sent(path).at(-1).pageSize, own.current?.rows.length]
  }
  await app.sees('第1行')
  await load(app.scrollToEnd)
  expect(await load(app.scrollToEnd)).toEqual([10, 30])
  expect(await load(() => emit('refresh_workOrder_list'))).toEqual([30, 30])
  expect(await load(app.scrollToEnd)).toEqual([10, 40])
  expect(await load(() => own.current?.search('行'))).toEqual([10, 10])
  await load(app.scrollToEnd)
  expect(await load(() => app.press('下拉刷新'))).toEqual([10, 10])
})

test('the next page loads when all rows are removed', async () => {
  let all = Array.from({ length: 12 }, (_, id) => ({ id, name: `第${id + 1}行`, tags: [] }))
  const own = createRef<PagedList<{ name: string; tags: string[] }>>()
  const page = ({ body }: Call) => ok({ list: all.slice(body.pageIndex * 10, body.pageIndex * 10 + 10) })
  const app = await openBlock(page => <PagedList ref={own} page={page} {...list} />, { answers: { [path]: page } })
  await app.sees('第1行')
  all = all.slice(10)
  for (let id = 0; id < 10; id++) own.current?.remove(id)
  expect(app.shows('当前数据为空哦')).toBe(false)
  await app.sees('第12行')
})

test.each<[NonNullable<Start['os']>, string[]]>([
  ['android', ['正在刷新', '正在刷新', '正在刷新']],
  ['ios', ['下拉刷新', '正在刷新', '下拉刷新']],
])("every load has a spinner: %s's own where that can show, otherwise one in the list", async (os, told) => {
  const spinners: string[] = []
  let release = () => {}
  const held = () =>
    new Promise<Answer>(done => {
      release = () => done(rows(1))
    })
  const app = await openBlock(
    page => (
      <PagedList page={page} overlay="pull" reloadOn="refresh_workOrder_list" head={<Text>表头</Text>} {...list} />
    ),
    {
      os,
      answers: { [path]: held },
    },
  )
  const load = async (count: number) => {
    await app.until(() => app.sent(path).length === count, 'the request')
    await app.pause(0)
    const spinner = ['下拉刷新', '正在刷新'].find(app.shows) as string
    // Where the phone's own spinner can't show, the list has another.
    expect(!!document.querySelector('[role=progressbar]')).toBe(spinner === '下拉刷新')
    expect(app.shows('表头')).toBe(true)
    spinners.push(spinner)
    release()
    await app.sees('下拉刷新')
    await app.sees('第1行')
  }
  await load(1)
  await app.press('下拉刷新')
  await load(2)
  emit('refresh_workOrder_list')
  await load(3)
  expect(spinners).toEqual(told)
})

test('who has just tapped in vain presses no row that a refresh without an overlay has moved', async () => {
  const press = vi.fn()
  let hideLoading = () => {}
  const app = await openBlock(
    page => {
      hideLoading = () => page.hideLoading()
      return (
        <>
          <Tap label="保存" onPress={() => page.showLoading()} />
          <PagedList
            page={page}
            overlay="pull"
            reloadOn="refresh_workOrder_list"
            {...list}
            renderRow={({ name }) => <Tap label={name} onPress={press} />}
          />
        </>
      )
    },
    { answers: { [path]: () => rows(1) } },
  )
  await app.sees('第1行')
  // In the past, so that the next test's presses count.
  const start = performance.now() - 5000
  const clock = vi.spyOn(performance, 'now')
  onTestFinished(() => clock.mockRestore())
  const at = (ms: number) => clock.mockReturnValue(start + ms)
  at(0)
  await app.press('保存')
  await app.press('加载中')
  hideLoading()
  await app.isGone('加载中')
  at(900)
  emit('refresh_workOrder_list')
  await app.answered()
  at(1100)
  await app.press('第1行')
  expect(press).not.toHaveBeenCalled()
  at(1900)
  await app.press('第1行')
  expect(press).toHaveBeenCalledTimes(1)
})

test('a list that loads with a single request shows where it ends', async () => {
  const app = await openBlock(page => <PagedList page={page} once="end" {...list} />, {
    answers: { [path]: () => rows(12) },
  })
  await app.sees('第1行')
  await app.sees('已加载全部数据')
})

test('a row that cannot be rendered leaves the others alone', async () => {
  const data = { list: [{ id: 1, tags: ['甲'] }, null, { id: 2 }, { id: 3, tags: ['丙'] }] }
  const app = await openBlock(
    page => <PagedList page={page} {...list} renderRow={({ tags }) => <Text>{tags.join()}</Text>} />,
    { answers: { [path]: () => ({ status: 1, message: '', data }) } },
  )
  await app.sees('丙')
  expect(app.texts().slice(0, 3)).toEqual(['甲', '数据异常', '丙'])
  expect(takeErrors()).toHaveLength(1)
})

test("the list's own updates re-render only the rows that have changed", async () => {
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
