import { useState } from 'react'
import { ScrollView, Text } from 'react-native'
import { expect, test } from 'vitest'
import { type Answer, ok } from '../../../../office/protocol'
import { openBlock, openScreen } from '../../../../test/app'
import { ask } from '../../core/api/ask'
import { urls } from '../../core/api/urls'
import { navigate } from '../../core/navigation/navigation'
import type { RouteName } from '../../core/navigation/routes'
import { type List, ListPage } from '../list/PagedList'
import { Tap } from '../Tap'
import { BasePage } from './BasePage'
import { RecordPage } from './RecordPage'

type Row = { name: string }
const url = 'DemandOrderList'

class Detail extends RecordPage<never, Row, object, { id: number }> {
  override source() {
    return { url, body: { id: this.props.id } } as const
  }
  override renderRecord({ name }: Row) {
    return (
      <ScrollView refreshControl={this.pullDown()}>
        <Text>{name}</Text>
      </ScrollView>
    )
  }
}

class Rows extends ListPage<never, Row> {
  override list(): List<Row> {
    return { url, drop: 'replaced', query: () => this.params, renderRow: ({ name }) => <Text>{name}</Text> }
  }
}

function Switcher({ as, Page = Detail }: { as: 'record' | 'list'; Page?: typeof Detail }) {
  const [id, setId] = useState(1)
  return (
    <>
      <Tap label="下一个" onPress={() => setId(2)} />
      {as === 'record' ? <Page id={id} /> : <Rows route={{ key: 'rows', name: 'Rows', params: params[id] }} />}
    </>
  )
}
const params = [0, 1, 2].map(id => ({ id }))

test.each(['record', 'list'] as const)(
  'a %s page drops the old data at once when it is asked for other data',
  async as => {
    const row = { name: '第一个' }
    const responses: Answer[] = [
      { status: 1, message: '', data: { ...row, list: [row] } },
      { status: 0, message: '没有权限', data: null },
    ]
    const app = await openBlock(() => <Switcher as={as} />, {
      answers: { [urls[url]]: () => responses.shift() as Answer },
    })
    await app.sees('第一个')
    await app.press('下一个')
    await app.sees('没有权限')
    expect(app.shows('第一个')).toBe(false)
    expect(app.sent(urls[url])).toMatchObject([{ id: 1 }, { id: 2 }])
  },
)

test('a dialog about one record closes for the next, and what was requested for it is dropped', async () => {
  let release = () => {}
  const held = new Promise<void>(done => {
    release = done
  })
  class Commented extends Detail {
    private comment = () =>
      ask<string>(this, { url: 'GetCommentrecord', onSuccess: text => this.open(() => <Text>{text}</Text>) })
    override renderRecord({ name }: Row) {
      return (
        <>
          <Tap label="评论" onPress={this.comment} />
          <Tap label="删除" onPress={() => this.open(() => <Text>删除{name}</Text>)} />
        </>
      )
    }
  }
  const app = await openBlock(() => <Switcher as="record" Page={Commented} />, {
    answers: {
      [urls[url]]: ({ body }) => ok({ name: `第${(body as { id: number }).id}个` }),
      [urls.GetCommentrecord]: () => held.then(() => ok('迟到的评论')),
    },
  })
  await app.press('评论')
  await app.press('删除')
  await app.sees('删除第1个')
  await app.press('下一个')
  await app.isGone('删除第1个')
  release()
  await app.answered()
  expect(app.shows('迟到的评论')).toBe(false)
})

const leaveTypes = [{ type: 1, typeJson: { name: '年假' } }]
test.each<[RouteName, params: object, next: object, button: string]>([
  ['Ev_lookBug', { id: 'bug4' }, { id: 'bug3' }, '更多'],
  ['Ev_bugManagement', {}, { isFormRn: 1 }, '全部产品'],
  ['NoticePage', {}, { isFormRn: 1 }, '筛选'],
  ['AttendanceDetailPage', { dataDic: { date: '2024-03-05' } }, { dataDic: { date: '2024-03-06' } }, '考勤处理'],
  ['AttendanceStatisticsPage', { date: '2024-03-05' }, { date: '2024-03-06' }, '2024年03月'],
  ['MyHolidaysDetailPage', { dataList: leaveTypes, index: 0 }, { dataList: leaveTypes }, '全部类型'],
])('%s: a notice about another record closes what is open, and one press opens it again', async (...row) => {
  const [name, params, next, button] = row
  const app = await openScreen(name, params)
  const isOpen = () => !!document.querySelector('[aria-modal]')
  await app.press(button)
  await app.until(isOpen, 'the layer')
  navigate(name, next as never)
  await app.until(() => !isOpen(), 'the layer to go')
  expect(app.stack()).toEqual([name])
  await app.press(button)
  await app.until(isOpen, 'the layer of the next record')
})

test('a lost record can be loaded again; a lost reload keeps it', async () => {
  const lost = new Error()
  const responses = [lost, ok({ name: '第一个' }), lost, ok({ name: '改了' })]
  const app = await openBlock(() => <Detail id={1} />, { answers: { [urls[url]]: () => responses.shift() } })
  await app.press('点我重试')
  await app.sees('第一个')
  await app.answered()
  await app.pullDown()
  await app.until(() => responses.length === 1, 'the reload')
  await app.answered()
  expect(['第一个', '点我重试'].filter(app.shows)).toEqual(['第一个'])
  await app.pullDown()
  await app.sees('改了')
})

test('a screen takes the back key only while it is on top', async () => {
  let presses = 0
  class Guarded extends BasePage {
    override onBackKey() {
      presses += 1
      return true
    }
    override renderContent() {
      return <Text>答题中</Text>
    }
  }
  const app = await openBlock(() => <Guarded />)
  await app.sees('答题中')
  app.host.emit('hardwareBackPress')
  app.push('Ev_htmlPage', { html: '' })
  await app.sees('需求描述')
  app.host.emit('hardwareBackPress')
  await app.isGone('需求描述')
  await app.sees('答题中')
  expect(presses).toBe(1)
})
