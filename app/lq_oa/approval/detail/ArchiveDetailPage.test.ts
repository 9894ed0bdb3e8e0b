import { expect, onTestFinished, test, vi } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen, startApp } from '../../../../test/app'
import { held } from '../../../../test/applicationForm'
import { Constants } from '../../core/constants'
import { emit, listen } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { navigate, navigationRef } from '../../core/navigation/navigation'
import { jPushDirect } from '../../core/navigation/redirects'

const { MY_APPLY, WAITING_MY_APPLY, MY_COMPLETED, DELETE } = Constants
const api = (name: string) => `v1/ApprovalApply/${name}`
const form = (...controls: object[]) => JSON.stringify(controls)
const open = (archiveId: string, fromType?: number, start?: Parameters<typeof openScreen>[2]) =>
  openScreen('ArchiveDetailPage', { archiveId, fromType }, start)
const tapNotice = (pageName: string, param = {}) =>
  jPushDirect(JSON.stringify({ redirect: JSON.stringify({ type: 1, pageName, param }) }))
const tapApprovalNotice = (archiveId: string) => tapNotice('ArchiveDetailPage', { archiveId })
const openScreens = () => navigationRef.getRootState()?.routes.length

test('another application replaces the shown one, and an action that was running stays with its own', async () => {
  const app = await open('my-purchase', MY_APPLY)
  await app.sees('林晓岚-办公用品采购')
  await app.press('更多')
  await app.press('撤回')
  navigate('ArchiveDetailPage', { archiveId: 'my-regular', fromType: MY_APPLY })
  await app.sees('林晓岚-转正申请')
  expect(app.shows('林晓岚-办公用品采购')).toBe(false)
  await app.sees('操作成功')
  expect(app.shows('林晓岚-转正申请')).toBe(true)

  await app.press('更多')
  await app.press('归档')
  await app.isGone('审批详情')
  expect(app.sent(api('UpdateApplyStatus'))).toEqual([
    { operationType: 'revocation', id: 'my-purchase', remindWay: '' },
  ])
  expect(app.sent(api('AddApprovalArchive'))).toEqual([{ id: 'my-regular', remark: '' }])
})

test('a refused or lost withdrawal changes nothing; a saved one closes the page and reloads the lists', async () => {
  const troubles = [refuse('流程已锁定'), new Error('offline')]
  const app = await open('my-purchase', MY_APPLY, { answers: { [api('UpdateApplyStatus')]: () => troubles.shift() } })
  await app.sees('林晓岚-办公用品采购')
  const heard: string[] = []
  const events = ['refresh_approval_list', 'refreshDoneToday'] as const
  const listenings = events.map(event => listen(event, () => heard.push(event)))
  await app.press('更多')
  for (const words of ['流程已锁定', '网络异常']) {
    await app.press('撤回')
    await app.sees(words)
  }
  expect(heard).toEqual([])
  await app.press('撤回')
  await app.isGone('审批详情')
  for (const listening of listenings) listening.remove()
  expect(heard).toEqual(events)
})

const demand = form({ controlType: 1 }, { controlType: '60', title: '需求' })
test.each<[what: string, fromType: number | undefined, record: object, entries: string]>([
  ['my running application', MY_APPLY, { status: 0 }, '撤回 删除 抄送 增加备注 复制'],
  ['my demand after all have agreed', MY_APPLY, { status: 1, formsContent: demand }, '抄送 归档 复制 需求进度'],
  ['my refused application', MY_APPLY, { status: 2 }, '抄送 删除 修改 复制'],
  ['one that waits for me', WAITING_MY_APPLY, { status: 0 }, '抄送'],
  ['one that I agreed to', MY_COMPLETED, { status: 1, formsContent: form({ controlType: 1 }) }, '归档'],
  ['one that others still decide on', MY_COMPLETED, { status: 0 }, ''],
  ['one that was opened from no box', undefined, { status: 1, formsContent: demand }, ''],
])('the menu of %s', async (_what, fromType, record, entries) => {
  const app = await open('x', fromType, { answers: { [api('GetApplyInfo')]: () => ok({ realName: '陈', ...record }) } })
  await app.sees('陈-')
  const before = app.texts()
  await app.press('更多')
  await app.sees(entries.split(' ')[0] || '没有内容可操作')
  expect(app.texts().filter(text => !before.includes(text))).toEqual((entries || '没有内容可操作').split(' '))
  // It opens also without entries.
  await app.until(() => !!document.querySelector('[aria-modal]'), 'the menu')
})

test('who taps on while an application loads does not press the button that comes up with it', async () => {
  let answer = (_: undefined) => {}
  const held = new Promise<undefined>(next => {
    answer = next
  })
  const app = await open('leave', WAITING_MY_APPLY, { answers: { [api('GetApplyInfo')]: () => held } })
  // In the past, so that the next test's presses count.
  const now = performance.now() - 1000
  const clock = vi.spyOn(performance, 'now').mockReturnValue(now)
  onTestFinished(() => clock.mockRestore())
  await app.press('加载中')
  answer(undefined)
  await app.press('不同意')
  await app.answered()
  expect(app.stack()).toEqual(['ArchiveDetailPage'])
  clock.mockReturnValue(now + 1000)
  await app.press('不同意')
  await app.isOn('ApprovalProcessingPage')
})

test('an archived application leaves the box from which it was opened', async () => {
  const app = await openScreen('MyApplyPage')
  await app.press('已同意')
  await app.press('请假申请')
  await app.press('更多')
  await app.press('归档')
  await app.isOn('MyApplyPage')
  await app.isGone('请假申请')
})

test('when the reload after a modification is lost, the old application cannot be modified once more', async () => {
  const answers = [ok({ realName: '陈', status: 2 }), new Error('offline')]
  const app = await open('x', MY_APPLY, { answers: { [api('GetApplyInfo')]: () => answers.shift() } })
  await app.sees('陈-')
  emit('approvalChanged', 'x')
  await app.sees('点我重试')
  await app.press('更多')
  await app.sees('没有内容可操作')
})

test('fast presses restore an application once and close no other screen; the recycle bin reloads', async () => {
  const app = await open('my-leave', MY_APPLY)
  await app.sees('林晓岚-请假申请')
  let heard = 0
  const listening = listen('refresh_recycleList_page', () => heard++)
  app.push('ArchiveDetailPage', { archiveId: 'my-rest', fromType: DELETE })
  await app.sees('林晓岚-调休申请')
  await app.press('还原')
  await app.press('还原')
  await app.press('返回')
  await app.sees('操作成功')
  await app.isGone('林晓岚-调休申请')
  listening.remove()
  expect(heard).toBe(1)
  expect(app.sent(api('RestoreApply'))).toEqual([{ id: 'my-rest' }])
  expect(app.shows('林晓岚-请假申请')).toBe(true)
})

test('picked people go to the application whose page opened the picker, once', async () => {
  const app = await open('leave', WAITING_MY_APPLY)
  await app.sees('王雨桐-请假申请')
  app.push('ArchiveDetailPage', { archiveId: 'out', fromType: WAITING_MY_APPLY })
  await app.sees('孙可欣-外出申请')
  await app.press('抄送')
  await app.sees('抄送人')
  app.host.emit('copy_user_page', '[{"id":"u5"}]')
  await app.pause(20)
  expect(app.sent(api('ApplyCopyTo'))).toEqual([{ userIds: ['u4'], id: 'out', remindWay: '' }])

  app.host.answers.selectUser = ''
  await app.press('抄送')
  await app.sees('数据错误')
  expect(app.sent(api('ApplyCopyTo'))).toHaveLength(1)
})

test('a remark that was refused or lost stays as typed; a saved one shows', async () => {
  const troubles = [refuse('流程已锁定'), new Error('offline')]
  const app = await open('my-purchase', MY_APPLY, { answers: { [api('remarkapply')]: () => troubles.shift() } })
  await app.sees('林晓岚-办公用品采购')
  await app.press('更多')
  await app.press('增加备注')
  await app.press('确定')
  await app.sees('请输入你的意见')
  await app.type('请输入你的意见', '请先看第三页')
  for (const words of ['流程已锁定', '网络异常']) {
    await app.press('确定')
    await app.press('取消')
    await app.sees(words)
    expect(app.texts()).toContain('[请输入你的意见: 请先看第三页]')
  }
  await app.press('确定')
  await app.sees('备注：请先看第三页')
  expect(app.sent(api('remarkapply')).at(-1)).toEqual({
    processApplyId: 'my-purchase',
    remark: '请先看第三页',
    fileIds: [],
  })
})

test('when the reload after a saved remark is lost, the page says so instead of showing the application without it', async () => {
  const troubles = [undefined, new Error('offline')]
  const app = await open('my-purchase', MY_APPLY, { answers: { [api('GetApplyInfo')]: () => troubles.shift() } })
  await app.press('更多')
  await app.press('增加备注')
  await app.type('请输入你的意见', '请先看第三页')
  await app.press('确定')
  await app.press('点我重试')
  await app.sees('备注：请先看第三页')
  expect(app.sent(api('remarkapply'))).toHaveLength(1)
})

test('a menu that is open when a reload is lost closes with the application', async () => {
  const late = held<Error | undefined>()
  const responses = [() => undefined, late.respond]
  const app = await open('my-purchase', MY_APPLY, { answers: { [api('GetApplyInfo')]: () => responses.shift()?.() } })
  await app.press('更多')
  await app.press('抄送')
  await app.until(() => late.waiting.length > 0, 'the reload')
  await app.press('更多')
  await app.sees('增加备注')
  late.waiting[0](new Error('offline'))
  await app.sees('点我重试')
  await app.until(() => !document.querySelector('[aria-modal]'), 'the menu to close')
})

test('the approvers to choose from are loaded when the decision opens', async () => {
  const app = await open('leave', WAITING_MY_APPLY)
  await app.press('同意')
  await app.sees('审批处理')
  expect(app.sent(api('GetApprovalHandleList'))).toEqual([{ id: 'leave' }])
})

test.each<[string, object, string[]]>([
  ['a form that is no JSON', { formsContent: '{"half', operating: '{"half' }, ['陈-请假', '李建国']],
  ['a form that is no list', { formsContent: '{"a":1}' }, ['陈-请假', '李建国']],
  [
    'entries that hold something else than expected',
    {
      formsContent: JSON.stringify([
        null,
        { controlType: 1, title: '事由', value: { deep: [1] } },
        { controlType: 14, sort: 1, value: 'text' },
        { controlType: 14, sort: 1, value: { timeList: 5, remark: { a: 1 } } },
        { controlType: 7, title: { a: 1 }, value: '2026-01-01' },
        { controlType: 16, value: '?' },
      ]),
    },
    ['{"deep":[1]}', '2026-01-01', '李建国'],
  ],
  [
    'lists that are none',
    {
      approvaRemarkList: 'x',
      fileRecordList: {},
      approvalStepList: [null, { approvaUserList: 'x', approvalStatus: 9 }],
    },
    ['陈-请假'],
  ],
  [
    'fields without a value',
    {
      stepTitle: null,
      deptName: null,
      systemType: 90,
      appName: null,
      formsContent: '[{"Key":null,"Value":null}]',
      approvaRemarkList: [{ remark: null, createTime: null, fileList: [{ name: null, size: null }] }],
    },
    ['陈-', '备注于', '(0B)'],
  ],
])('%s cost only their own place', async (_what, fields, seen) => {
  const record = {
    id: 'x',
    realName: '陈',
    stepTitle: '请假',
    approvalStepList: [{ approvalStatus: 0, approvaUserList: [{ name: '李建国' }] }],
    ...fields,
  }
  const app = await open('x', MY_COMPLETED, { answers: { [api('GetApplyInfo')]: () => ok(record) } })
  for (const words of seen) await app.sees(words)
  expect(app.shows('数据异常')).toBe(false)
  expect(app.texts().join()).not.toMatch(/null|undefined/)
})

test('in a countersigned step each approver has a decision and files; any other step has one decision', async () => {
  const [name, time, explain] = ['李建国', '2026-12-03 09:05:00', '数量请再核对']
  const file = (fileName: string, userId: number | string) => ({ fileName, filePath: 'a.pdf', size: 2, userId })
  const step = { reviseTime: '2026-12-04 10:00:00', explain: '整步说明' }
  const approvalStepList = [
    {
      ...step,
      stepType: { value: 1 },
      approvalStatus: 0,
      approvaUserList: [
        { name, userId: 7, approvalStatus: { value: 1 }, approvalTime: time, explain },
        { name: '吴承宇', userId: 8, approvalStatus: { value: 3 }, approvalTime: time },
      ],
      fileRecordList: [file('别人的.pdf', 9), file('清单.pdf', '7')],
    },
    {
      ...step,
      stepType: { value: 2 },
      approvalStatus: 3,
      approvaUserList: [{ name }, { name: '王雨桐' }],
      explain: '',
    },
  ]
  const app = await open('x', MY_COMPLETED, { answers: { [api('GetApplyInfo')]: () => ok({ approvalStepList }) } })
  await app.sees('会签(2人)')
  await app.press('审批流程')
  await app.isGone('申请时间')
  const texts = app.texts()
  expect(texts.slice(texts.indexOf('会签(2人)'))).toEqual([
    ...['会签(2人)', name, '12月03日09:05', '同意', '意见说明：', explain, '...', '更多'],
    ...['附件：', '清单.pdf (1.95KB)', '查看', '吴承宇', '待审批', `${name}>>王雨桐`, '待审批'],
  ])
  await app.press('更多#2')
  await app.until(() => !app.texts().includes('更多'), 'the whole text')
  await app.press('查看')
  await app.sees('查看预览')
})

test('closing a file leads back to its application, also when another one is open below', async () => {
  const app = await open('purchase', WAITING_MY_APPLY)
  await app.press('查看')
  await app.sees('预览')
  app.push('ArchiveDetailPage', { archiveId: 'my-purchase', fromType: MY_APPLY })
  await app.sees('林晓岚-办公用品采购')
  await app.press('查看')
  await app.sees('预览')
  await app.press('返回')
  await app.sees('办公用品采购')
  expect(app.shows('林晓岚-办公用品采购')).toBe(true)
})

test('an application from another system of the company shows its rows, and its files as images', async () => {
  const app = await open('my-clue', MY_APPLY)
  await app.sees('华南精密仪器有限公司')
  await app.press('查看')
  await app.sees('预览')
})

test('texts of outside applications run no script; web addresses in them show as images', async () => {
  const rows = [
    { Key: '说明', Value: '**重要** <img src=x onerror=alert(1)> [点这里](javascript:alert(1))' },
    { Key: '照片', Value: '前 https://a.example/1.png 中 http://b.example/2.png 后' },
    { Key: '备注' },
  ]
  const record = { systemType: 90, appName: '采购', appEnterpriseName: '蓝图', formsContent: JSON.stringify(rows) }
  const app = await open('x', MY_COMPLETED, { answers: { [api('GetApplyInfo')]: () => ok(record) } })
  await app.sees('采购-蓝图')
  await app.sees('<img src=x onerror=alert(1)>')
  expect(document.querySelector('[onerror],[href^="javascript"]')).toBeNull()
  expect(app.shows('图片2')).toBe(true)
  expect(app.shows('前 ')).toBe(false)
  await app.press('图片2')
  await app.sees('预览')
})

test('a failed load can be repeated, and nothing shows of an application that no longer exists', async () => {
  const answers = [new Error('offline'), undefined, ok('null')]
  const app = await open('my-leave', MY_APPLY, { answers: { [api('GetApplyInfo')]: () => answers.shift() } })
  await app.press('点我重试')
  await app.sees('林晓岚-请假申请')
  navigate('ArchiveDetailPage', { archiveId: 'my-leave', fromType: MY_APPLY })
  await app.sees('当前数据为空哦')
  expect(app.shows('林晓岚-请假申请')).toBe(false)
})

test('the application that the host asks for at the start opens over the home; the arrow goes back to the host', async () => {
  const app = await startApp({ as: 'staff', props: { approvalId: 'leave' } })
  await app.sees('王雨桐-请假申请')
  expect(app.sent(api('GetApplyInfo'))).toEqual([{ id: 'leave' }])
  await app.press('返回')
  expect(app.host.calls.some(({ name }) => name === 'exitApp')).toBe(true)
})

test('only the application with which the host started the app counts as waiting for the user', async () => {
  const app = await startApp({ as: 'staff', props: { approvalId: 'my-purchase' } })
  await app.sees('林晓岚-办公用品采购')
  await app.press('更多')
  await app.sees('抄送')
  navigationRef.goBack()
  await app.isGone('审批详情')
  await app.until(() => GlobalCache.currentRoutes.length === 1, 'the home')
  app.push('MessageCenter')
  await app.sees('消息中心')
  app.push('ArchiveDetailPage', { archiveId: 'my-regular' })
  await app.sees('林晓岚-转正申请')
  await app.press('更多')
  await app.sees('没有内容可操作')
})

test('the arrow still goes back to the host after a notice of the same application', async () => {
  const app = await startApp({ as: 'staff', props: { approvalId: 'leave' } })
  await app.sees('王雨桐-请假申请')
  tapApprovalNotice('leave')
  await app.until(() => app.sent(api('GetApplyInfo')).length === 2, 'the news')
  await app.press('返回')
  expect(app.host.calls.some(({ name }) => name === 'exitApp')).toBe(true)
})

test.each([
  ['decision', 'leave', ['同意'], 'v1/approvalapply/approvaldispose', { id: 'leave', explain: '只准三天' }],
  [
    'remark',
    'my-purchase',
    ['更多', '增加备注'],
    api('remarkapply'),
    { processApplyId: 'my-purchase', remark: '只准三天' },
  ],
])('a half-typed %s waits below what a notice opens', async (_what, id, presses, path, body) => {
  const app = await open(id, MY_APPLY, { props: { approvalId: id } })
  await app.sees('审批中')
  for (const words of presses) await app.press(words)
  await app.type('请输入你的意见', '只准三天')
  tapApprovalNotice('out')
  await app.sees('孙可欣-外出申请')
  await app.press('返回')
  expect(app.host.calls.some(({ name }) => name === 'exitApp')).toBe(false)
  await app.sees('只准三天')
  await app.press('确定')
  await app.sees('操作成功')
  expect(app.sent(path)).toMatchObject([body])
})

test.each([
  ['WaitingMeApprovalPage', '人事-外出申请', '孙可欣-外出申请'],
  ['ArchivePage', '类型：考勤', '林晓岚-补卡申请'],
])('a half-typed decision waits below a row of the %s that a notice opened', async (box, row, title) => {
  const app = await open('leave', WAITING_MY_APPLY)
  await app.press('同意')
  await app.type('请输入你的意见', '只准三天')
  tapNotice(box)
  await app.press(row)
  await app.sees(title)
  await app.press('返回')
  await app.press('返回')
  await app.sees('只准三天')
})

test('a decision without input is replaced by what a notice opens', async () => {
  const app = await open('leave', WAITING_MY_APPLY)
  await app.press('同意')
  await app.sees('审批处理')
  tapApprovalNotice('out')
  await app.sees('孙可欣-外出申请')
  expect(openScreens()).toBe(2)
})
