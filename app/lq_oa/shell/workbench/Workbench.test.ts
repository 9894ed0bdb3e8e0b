import { StackActions } from '@react-navigation/native'
import { expect, test } from 'vitest'
import { say } from '../../../../test/aiConversation'
import { openScreen, startApp } from '../../../../test/app'
import { navigationRef } from '../../core/navigation/navigation'
import { loginPagae } from '../../core/session/login'

const ok = (data: unknown) => ({ status: 1, message: '', data })
const opened = () => {
  const { name, params } = (navigationRef.getCurrentRoute() ?? {}) as { name?: string; params?: object }
  return [name, params]
}
const attendance = { moduleName: '考勤打卡', powerName: 'OA-Attendance', url: 'PunchAttendancePage' }

const [host, app, hostText] = [{ value: 0 }, { value: 1 }, { value: '0' }]
/** Functions, and what a tap on each opens: a screen with its params, or a page of the host. */
const taps: [name: string, item: object, target: string, given?: unknown][] = [
  [
    '申请',
    { powerName: 'X', url: 'MyApplyPage', pageTypeName: app },
    'MyApplyPage',
    { isFormRn: 1, moduleName: '申请' },
  ],
  ['联系人', { powerName: 'OA-Contacts', url: 'MyApplyPage', pageTypeName: host }, 'AddressBookPage', {}],
  ['客户', { powerName: 'OA-ClientManage', pageTypeName: hostText }, 'CustomerManagementMainPage', {}],
  ['联系人二', { powerName: 'OA-Contacts', url: 'MyApplyPage', pageTypeName: app }, 'MyApplyPage', expect.anything()],
  ['日报', { powerName: 'WR-Day', url: 'MyApplyPage', pageTypeName: hostText }, 'workOperation', ['WR-Day', 0]],
  ['打卡', { ...attendance, pageTypeName: host }, 'workOperation', ['OA-Attendance', 0]],
  ['无处', { powerName: 'X', url: 'NoSuchPage', pageTypeName: app }, 'WorkItemList', {}],
]

test('a tap on a function opens its screen, or the page of the host', async () => {
  const children = taps.map(([moduleName, item], id) => ({ id, ...item, moduleName }))
  // Invalid groups are skipped.
  const tree = [{ moduleName: '办公', children: [null, ...children] }, null, { moduleName: '空的', children: 'x' }]
  const app = await openScreen('WorkItemList', {}, { answers: { 'User/GetCurrentUserModuleTreeV2': () => ok(tree) } })
  await app.sees('空的')
  // Only the app's own attendance screen needs the position.
  app.host.answers['permission:location'] = false
  for (const [name, , target, given] of taps) {
    await app.press(name)
    const call = app.host.calls.findLast(one => one.name === 'workOperation')
    expect(target === 'workOperation' ? [call?.name, call?.args] : opened(), name).toEqual([target, given])
    if (opened()[0] !== 'WorkItemList') navigationRef.goBack()
  }
})

test('attendance without the position explains itself and leads to the settings of the phone', async () => {
  const tree = [{ moduleName: '办公', children: [{ id: '1', ...attendance, pageTypeName: { value: 1 } }] }]
  const app = await openScreen('WorkItemList', {}, { answers: { 'User/GetCurrentUserModuleTreeV2': () => ok(tree) } })
  app.host.answers['permission:location'] = false
  await app.press('考勤打卡')
  await app.press('去授权')
  await app.sees('定位权限不可用,请检查')
  await app.press('确定')
  expect(app.host.calls.at(-1)?.name).toBe('directSystemSetting')
  expect(opened()[0]).toBe('WorkItemList')

  app.host.answers['permission:location'] = true
  await app.press('考勤打卡')
  await app.until(() => opened()[0] === 'PunchAttendancePage', 'the punch page')
})

test('a company that grants no functions, and one whose list fails to load', async () => {
  let answer: object | Error = new Error('offline')
  const app = await openScreen(
    'WorkItemList',
    {},
    { answers: { 'User/GetCurrentUserModuleTreeV2': () => answer as never } },
  )
  await app.sees('网络或服务器异常，请稍后重试~')
  answer = ok([])
  await app.press('点我重试')
  await app.sees('当前数据为空哦')
  expect(app.host.calls.some(({ name }) => name === 'permissionData')).toBe(false)
})

const sections = ['放假通知', '待办事项', '常用功能', '填写日报']
const layout = (record: unknown) => JSON.stringify(record)

test.each<[string, string | null, string[]]>([
  ['no record', null, sections],
  ['a record that is cut off', '{"themeContainer":[{"key":"qui', sections],
  ['a record of nonsense', layout({ themeContainer: 'x', quickActions: 3, commonFunctionsView: {} }), sections],
  [
    'an empty record',
    layout({ themeColor: '', themeContainer: '', commonFunctionsView: '', quickActions: '' }),
    sections,
  ],
  [
    'sections left out, moved and unknown',
    layout({ themeContainer: [{ key: 'quickActions' }, null, { key: 'constructor' }, { key: 'noticeView' }] }),
    ['填写日报', '放假通知'],
  ],
  [
    'a single quick action',
    layout({ quickActions: [{ name: '提需求', url: 'AddNewDemandPage', pageTypeName: { value: 1 } }] }),
    ['放假通知', '待办事项', '常用功能', '提需求'],
  ],
])('the workbench with %s', async (_what, dictValue, expected) => {
  const app = await startApp({
    as: 'staff',
    answers: {
      'v1/utils/GetCommonDictCode': () => ok(dictValue && { dictValue }),
      'v1/Notices/GetNoticeList': () => ok({ list: [{ noticeTitle: '放假通知' }] }),
    },
  })
  await app.sees('放假通知')
  await app.answered()
  const known = [...sections, '提需求']
  expect(app.texts().filter(text => known.includes(text))).toEqual(expected)
})

test('every part of the workbench leads to its screen, once', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('需求池')
  for (const [name, screen] of [
    ['吴承宇任研发部技术总监', 'NoticePage'],
    ['待我审批', 'WaitingMeApprovalPage'],
    ['我的申请', 'MyApplyPage'],
    ['抄送我的', 'CopyForMePage'],
    ['考勤异常', 'AttendanceStatisticsPage'],
    ['我的问卷', 'QuestionSurveyPage'],
    ['我的培训', 'TrainingNoticePage'],
    ['发起审批', 'NewApprovalListPage'],
  ]) {
    await app.doubleTap(name)
    expect(opened(), name).toEqual([screen, {}])
    navigationRef.goBack()
    expect(opened()[0]).toBe('工作台')
  }
  await app.press('填写日报')
  expect(app.host.calls.at(-1)).toEqual({ name: 'workOperation', args: ['WR-Day', 0] })
  await app.press('更多')
  await app.sees('更多功能')
})

test('without a notice and without chosen functions their sections stay empty', async () => {
  const app = await startApp({
    as: 'staff',
    answers: { 'v1/utils/GetCommonDictCode': () => ok(null), 'v1/Notices/GetNoticeList': () => ok({ list: [] }) },
  })
  await app.until(() => app.sent('v1/Notices/GetNoticeList').length > 0, 'the load')
  await app.answered()
  const words = app.texts().filter(text => !/^\d+$/.test(text))
  expect(words[words.indexOf('岚雀科技有限公司') + 1]).toBe('待办事项')
  expect(words.slice(words.indexOf('常用功能')).slice(0, 3)).toEqual(['常用功能', '更多', '填写日报'])
})

const [pinned, plain, later] = [
  { noticeTitle: '置顶', isTop: true },
  { noticeTitle: '普通', isTop: false },
  { noticeTitle: '更早', isTop: false },
]

test('the notice card shows the newest notice that is not pinned, and keeps it when there is none left', async () => {
  let answer: object = ok({ list: [pinned] })
  const app = await startApp({ as: 'staff', answers: { 'v1/Notices/GetNoticeList': () => answer as never } })
  await app.sees('置顶')
  answer = ok({ list: [pinned, plain, later] })
  app.host.emit('refresh_woekbenche_Home', {})
  await app.sees('普通')
  for (answer of [ok({ list: [] }), { status: 0, message: '读取失败', data: null }]) {
    app.host.emit('refresh_woekbenche_Home', {})
    await app.answered()
    expect(app.shows('普通')).toBe(true)
    expect(app.shows('读取失败')).toBe(false)
  }
})

test('a workbench without a network says so, and a press loads everything again', async () => {
  let isDown = true
  const lost = () => (isDown ? new Error('offline') : undefined)
  const paths = [
    'v1/user/info',
    'v1/Notices/GetNoticeList',
    'v1/utils/GetCommonDictCode',
    'v1/Attendance/donetoday',
    'User/GetCurrentUserModuleTreeV2',
    'v1/Leaves/ListByCurrentUser',
  ]
  const app = await startApp({ as: 'staff', answers: Object.fromEntries(paths.map(path => [path, lost])) })
  await app.sees('网络或服务器异常，请稍后重试~')
  await app.answered()
  isDown = false
  const before = app.calls.length
  await app.press('点我重试')
  await app.sees('岚雀科技有限公司')
  await app.sees('需求池')
  expect(app.calls.slice(before).map(({ path }) => path)).toEqual(expect.arrayContaining(paths))
})

test('the workbench reloads only its counts when a task was done', async () => {
  let waiting = 731
  const app = await startApp({
    as: 'staff',
    answers: {
      'v1/Attendance/donetoday': () => ok({ dwApprovalNumber: waiting }),
      'v1/attendance/donetodaytenant': () =>
        ok([
          { tenantId: 't1', today: { dwApprovalNumber: 60 } },
          { tenantId: 't2', today: { dwApprovalNumber: 40 } },
          { tenantId: 't3' },
        ]),
    },
  })
  await app.sees('99+')
  await app.sees('731')
  const before = app.calls.length
  waiting = 730
  app.host.emit('refreshDoneToday', '')
  await app.sees('730')
  await app.answered()
  expect(app.calls.slice(before).map(({ path }) => path)).toEqual([
    'v1/Attendance/donetoday',
    'v1/attendance/donetodaytenant',
  ])
})

test('a signing and a leave filed by the task assistant count as applications of mine at once', async () => {
  const app = await startApp({ as: 'staff' })
  const mine = () => Number(app.texts()[app.texts().indexOf('我的申请') + 1])
  await app.until(() => mine() > 0, 'the counts')
  const before = mine()
  app.push('ProjectDetailPage', { id: 'project1' })
  await app.press('签约')
  await app.press('提交')
  await app.sees('查看审批')
  await app.press('返回')
  await app.until(() => mine() === before + 1, 'the signing to count')

  app.push('MessageListContainPage', { aiType: 'aiTask' })
  await app.press('帮我请明天上午的病假')
  await app.sees('请告诉我请假缘由')
  await say(app, '发烧')
  await app.sees('3.0小时')
  await app.press('提交')
  await app.sees('进入详情')
  await app.press('返回')
  await app.until(() => mine() === before + 2, 'the leave to count')
})

const notice = (archiveId: string) => JSON.stringify({ type: 1, pageName: 'ArchiveDetailPage', param: { archiveId } })

test('a push notice opens what it is about while somebody is signed in, and nothing afterwards', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('待办事项')
  app.host.emit('pushOperation', JSON.stringify({ redirect: notice('A1') }))
  await app.until(() => opened()[0] === 'ArchiveDetailPage', 'the approval')
  expect(opened()[1]).toMatchObject({ archiveId: 'A1', isFormRn: 1 })
  // A link from the browser that the host still stores.
  app.host.answers.h5Params = JSON.stringify({ h5_pageName: 'ArchiveDetailPage', h5_approveId: '88' })
  loginPagae()
  await app.sees('登录')
  app.host.emit('pushOperation', JSON.stringify({ redirect: notice('A2') }))
  await app.pause(600)
  expect(opened()[0]).toBe('LoginPage')
})

test('a web link opens the approvals that it names, at most ten, on iOS', async () => {
  const many = Array.from({ length: 300 }, (_, i) => `${i}`)
  const app = await startApp({ as: 'staff', os: 'ios' })
  await app.sees('待办事项')
  for (const [link, ids] of [
    ['openroom?room=1&approveId=88&x=2', ['88']],
    ['openroom?room=1&approveId=88&approveId=89&approveId=88', ['88', '89']],
    [`openroom?room=1${many.map(id => `&approveId=${id}`).join('')}`, many.slice(0, 10)],
    ['approval?id=77&x=1', ['77']],
    ['approval?x=1', []],
    ['approval', []],
  ] as const) {
    app.host.emit('pushH5Operation', { urlPath: `https://oa.lanque.example/${link}` })
    const approvals = navigationRef.getRootState()?.routes.slice(1)
    expect(approvals, link).toMatchObject(
      ids.map(archiveId => ({ name: 'ArchiveDetailPage', params: { archiveId, fromType: 2 } })),
    )
    if (ids.length) navigationRef.dispatch(StackActions.popToTop())
  }
})

test('the notice that started the app opens once, not again under the next company', async () => {
  const app = await startApp({ as: 'staff', os: 'ios', props: { messageJson: notice('A1') } })
  await app.until(() => opened()[0] === 'ArchiveDetailPage', 'the approval')
  navigationRef.goBack()
  await app.sees('需求池')
  await app.press('岚雀科技有限公司')
  await app.press('青禾机械制造厂')
  await app.sees('已切换到【青禾机械制造厂】')
  // A workbench opens a pending notice just before it loads.
  await app.until(() => app.sent('v1/Attendance/donetoday').length === 2, 'the new workbench to load')
  expect(opened()[0]).not.toBe('ArchiveDetailPage')
})

test('a switch of company signs the user in there and reloads the home', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('需求池')
  await app.press('岚雀科技有限公司')
  await app.press('青禾机械制造厂')
  await app.sees('已切换到【青禾机械制造厂】')
  // The new home shows its own name before the user has been reloaded.
  await app.until(() => app.texts().includes('待办事项') && !app.shows('岚雀科技有限公司'), 'the new home')
  expect(app.texts()).toContain('青禾机械制造厂')
  expect(app.sent('v1/user/SwitchTenantLogin')).toEqual([{ TenantId: 't2' }])
  expect(app.host.calls.find(({ name }) => name === 'changeTenant')?.args[1]).toBe('t2')
  await app.until(() => app.sent('v1/Attendance/donetoday').length === 2, 'the new workbench to load')
  const { authorization } = app.calls.filter(({ path }) => path === 'v1/Attendance/donetoday').at(-1)?.headers ?? {}
  expect(app.office.company.signedIn(authorization)?.tenantIds[0]).toBe('t2')
})

test('a screen that was opened during a switch of company closes with the previous company', async () => {
  let answered = () => {}
  const late = new Promise<void>(next => {
    answered = next
  })
  const app = await startApp({
    as: 'staff',
    answers: {
      'v1/user/SwitchTenantLogin': ({ headers }) =>
        late.then(() => ok({ token: headers.authorization, organizationType: 2, id: 'u1' })),
    },
  })
  await app.press('岚雀科技有限公司')
  await app.press('青禾机械制造厂')
  await app.until(() => app.sent('v1/user/SwitchTenantLogin').length > 0, 'the switch')
  await app.press('待我审批')
  await app.until(() => opened()[0] === 'WaitingMeApprovalPage', 'the approvals')
  answered()
  await app.sees('已切换到【青禾机械制造厂】')
  expect(navigationRef.getRootState()?.routes).toHaveLength(1)
})

test.each<[string, () => { status: number; message: string; data: null } | Error]>([
  ['您不在该企业中', () => ({ status: 0, message: '您不在该企业中', data: null })],
  ['网络异常', () => new Error('offline')],
  // A refusal without a message.
  ['网络异常', () => ({ status: 0, message: '', data: null })],
])('a company that can not be entered says "%s" and the user stays', async (message, answer) => {
  const app = await startApp({ as: 'staff', answers: { 'v1/user/SwitchTenantLogin': answer } })
  await app.press('岚雀科技有限公司')
  await app.press('青禾机械制造厂')
  await app.sees(message)
  await app.isGone('青禾机械制造厂')
  expect(app.shows('岚雀科技有限公司')).toBe(true)
  expect(app.host.calls.some(({ name }) => name === 'changeTenant')).toBe(false)
})

test('the list of companies marks the current one; if it fails to load, the workbench offers a retry', async () => {
  let refused = false
  const tenants = ['t9', 't1', 't2'].map(tenantId => ({ tenantId, tenantName: `公司${tenantId}` }))
  const app = await startApp({
    as: 'staff',
    answers: {
      'v1/user/GetUserTenant': () => (refused ? { status: 0, message: '读取失败', data: null } : ok(tenants)),
      'v1/attendance/donetodaytenant': () => ok([{ tenantId: 't2', today: { dwApprovalNumber: 150 } }]),
    },
  })
  await app.sees('99+')
  await app.press('岚雀科技有限公司')
  await app.sees('公司t2')
  const rows = [...document.querySelectorAll('[aria-selected]')].filter(row => row.textContent?.startsWith('公司'))
  expect(rows.map(row => [row.textContent, row.getAttribute('aria-selected')])).toEqual([
    ['公司t9', 'false'],
    ['公司t1', 'true'],
    ['公司t299+', 'false'],
  ])
  // A tap on the name closes the sheet again, also the second one of a double tap.
  await app.secondTap('岚雀科技有限公司')
  await app.isGone('公司t2')
  refused = true
  await app.press('岚雀科技有限公司')
  await app.sees('读取失败')
  await app.sees('点我重试')
})
