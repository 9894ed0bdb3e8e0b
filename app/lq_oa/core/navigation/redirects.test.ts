import { expect, test, vi } from 'vitest'
import { openScreen } from '../../../../test/app'
import { navigationRef } from './navigation'
import * as redirects from './redirects'

type Os = 'android' | 'ios'

const notice = (os: Os, target: object) =>
  os === 'ios' ? { messageJson: JSON.stringify(target) } : JSON.stringify({ redirect: JSON.stringify(target) })
const opened = () => {
  const { name, params } = (navigationRef.getCurrentRoute() ?? {}) as { name?: string; params?: object }
  return { name, params }
}
const approval = { type: 1, pageName: 'ArchiveDetailPage', param: { archiveId: 'A1' }, messageId: 'M1' }

test.each<Os>(['android', 'ios'])('a tapped notice opens its page and is marked as read (%s)', async os => {
  const app = await openScreen('AboutMePage', {}, { os })
  const read = () => app.sent('v1/Message/SetReadMessage')
  const before = opened()
  for (const nowhere of [undefined, 'no JSON', notice(os, { type: 1, pageName: 'NoSuchPage', param: {} })])
    redirects.jPushDirect(nowhere as string)
  expect(opened()).toEqual(before)
  expect(read()).toEqual([])

  redirects.jPushDirect(notice(os, approval))
  await app.until(() => opened().name === approval.pageName, 'the approval')
  expect(opened().params).toMatchObject({ archiveId: 'A1', isFormRn: 1 })
  expect(read()).toEqual([['M1']])

  redirects.jPushDirect(notice(os, { type: '0', funcNO: 'WR-Day', messageId: 'M2' }))
  expect(app.host.calls.at(-1)).toEqual(
    os === 'ios'
      ? { name: 'goToPage', args: [{ name: 'workOperation', title: 'WR-Day', type: undefined }] }
      : { name: 'workOperation', args: ['WR-Day', 0] },
  )
  expect(read()).toEqual([['M1'], ['M2']])
})

test('a form opened from a list to which a notice led leaves the half-typed one below alone', async () => {
  const app = await openScreen('AddNewDemandPage', { id: '' })
  await app.type('请输入', '导出月报')
  redirects.jPushDirect(notice('android', { type: 1, pageName: 'ProjectManagementMainListPage' }) as string)
  await app.isOn('ProjectManagementMainListPage')
  await app.press('新增需求')
  await app.isOn('AddNewDemandPage')
  await app.press('返回')
  await app.press('返回')
  await app.sees('导出月报')
})

test('a notice that starts the app opens its screen on iOS, a link of the browser on Android', async () => {
  for (const os of ['android', 'ios'] as const) {
    const app = await openScreen('AboutMePage', {}, { os })
    const link = JSON.stringify({ h5_pageName: 'ArchiveDetailPage', h5_approveId: '88' })
    app.host.answers.h5Params = link
    redirects.jPushIosDirect(JSON.stringify(approval))
    redirects.h5Direct()
    await app.until(() => opened().name === 'ArchiveDetailPage', 'the approval')
    // iOS must not follow the link when its half second is over; timers end in the order of their times.
    await app.pause(501)
    expect(opened()).toMatchObject({
      name: 'ArchiveDetailPage',
      params: os === 'ios' ? { archiveId: 'A1' } : { archiveId: '88', fromType: 2 },
    })
  }
})

test('lists and counts of messages reload once one is marked as read, not when that failed', async () => {
  const { listen } = await import('../events')
  let isOffline = true
  const app = await openScreen(
    'AboutMePage',
    {},
    {
      answers: {
        'v1/Message/SetReadMessage': () => (isOffline ? new Error('offline') : { status: 5, message: '', data: null }),
      },
    },
  )
  const heard: string[] = []
  const events = ['refresh_messageCount', 'refresh_message_list'] as const
  const subscriptions = events.map(name => listen(name, () => heard.push(name)))
  redirects.setReadMessage('M1')
  const isWritten = () => vi.mocked(console.log).mock.calls.some(([line]) => String(line).startsWith('setReadMessage'))
  await app.until(isWritten, 'the failure')
  expect(heard).toEqual([])
  isOffline = false
  redirects.setReadMessage('M1')
  await app.until(() => heard.length > 0, 'the news')
  expect(heard).toEqual(events)
  for (const subscription of subscriptions) subscription.remove()
})
