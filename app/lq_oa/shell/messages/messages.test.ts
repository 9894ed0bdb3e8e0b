import { expect, test, vi } from 'vitest'
import { pageOf } from '../../../../office/protocol'
import { openScreen, type Start, startApp } from '../../../../test/app'
import { GlobalCache } from '../../core/globalCache'
import { navigationRef } from '../../core/navigation/navigation'
import { messageFilter } from './messages'

const listPath = 'v1/Message/GetMessageList'
const ok = (data: unknown) => ({ status: 1, message: '', data })
const refused = { status: 0, message: '服务维护中', data: null }
const opened = () => {
  const { name, params } = (navigationRef.getCurrentRoute() ?? {}) as { name?: string; params?: object }
  return [name, params]
}
const unreadRows = () => document.querySelectorAll('[aria-label="未读"]').length
const submit = () =>
  document.querySelector('input')?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }))

async function openTab(answers?: Start['answers']) {
  const app = await startApp({ as: 'staff', answers })
  await app.sees('消息')
  // The tab bar handles presses only a moment after it has rendered.
  await vi.waitUntil(async () => {
    await app.press('消息')
    return app.shows('待阅')
  }, 10_000)
  await app.until(() => app.sent(listPath).length > 0, 'the messages')
  return { ...app, lists: () => app.sent(listPath) }
}

test('an opened message is marked as read in the tab, which reloads only its count', async () => {
  const app = await openTab()
  await app.sees('12')
  const before = unreadRows()
  await app.press('您有一条待审批的申请')
  await app.press('查看详情')
  await app.until(() => opened()[0] === 'ArchiveDetailPage', 'what the message is about')
  expect(opened()[1]).toEqual({ archiveId: 'leave', fromType: 2, isFormRn: 1 })
  await app.back()
  await app.sees('查看详情')
  expect(app.sent('v1/Message/Message')).toEqual([{ MessageId: 'm1' }])
  await app.back()
  await app.sees('11')
  expect(unreadRows()).toBe(before - 1)
  expect(app.sent('v1/Message/SetReadMessage')).toEqual([['m1']])
  expect(app.lists()).toHaveLength(1)
})

test.each([
  ['tab', 'v1/Message/GetUnReadMessageCount'],
  ['centre', listPath],
])('a reminder of a report opens the page of the host and is marked as read (%s)', async (place, asksAnew) => {
  const app = place === 'tab' ? await openTab() : await openScreen('MessageCenter')
  await app.press('今天的日报还没有填写')
  expect(app.host.calls.at(-1)).toEqual({ name: 'workOperation', args: ['WR-Day', 0] })
  await app.until(() => app.sent(asksAnew).length === 2, 'the news')
  expect(app.sent('v1/Message/SetReadMessage')).toEqual([['m3']])
  expect(opened()[0]).not.toBe('MessageDetail')
})

test.each<[string, unknown, unknown[]]>([
  ['a page of the host', { type: '0', funcNO: 'OA-Car', pageName: 'AboutMePage' }, ['workOperation', ['OA-Car', 0]]],
  ['a screen', { type: 2, pageName: 'AboutMePage', param: null }, ['AboutMePage', { isFormRn: 1 }]],
  ['a screen that the app lacks', { type: 1, pageName: 'NoSuchPage' }, []],
  ['nothing', null, []],
])('the card of a message opens %s', async (_where, extras, target) => {
  const answers = { 'v1/Message/Message': () => ok({ messageId: 'm1', extras }) }
  const app = await openScreen('MessageDetail', { messageId: 'm1' }, { answers })
  await app.sees('查看详情')
  await app.press('查看详情')
  const asked = () =>
    app.host.calls.filter(({ name }) => name === 'workOperation').flatMap(({ name, args }) => [name, args])
  const reached = () => (opened()[0] === 'MessageDetail' ? asked() : opened())
  if (target.length) await app.until(() => reached().length > 0, 'what the card leads to')
  else await app.pause(20)
  expect(reached()).toEqual(target)
})

test('the filter applies once it is submitted, and is gone after a reset or a sign-out', async () => {
  const app = await openTab()
  await app.press('筛选')
  for (const count of ['1005', '993']) await app.sees(count)
  await app.press('指定')
  await app.press('已读')
  await app.press('提交')
  await app.until(() => app.lists().length === 3, 'the narrowed list')
  const filtered = { sortField: '', sortOrder: '', isRead: true, userId: 'u4', pageIndex: 0, pageSize: 20 }
  expect(app.lists()[2]).toEqual(filtered)

  // Without a submit the changes are dropped.
  await app.press('筛选')
  await app.press('移除陈思远')
  await app.back()
  await app.isGone('高级筛选')
  await app.press('筛选')
  await app.sees('陈思远')
  expect(app.lists()).toHaveLength(5)

  await app.press('重置')
  await app.until(() => app.lists().length === 6, 'the whole list')
  expect(app.lists()[5]).toEqual({ sortField: '', sortOrder: '', pageIndex: 0, pageSize: 20 })

  const { loginPagae } = await import('../../core/session/login')
  GlobalCache.statusType_dymsg = 2
  loginPagae()
  expect(messageFilter()).toEqual({})
})

test('what the list sends of its filter', () => {
  const start = { startDate_dymsg: '', endDate_dymsg: '', userList_dymsg: [], userType_dymsg: -1, statusType_dymsg: -1 }
  const people = [12, 34].map(id => ({ id: String(id), name: '' }))
  for (const [chosen, sent] of [
    [{}, {}],
    [{ statusType_dymsg: 0 }, {}],
    [{ statusType_dymsg: 2 }, { isRead: false }],
    [{ userType_dymsg: 0 }, { userId: '' }],
    [{ userType_dymsg: 1, userList_dymsg: people }, { userId: '12,34' }],
    [
      { startDate_dymsg: '2024-05-01 14:33:00', endDate_dymsg: '2024-05-02 14:33:00' },
      { startTime: '2024-05-01 00:00:00', endTime: '2024-05-02 23:59:59' },
    ],
  ]) {
    Object.assign(GlobalCache, start, chosen)
    expect(messageFilter()).toEqual(sent)
  }
  Object.assign(GlobalCache, start)
})

test('who reads messages under the filter 未读 finds all others further down', async () => {
  const messages = Array.from({ length: 22 }, (_, i) => ({
    messageId: `m${i}`,
    messageTitle: `第${i}条`,
    isRead: false,
  }))
  const app = await openTab({
    [listPath]: ({ body }) =>
      pageOf(
        messages.filter(({ isRead }) => !isRead),
        body,
      ),
    'v1/Message/SetReadMessage': ({ body }) => {
      for (const message of messages) message.isRead ||= body.includes(message.messageId)
      return ok(null)
    },
  })
  await app.press('筛选')
  await app.within('高级筛选').press('未读')
  await app.press('提交')
  await app.isGone('高级筛选')
  await app.answered()
  for (const title of ['第1条', '第3条']) {
    await app.press(title)
    await app.isOn('MessageDetail')
    await app.answered()
    await app.back()
    await app.until(() => !app.stack().length, 'the tab')
  }
  await app.scrollToEnd()
  await app.sees('第20条')
  await app.sees('第21条')
})

test('the filter shows a count of 0 when the service gives no total', async () => {
  const app = await openTab({ [listPath]: () => refused })
  await app.press('筛选')
  await app.sees('高级筛选')
  const counts = () =>
    app
      .texts()
      .slice(app.texts().lastIndexOf('状态') + 1)
      .slice(0, 6)
  await app.until(() => counts()[5] !== '0', 'the number of unread messages')
  expect(counts()).toEqual(['全部', '0', '已读', '0', '未读', '12'])
})

test('a keyword searches the messages only; a page change clears the box and not the list', async () => {
  const app = await openTab()
  const words = () => app.lists().map(({ keyWord }) => keyWord)
  await app.press('搜索')
  await app.type('请输入关键字', '日报')
  expect(words()).toEqual([undefined])
  submit()
  await app.isGone('考勤异常提醒')
  await app.press('待办')
  await app.isGone('全部已读')
  await app.type('请输入关键字', '考勤')
  submit()
  await app.press('待阅')
  await app.until(() => !document.querySelector('input')?.value, 'the box to be empty')
  expect(document.querySelector('input')?.value).toBe('')
  expect(words()).toEqual([undefined, '日报'])
  await app.press('取消')
  await app.sees('考勤异常提醒')
  expect(words()).toEqual([undefined, '日报', undefined])
})

test('a search that is given up on another page leaves no message hidden', async () => {
  const app = await openTab()
  await app.press('搜索')
  await app.type('请输入关键字', '日报')
  submit()
  await app.isGone('考勤异常提醒')
  await app.press('待办')
  await app.isGone('全部已读')
  await app.press('取消')
  await app.press('待阅')
  await app.sees('考勤异常提醒')
})

test('a late response for an old keyword does not replace the rows of the new one', async () => {
  const found = (messageTitle: string) => ok({ list: [{ messageId: messageTitle, messageTitle }], total: 1 })
  let answerLate: (() => void) | undefined
  const answers = {
    [listPath]: ({ body }: { body: { keyWord?: string } }) =>
      body.keyWord === '日'
        ? new Promise<ReturnType<typeof ok>>(done => {
            answerLate = () => done(found('旧的'))
          })
        : found(body.keyWord ? `新的${body.keyWord}` : '全部的'),
    'v1/Message/SetReadMessageAll': () => refused,
  }
  const app = await openScreen('MessageCenter', {}, { answers })
  await app.type('请输入关键字', '日')
  await app.type('请输入关键字', '日报')
  await app.sees('新的日报')
  await app.until(() => !!answerLate, 'the old question')
  answerLate?.()
  // A request that is sent after the late response gets its own response after it.
  await app.press('全部已读')
  await app.press('确定')
  await app.sees('服务维护中')
  expect(app.shows('旧的')).toBe(false)
  expect(app.sent(listPath).map(({ keyWord }) => keyWord)).toEqual([undefined, '日', '日报'])
})

test('all messages are marked as read after a confirmation; a failure says so and changes nothing', async () => {
  const answers = [refused, new Error('offline')]
  const app = await openTab({ 'v1/Message/SetReadMessageAll': () => answers.shift() })
  await app.sees('您有一条待审批的申请')
  const before = unreadRows()
  for (const fault of ['服务维护中', '网络异常']) {
    await app.doubleTap('全部已读')
    // The question doesn't cover the title bar, so its button can be pressed again.
    await app.press('全部已读')
    await app.press('确定')
    await app.sees(fault)
    expect(app.shows('确定')).toBe(false)
    expect(unreadRows()).toBe(before)
  }
  await app.press('全部已读')
  await app.press('确定')
  await app.until(() => !unreadRows() && !app.texts().includes('12'), 'everything to be read')
})

test('messages that were read in the centre lose their dots in the tab, and the count of unread ones follows', async () => {
  const app = await openTab()
  await app.sees('12')
  const before = unreadRows()
  app.push('MessageCenter')
  await app.isOn('MessageCenter')
  await app.press('今天的日报还没有填写')
  await app.until(() => unreadRows() === before - 1, 'its dot to go')
  await app.answered()
  await app.press('全部已读')
  await app.press('确定')
  await app.sees('暂无消息')
  await app.back()
  await app.until(() => !app.stack().length, 'the tab')
  await app.until(() => !unreadRows() && !['12', '11'].some(count => app.texts().includes(count)), 'no unread ones')
  expect(app.texts()).toContain('今天的日报还没有填写')
})

test.each([
  ['MessageDetail', { messageId: 'm1' }, 'v1/Message/Message'],
  ['NoticeDetail', { id: 'n1' }, 'v1/Notices/GetNotice'],
] as const)('%s does not stay blank without a word when its record is lost', async (page, params, path) => {
  const app = await openScreen(page, params, { answers: { [path]: () => new Error('offline') } })
  await app.sees('网络异常')
})

test('while notifications are off the message centre leads to their settings', async () => {
  const app = await startApp({ as: 'staff', os: 'ios' })
  app.host.answers.notification = 0
  app.push('MessageCenter')
  await app.press('去开启')
  expect(app.host.calls.at(-1)?.args).toEqual([{ name: 'openNotifiSetting', pageParam: {} }])
  app.host.emit('pushOperationStatus', { status: 1 })
  await app.isGone('去开启')
  app.host.emit('pushOperationStatus', { status: 0 })
  await app.press('关闭提示')
  await app.isGone('去开启')
})
