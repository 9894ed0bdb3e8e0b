/*
 * Plays an approver's decision through the real screen and checks the request that is sent, or
 * that none is. `decide` opens the decision page alone with usual answers that a test can replace;
 * the last tests start from the list or the application instead, to see how the pages below react.
 * Answers that must differ from call to call are queues emptied with `shift`, so the length left
 * over tells how many requests have been made. The bodies `agreed`, `refused` and `ended` are the
 * basis of the expected requests.
 */
import { expect, test } from 'vitest'
import { type Answer, ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'
import { Constants } from '../../core/constants'
import { listen } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import type { RouteParams } from '../../core/navigation/routes'

type Params = RouteParams['ApprovalProcessingPage']

const dispose = 'v1/approvalapply/approvaldispose'
const handleList = 'v1/ApprovalApply/GetApprovalHandleList'

/**
 * `groupName` is empty unless given, and the request carries the group of the person it names.
 */
const person = (id: string, groupName = '') => ({ id, realName: `${id}姓名`, groupName })
/**
 * The order matters: agreeing names the last of `agreeList`, next3, and refusing the first of
 * `returnList`, back1. The others are there to catch a wrong pick.
 */
const lists = {
  agreeList: [person('next1'), person('next2'), person('next3', '财务')],
  returnList: [person('back1', '初审'), person('back2')],
}
const nobody = { agreeList: [], returnList: [] }
/**
 * Takes unknown kinds so that a test can pass '43' as a string as well as the number 43.
 */
const form = (...kinds: unknown[]) => JSON.stringify(kinds.map(controlType => ({ controlType })))
/**
 * Has no `driverId`: this driver was not chosen from the staff, and the data must be sent back
 * unchanged.
 */
const outsider = { plateNumber: '粤A1', carId: 'c1', driverMobile: '139', driverName: '老陈' }

/** Opens the decision on application "a7". */
async function decide(
  { dataDic, ...params }: Partial<Params> = {},
  answers: Record<string, () => Answer | Error | undefined> = {},
) {
  // Merged before `answers`, so a test overrides only the request it is about.
  const usual = { [dispose]: () => ok(null, '审批完成'), [handleList]: () => ok(lists) }
  const app = await openScreen(
    'ApprovalProcessingPage',
    {
      id: 'a7',
      isConfirm: true,
      isFixation: true,
      data: lists,
      dataDic: { applyUserId: 'u9', formsContent: form(1), ...dataDic },
      ...params,
    },
    { answers: { ...usual, ...answers } },
  )
  await app.sees('审批处理')
  return app
}

/**
 * When agreeing, `rollBackUser` is the applicant from `dataDic`, while the group belongs to next3.
 */
const agreed = {
  operationType: 1,
  id: 'a7',
  nextApprovalUser: 'next3',
  rollBackUser: 'u9',
  groupName: '财务',
  explain: '',
  remindWay: '',
}
const refused = { operationType: 2, id: 'a7', rollBackUser: 'back1', groupName: '初审', explain: '', remindWay: '' }
/**
 * An empty `nextApprovalUser` is what ends the flow.
 */
const ended = { ...agreed, nextApprovalUser: '', groupName: '' }
/**
 * The Swedish locale writes a date as year-month-day with leading zeros, the format in which
 * `planTime` is sent.
 */
const today = new Date().toLocaleDateString('sv')

// Each row gives the parameters that differ from the usual ones, the presses before sending and
// the one body expected. Where a form holds several kinds that need input, the first decides:
// kinds 1, 43, 60 ask for a car, and 60, 43 for people and a day. Choosing another driver drops
// the old `driverMobile`, so that a number never stays with the wrong person.
test.each<[string, Partial<Params>, presses: string[], body: object]>([
  ['the last approver whom the flow names comes next', {}, [], agreed],
  ['a flow that names nobody else ends', { data: nobody }, [], ended],
  ['a refusal goes to the first who can have it back', { isConfirm: false }, [], refused],
  [
    'a refusal that nobody gets back',
    { isConfirm: false, data: nobody },
    [],
    { ...refused, rollBackUser: '', groupName: '' },
  ],
  [
    'a free flow takes whom the approver picks',
    { isFixation: false },
    ['审批人'],
    { ...ended, nextApprovalUser: 'u4' },
  ],
  ['a free flow ends only when the approver says so', { isFixation: false }, ['确定', '完成'], ended],
  ['a refusal does not go to the approver who was picked', { isFixation: false }, ['审批人', '不同意'], refused],
  [
    'who was picked is gone after a change of mind',
    { isFixation: false },
    ['审批人', '不同意', '同意', '确定', '完成'],
    ended,
  ],
  ['a change of mind names the next approver again', {}, ['不同意', '同意'], agreed],
  [
    'a car brings its driver',
    { dataDic: { formsContent: form(1, 43, 60) } },
    ['选择车辆:', '浙A·K7718'],
    {
      ...agreed,
      operating:
        '{"plateNumber":"浙A·K7718","carId":"car2","driverId":"u5","driverMobile":"13900000011","driverName":"王雨桐"}',
    },
  ],
  [
    'a car keeps a driver from outside',
    { dataDic: { formsContent: form(43), operating: JSON.stringify(outsider) } },
    [],
    { ...agreed, operating: JSON.stringify(outsider) },
  ],
  [
    'another driver than the one who was chosen before',
    { dataDic: { formsContent: form('43'), operating: JSON.stringify({ ...outsider, driverId: 'd1' }) } },
    ['选择司机'],
    { ...agreed, operating: '{"plateNumber":"粤A1","carId":"c1","driverId":"u4","driverName":"陈思远"}' },
  ],
  [
    'a demand gets its people and its day',
    { dataDic: { formsContent: form(60, 43) } },
    ['指派给:', '计划完成时间:', '确定#2'],
    { ...agreed, operating: `{"userIdList":["u4"],"planTime":"${today}","demandUserList":[{"title":"陈思远"}]}` },
  ],
  ['a refusal asks for no car', { isConfirm: false, dataDic: { formsContent: form(43) } }, [], refused],
  ['an unreadable form can be refused', { isConfirm: false, dataDic: { formsContent: '[{"cont' } }, [], refused],
  ['a form of another kind asks for nothing', { dataDic: { formsContent: '{"a":1}' } }, [], agreed],
])('%s', async (_what, params, presses, body) => {
  const app = await decide(params)
  for (const words of presses) await app.press(words)
  // Rows with 完成 have already pressed 确定 and confirmed the question, so a further press would be
  // one too many.
  if (!presses.includes('完成')) await app.press('确定')
  await app.sees('审批完成')
  // Comparing the whole list also proves that the decision was sent just once.
  expect(app.sent(dispose)).toEqual([body])
})

// A step with a plus sign is pressed; any other is the message that 确定 must bring up. For a car,
// the driver is asked for first, and only once there is one does the message about the vehicle
// appear.
test.each<[string, Partial<Params>, steps: string[]]>([
  ['an unreadable form', { dataDic: { formsContent: '[{"cont' } }, ['数据异常']],
  ['an application without an id', { id: '' }, ['数据异常']],
  ['a car that nobody chose', { dataDic: { formsContent: form(43) } }, ['请选择司机', '+选择司机', '请选择车辆']],
  ['a demand for nobody', { dataDic: { formsContent: form(60) } }, ['请选择指派人', '+指派给:', '请选择结束时间']],
])('%s keeps an agreement from being sent', async (_what, params, steps) => {
  const app = await decide(params)
  for (const step of steps) {
    if (step.startsWith('+')) await app.press(step.slice(1))
    else {
      await app.press('确定')
      await app.sees(step)
    }
  }
  expect(app.sent(dispose)).toEqual([])
})

test('cars are requested each time the approver switches to agreeing; without any their row says so', async () => {
  const cars = 'v1/Car/AllCarList'
  const app = await decide(
    { isConfirm: false, dataDic: { formsContent: form(43) } },
    { [cars]: () => refuse('没有用车权限') },
  )
  // The page opens on a refusal, which needs no car, so nothing may have been requested yet.
  expect(app.sent(cars)).toEqual([])
  await app.press('同意')
  await app.sees('没有用车权限')
  // Typing renders the page again; the count below must stay at one request all the same.
  await app.type('请输入你的意见', '好')
  await app.sees('好')
  expect(app.sent(cars)).toEqual([{}])
  await app.press('选择车辆:')
  await app.sees('当前选项数据不存在，请联系管理员处理！')
})

test('nobody passes an application on to themselves', async () => {
  const app = await decide({ isFixation: false })
  // The first pick is u4, and it must survive the failed second one.
  await app.press('审批人')
  // The page compares the pick with `GlobalCache.userInfo`, so the user has to be known before the
  // test can pick them.
  await app.until(() => !!GlobalCache.userInfo, 'who the user is')
  // The user comes first in the reply because the page looks at the first person only.
  app.host.answers.selectUser = JSON.stringify([
    { id: GlobalCache.userInfo?.userId, name: '林晓岚' },
    { id: 'u5', name: '王雨桐' },
  ])
  await app.press('审批人')
  await app.sees('下一级审批人不能选择自己')
  await app.press('确定')
  await app.sees('审批完成')
  expect(app.sent(dispose)).toEqual([{ ...ended, nextApprovalUser: 'u4' }])
})

test('other approvers count only when the user chooses again; a response without data changes none', async () => {
  const moved = { agreeList: [person('later')], returnList: [person('other')] }
  // The first choice fetches the moved lists; the next two get no data and must leave those lists
  // in place.
  const answers = [ok(moved), ok(null), ok('')]
  const app = await decide({}, { [handleList]: () => answers.shift() })
  await app.press('不同意')
  await app.until(() => answers.length === 2, 'the answer')
  await app.isGone('加载中')
  // The new lists have arrived by now, yet the name shown is still the one from before.
  expect(app.shows('back1姓名')).toBe(true)
  await app.press('同意')
  await app.press('不同意')
  await app.sees('other姓名')
  await app.press('同意')
  await app.press('确定')
  await app.sees('审批完成')
  expect(app.sent(dispose)).toEqual([{ ...agreed, nextApprovalUser: 'later', groupName: '' }])
})

test('nobody can agree before the next approver has loaded', async () => {
  // Opening the page uses up the empty answer, the first press of 确定 the lost one, and the second
  // press the lists. Each of these presses is itself turned down, so only the third sends the
  // decision.
  const answers = [ok(null), new Error('offline'), ok(lists)]
  const app = await decide({ data: undefined }, { [handleList]: () => answers.shift() })
  await app.until(() => answers.length === 2, 'the first try')
  await app.isGone('加载中')
  for (const left of [1, 0]) {
    // A missing next approver must not be shown as the end of the flow while the lists are
    // unknown.
    expect(app.shows('(流程即将完成，返回申请人)')).toBe(false)
    await app.press('确定')
    await app.sees('数据异常')
    await app.until(() => answers.length === left, 'another try')
    await app.isGone('加载中')
  }
  await app.press('确定')
  await app.sees('审批完成')
  expect(app.sent(dispose)).toEqual([agreed])
})

test('a refused or lost decision keeps all input; a saved one closes its pages and reloads the lists', async () => {
  // A refusal, a lost connection, then undefined, with which the third try goes through.
  const troubles = [refuse('流程已锁定'), new Error('offline'), undefined]
  const heard: unknown[] = []
  const app = await openScreen('WaitingMeApprovalPage', {}, { answers: { [dispose]: () => troubles.shift() } })
  const listenings = (['refresh_approval_list', 'refreshDoneToday'] as const).map(name =>
    listen(name, value => heard.push([name, value])),
  )
  const lists = () => app.sent('v1/ApprovalApply/GetApprovalList').length
  // The first four lists must be in before the count can show that four more were loaded.
  await app.until(() => lists() === 4, 'the lists')
  app.push('ArchiveDetailPage', { archiveId: 'car', fromType: Constants.WAITING_MY_APPLY })
  await app.sees('抄送')
  await app.press('同意')
  await app.press('选择车辆:')
  await app.press('浙A·D5206')
  await app.type('请输入你的意见', '路上小心')
  app.host.answers.imageSelector = JSON.stringify(['/sdcard/1.jpg', '/sdcard/2.jpg'])
  await app.press('上传附件')
  await app.sees('2.jpg')
  const before = app.texts()
  for (const words of ['流程已锁定', '网络异常']) {
    await app.press('确定')
    await app.sees(words)
    // Apart from the message itself, the screen must match its state before sending, with opinion,
    // car and pictures.
    expect(app.texts().filter(text => text !== words)).toEqual(before)
  }
  // Neither failure may tell the lists to reload.
  expect(heard).toEqual([])

  await app.press('确定')
  await app.isGone('审批详情')
  await app.until(() => lists() === 8, 'the lists to load again')
  // Removed before the checks, so that the listeners do not outlive the test even if one fails.
  for (const listening of listenings) listening.remove()
  expect(heard).toEqual([
    ['refresh_approval_list', null],
    ['refreshDoneToday', ''],
  ])
  const [first, ...others] = app.sent(dispose)
  // A retry sends the very same body, including the `refId` of the uploaded pictures.
  expect(others).toEqual([first, first])
  // Two pictures give two numbers in `refId`, each followed by a comma.
  expect(first).toMatchObject({ id: 'car', explain: '路上小心', refId: expect.stringMatching(/^\d+,\d+,$/) })
})

test('a car that was chosen before going back is neither shown nor sent the next time', async () => {
  const app = await openScreen('ArchiveDetailPage', { archiveId: 'car', fromType: Constants.WAITING_MY_APPLY })
  await app.press('同意')
  await app.press('选择车辆:')
  await app.press('浙A·D5206')
  // The driver came with the car, so the choice had reached the page's values before it was left.
  await app.sees('李建国')
  await app.press('返回')
  await app.press('同意')
  await app.sees('请选择车辆')
  await app.press('确定')
  // The empty row alone would not prove that nothing is sent; the check has to stop the request
  // too.
  await app.sees('请选择司机')
  expect(app.sent(dispose)).toEqual([])
})

test('after leaving while a decision is sent, the application stays open and offers no second decision', async () => {
  const app = await openScreen('ArchiveDetailPage', { archiveId: 'leave', fromType: Constants.WAITING_MY_APPLY })
  await app.press('同意')
  await app.press('确定')
  // Leaves while the request is still on its way, so the response finds the decision page gone.
  await app.press('返回')
  await app.sees('操作成功')
  // The application reloads after the response and then no longer offers a decision.
  await app.isGone('不同意')
  expect(app.sent(dispose)).toHaveLength(1)
  // The step that closes pages must not close the application for a user who has already gone back
  // to it.
  expect(app.shows('审批详情')).toBe(true)
})

test('a half-typed decision is still there after deciding on an application that opened above it', async () => {
  const { WAITING_MY_APPLY: fromType } = Constants
  const app = await openScreen('ArchiveDetailPage', { archiveId: 'leave', fromType })
  await app.press('同意')
  await app.type('请输入你的意见', '只准三天')
  // As a link of the browser does.
  app.push('ArchiveDetailPage', { archiveId: 'out', fromType })
  await app.sees('孙可欣-外出申请')
  await app.press('不同意')
  await app.sees('回退到')
  // Saving closes the two pages of the upper application and must stop there, leaving the lower
  // decision with its text.
  await app.press('确定')
  await app.sees('只准三天')
  await app.press('确定')
  await app.until(() => app.sent(dispose).length === 2, 'both decisions')
  expect(app.sent(dispose)).toMatchObject([
    { id: 'out', operationType: 2, explain: '' },
    { id: 'leave', operationType: 1, explain: '只准三天' },
  ])
})

test('an approver picked too late, after switching to a refusal, does not get the application back', async () => {
  const app = await decide({ isFixation: false })
  // Keeps the picker from replying by itself, so the test can send the reply later through the
  // channel.
  app.host.call = () => undefined
  await app.press('审批人')
  await app.press('不同意')
  await app.sees('back1姓名')
  app.host.emit('handle_man', '[{"id":"u4","name":"陈思远"}]')
  // Time for the late reply to be handled, or the check for absence would prove nothing.
  await app.pause(20)
  expect(app.shows('陈思远')).toBe(false)
  await app.press('确定')
  await app.sees('审批完成')
  expect(app.sent(dispose)).toEqual([refused])
})
