import { FlatList, Text, TextInput, View } from 'react-native'
import { expect, test, vi } from 'vitest'
import { openEventStream } from '../app/device/requests/eventStream'
import { DateWheel } from '../app/lq_oa/components/pickers/DateWheel'
import { GlobalCache } from '../app/lq_oa/core/globalCache'
import { pickRow } from '../app/lq_oa/core/host/pick'
import { streamed } from '../office/protocol'
import { manualStream, openBlock, openScreen } from './app'

test('a list is scrolled page by page, pulled down, searched and left', async () => {
  const app = await openScreen('MessageCenter')
  expect(GlobalCache.userInfo?.realName).toBe('林晓岚')
  const requests = () =>
    app.calls.filter(({ body }) => 'pageIndex' in (body.pager ?? body)).map(({ body }) => body.pager ?? body)
  await app.sees('您有一条待审批的申请')
  for (const action of [app.scrollToEnd, app.scrollToEnd, app.pullDown, app.pullDown]) {
    await action()
    await app.answered()
  }
  expect(requests().map(({ pageIndex }) => pageIndex)).toEqual([0, 1, 2, 0, 0])
  await app.search('日报')
  await app.isGone('您有一条待审批的申请')
  expect(app.stack()).toEqual(['MessageCenter'])
  await app.back()
  await app.isOn('ReadInitRoutePage')
})

test('wheels turn to rows that are not rendered yet', async () => {
  const done = vi.fn()
  const rows = Array.from({ length: 40 }, (_, i) => `行${i}`)
  const app = await openBlock(() => <Text onPress={() => pickRow(rows, '', done)}>产品</Text>)
  await app.choose('产品', '行33')
  expect(done.mock.calls).toEqual([['行33', 33]])

  await openBlock(() => <DateWheel look="bar" mode="YYYY-MM-DD-HH-MM" range onDone={done} onAway={done} />)
  await app.pickDate('开始时间', '2031-02-28 23:59', '2032-12-31 00:05')
  expect(done).toHaveBeenLastCalledWith('2031-02-28 23:59:00', '2032-12-31 00:05:00')
})

test('a card keeps actions and reading to itself', async () => {
  const remove = vi.fn()
  const card = ({ item }: { item: string }) => (
    <View>
      <Text>{item}</Text>
      <TextInput placeholder="备注" defaultValue={`${item}的`} />
      {item !== '甲' && <Text onPress={() => remove(item)}>删除</Text>}
    </View>
  )
  const app = await openBlock(() => <FlatList data={['甲', '乙', '丙']} renderItem={card} />)
  await app.within('丙').press('删除')
  expect(remove.mock.calls).toEqual([['丙']])
  expect(app.within('甲').shows('删除')).toBe(false)
  expect([app.within('乙').value('备注'), app.value('丙')]).toEqual(['乙的', '丙的'])
})

test('a streamed response arrives piece by piece, and can break off', async () => {
  const stream = manualStream()
  const app = await openBlock(() => null, {
    answers: { manual: () => stream.response, whole: () => streamed(['一', '二']) },
  })
  const seen: string[] = []
  const open = (path: string) =>
    openEventStream({
      url: `http://localhost/office/${path}`,
      headers: {},
      body: '{"a":1}',
      idleTimeout: 60_000,
      onMessage: data => seen.push(data),
      onError: ({ message }) => seen.push(message),
    })
  open('manual')
  stream.send('你好')
  await app.until(() => seen.length === 1, 'the first event')
  stream.breakOff()
  await app.until(() => seen.length === 2, 'the failure')
  open('whole')
  await app.until(() => seen.length === 5, 'the end')
  expect(seen).toEqual(['你好', 'The connection failed', '一', '二', 'The response ended early'])
  expect(app.sent('manual')).toEqual([{ a: 1 }])
})
