/*
 * Opens applications whose content comes from canned answers and compares the texts on screen,
 * from top to bottom, with the lines expected for each kind of form. `open` serves one application
 * and returns the app with a `form` reader, which cuts the filled-in part out of the texts. One
 * large table feeds the first test and also gives the second its list of form kinds; the later
 * tests look at leave balances, at a form that changes while it is open, and at the costs of a
 * journey. Durations are entered in minutes and read in hours.
 */
import { expect, test } from 'vitest'
import { ok } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'
import type { ApprovalFormControl } from '../../core/approvalForm'
import { navigate } from '../../core/navigation/navigation'

const info = 'v1/ApprovalApply/GetApplyInfo'
const balances = 'v1/Leaves/ListByCurrentUser'
type Answers = NonNullable<Parameters<typeof openScreen>[2]>['answers']

/** Opens the application `archiveId`, one of these forms. */
async function open(forms: Record<string, ApprovalFormControl[]>, fields: object = {}, answers: Answers = {}) {
  // Only the first key is opened, though the answer below can serve every key in `forms`.
  const [archiveId] = Object.keys(forms)
  const app = await openScreen(
    'ArchiveDetailPage',
    { archiveId },
    {
      answers: {
        // `forms[id]` is looked up at each request, so a test can replace an entry and have the
        // next load return the new form. `fields` comes last and can override the rest.
        [info]: ({ query: { id } }) => ok({ id, stepTitle: id, formsContent: JSON.stringify(forms[id]), ...fields }),
        ...answers,
      },
    },
  )
  // The id also serves as `stepTitle`, so seeing it after a dash means that the answer has arrived
  // and is shown.
  await app.sees(`-${archiveId}`)
  /** Everything that is read in the form, from top to bottom. */
  const form = () => {
    // The last occurrence of each heading counts, so the texts between them come from the
    // application that was rendered last.
    const texts = app.texts()
    return texts.slice(texts.lastIndexOf('申请内容') + 1, texts.lastIndexOf('申请时间'))
  }
  return { ...app, form }
}

/**
 * Two spellings on purpose: one with a space and no seconds, one with a T and seconds. Both have
 * to come out as in `period`.
 */
const times = { startDate: '2026-03-02 09:00', endDate: '2026-03-03T18:30:00' }
const period = ['起止时间', '2026-03-02 09:00:00 ~ 2026-03-03 18:30:00']
const person = { realName: '孙可欣', positionName: '测试工程师', startDate: '2021-03-01', endDate: '2026-03-31' }
/**
 * Numbers and numeric strings are mixed, and the sum must still be 200 + 120.5 + 300 + 30 + 100 =
 * 750.50, with `numberDays` left out of it.
 */
const flight = {
  date: '2026-03-02',
  place: '广州 - 上海',
  numberDays: 3,
  ...{
    airfare: 200,
    transport: '100',
    trafficCity: '30',
    accommodation: '300',
    business: 0,
    saving: '0',
    other: '120.5',
  },
}
/**
 * The size 2 is expected to read as 1.95KB, which is 2000 / 1024.
 */
const files = [{ id: '7', name: '模板.png', path: 'https://files.example/7.png', size: 2 }]

/**
 * Each row holds a `controlType`, a title, the value as filled in and the texts it must give. A
 * balance takes in the request itself: for 480 minutes with 2400 of 7200 left, 7200 - 2400 + 480 =
 * 5280 minutes are 88.0 hours used, and 2400 - 480 = 1920 are 32.0 left. With `daysOffSet` 4, the
 * overtime label changes from 上月 to 累计. A passenger number of '0' must stay '0' and not turn into
 * 无.
 */
const filled: [controlType: number, title: string | number, value: unknown, lines: string[]][] = [
  [
    10,
    '3',
    { ...times, hour: 480, leaveTimes: { totalTime: 7200, remainingTime: 2400, expireTime: '2026-12-31' } },
    [
      ...['请假类型', '年假', '请假时长', '8.00小时', ...period],
      ...['年假余额', '总共120.0小时，累计占用88.0小时，剩余32.0小时(2026-12-31前可用)'],
    ],
  ],
  [11, 2, { ...times, hour: 150 }, ['外出类型', '出差', '外出时长', '2.50小时', ...period]],
  [12, 3, { ...times, hour: '90' }, ['加班类型', '节假日加班', '加班时长', '1.50小时', ...period]],
  [
    13,
    1,
    { ...times, hour: 90, overTimes: { totalTime: 960, remainingTime: 660 } },
    [
      ...['调休类型', '调休', '调休时长', '1.5', ...period],
      ...['上月加班时间', '总共16.0小时，累计占用6.5小时，剩余9.5小时'],
    ],
  ],
  [
    13,
    1,
    { ...times, hour: 60, daysOffSet: 4, overTimes: { totalTime: 960, remainingTime: 660 } },
    [
      ...['调休类型', '调休', '调休时长', '1.0', ...period],
      ...['累计加班时间', '总共16.0小时，累计占用6.0小时，剩余10.0小时'],
    ],
  ],
  [
    14,
    '补卡',
    { timeList: ['2026-03-02 18:00', '2026-03-02 09:00'], remark: '门禁故障' },
    ['打卡记录', '2026-03-02 18:00\n2026-03-02 09:00', '申请原因', '门禁故障'],
  ],
  [15, '', { ...times, type: 1 }, ['消除范围', '整单消除', ...period]],
  [15, '', { ...times, type: 2 }, ['消除范围', '部分消除', ...period]],
  [
    21,
    '转正',
    person,
    ['实际申请人', '孙可欣', '入职日期', '2021-03-01', '转正日期', '2026-03-31', '职位：', '测试工程师'],
  ],
  [
    22,
    '2',
    { ...person, remark: '回原籍发展' },
    [
      ...['实际申请人', '孙可欣', '职位', '测试工程师', '入职日期', '2021-03-01', '最后工作日', '2026-03-31'],
      ...['离职类型', '辞退', '离职原因', '回原籍发展'],
    ],
  ],
  [
    32,
    '报销',
    {
      ...person,
      moneyList: [
        { purpose: '工作餐', money: '268.50' },
        { purpose: '打车', money: 174 },
      ],
    },
    [
      ...['申请人', '孙可欣  测试工程师', '领款人', '孙可欣', '费用单'],
      ...['费用报销单1', '用途：工作餐', '金额：268.50', '费用报销单2', '用途：打车', '金额：174'],
    ],
  ],
  [
    33,
    '差旅',
    { ...person, purpose: '布展', totalNumberDays: 3, moneyList: [flight] },
    [
      ...['申请人', '孙可欣  测试工程师', '领款人', '孙可欣', '开始时间', '2021-03-01', '结束时间', '2026-03-31'],
      ...['天数', '3', '出差事由', '布展', '费用单', '报销内容单1', '查看详情 >'],
      ...['时间：2026-03-02', '起止地点：广州 - 上海', '小计金额：750.50'],
    ],
  ],
  [
    43,
    '用车',
    {
      startTime: '2026-03-02 08:30',
      endTime: '2026-03-02 17:30',
      origin: '总部',
      destination: '南沙',
      takeNumber: '0',
      passenger: '郑文博',
      reason: '验收',
    },
    [
      ...['开始时间', '2026-03-02 08:30', '结束时间', '2026-03-02 17:30', '出发地', '总部', '目的地', '南沙'],
      ...['乘车人数', '0', '乘车人', '郑文博', '用车事由', '验收'],
      ...['派遣车辆', '粤A·K7718', '车辆司机', '李建国', '司机号码', '13900000012'],
    ],
  ],
  [
    60,
    '需求',
    { title: '月报', content: '按部门导出', background: '手工合并', expectTime: '2026-03-20 18:00', fileList: files },
    [
      ...['申请标题', '月报', '需求内容', '按部门导出', '需求背景', '手工合并', '期望交付时间', '2026-03-20'],
      ...['附件', '模板.png (1.95KB)', '查看'],
      ...['指派给', '陈思远,孙可欣', '审批说明', '先做 Excel', '计划完成时间', '2026-03-15 18:00'],
    ],
  ],
  [
    70,
    '立项',
    { title: '智慧工厂', content: '数据看板', customName: '青禾', fileList: [] },
    ['项目名称', '智慧工厂', '项目内容', '数据看板', '客户名称', '青禾', '附件', '无'],
  ],
  [
    71,
    '签约',
    { title: '一期合同', content: '分三期付款', customName: '青禾', fileList: files },
    ['签约名称', '一期合同', '签约内容', '分三期付款', '客户名称', '青禾', '附件', '模板.png (1.95KB)', '查看'],
  ],
]

// All rows go into one application, so the test also covers the order of the forms and that none
// leaks into another.
test('each kind of form reads as it was filled in, with what an approver added', async () => {
  // One object serves both the vehicle and the demand form; each must pick only its own fields
  // from it, and the other forms must show nothing of it.
  const operating = JSON.stringify({
    ...{ plateNumber: '粤A·K7718', driverName: '李建国', driverMobile: '13900000012' },
    ...{ demandUserList: [{ title: '陈思远' }, { title: '孙可欣' }], ApprovalDesc: '先做 Excel' },
    planTime: '2026-03-15 18:00',
  })
  const entries = filled.map(([controlType, title, value], sort) => ({ controlType, sort, title, value }))
  // The file in `fileRecordList` belongs to the application and not to a form, so its name must
  // not turn up among the expected lines.
  const app = await open({ filled: entries }, { operating, fileRecordList: [{ fileName: '别的.png' }] })
  // The balance row depends on a second request, so the form is complete only once this row is
  // there.
  await app.sees('年假余额')
  expect(app.form()).toEqual(filled.flatMap(([, , , lines]) => lines))
})

test('what was not filled in stays empty, or says so where the form does', async () => {
  // Kinds 13 and 15 occur twice in the table; the set keeps one of each.
  const kinds = [...new Set(filled.map(([controlType]) => controlType))]
  // The title 99 matches no named type, so the type rows have a label and no name.
  const app = await open({ empty: kinds.map(controlType => ({ controlType, title: 99 })) })
  // An elimination without a type reads as partial, and compensatory leave keeps its fixed word
  // and a 0. An empty text on screen would show up here as a double space.
  expect(app.form().join(' ')).toBe(
    [
      '请假类型 请假时长 起止时间 外出类型 外出时长 起止时间 加班类型 加班时长 起止时间',
      '调休类型 调休 调休时长 0 起止时间 上月加班时间 总共0小时，累计占用0.0小时，剩余0小时',
      '打卡记录 申请原因 消除范围 部分消除 起止时间',
      '实际申请人 入职日期 转正日期 职位： 实际申请人 职位 入职日期 最后工作日 离职类型 离职原因',
      '申请人 领款人 费用单 申请人 领款人 开始时间 结束时间 天数 出差事由 费用单',
      '开始时间 无 结束时间 无 出发地 无 目的地 无 乘车人数 无 乘车人 无 用车事由 无',
      '申请标题 无 需求内容 无 需求背景 无 期望交付时间 无 附件 无',
      '项目名称 无 项目内容 无 客户名称 无 附件 无 签约名称 无 签约内容 无 客户名称 无 附件 无',
    ].join(' '),
  )
})

const leave = (title: number, hour?: number, leaveTimes?: object) => ({
  controlType: 10,
  title,
  value: { hour, leaveTimes },
})
/**
 * Keeps each balance label and the text right after it. For the first text, `form[-1]` is
 * undefined, which the pattern does not match.
 */
const balanceLines = (form: string[]) => form.filter((text, i) => /余额$/.test(text) || /余额$/.test(form[i - 1]))

test('a balance shows for sick and annual leave, where the company keeps one', async () => {
  const hour = { totalTime: 60, remainingTime: 0 }
  // Types 1 to 3 are all allowed a balance, but type 3 has granting method 5. The forms of types 2
  // and 3 carry no `leaveTimes`, and neither may show a balance.
  const kept = [1, 2, 3].map(type => ({ type, balanceAllowed: true, balanceGrantingMethod: type === 3 ? 5 : 1 }))
  const forms = { sick: [leave(1, 30, hour), leave(1, 120, { totalTime: 600, remainingTime: 60 }), leave(2), leave(3)] }
  const app = await open(forms, {}, { [balances]: () => ok(kept) })
  await app.sees('病假余额#2')
  // First form: 60 - 0 + 30 = 90 minutes used are 1.5 hours, and with nothing remaining the rest
  // reads 0. Second form: 600 - 60 + 120 = 660 minutes are 11.0 hours, and 60 - 120 leaves -1.0.
  expect(balanceLines(app.form())).toEqual([
    ...['病假余额', '总共1.0小时，累计占用1.5小时，剩余0小时'],
    ...['病假余额', '总共10.0小时，累计占用11.0小时，剩余-1.0小时'],
  ])

  const lost = await open(forms, {}, { [balances]: () => new Error('offline') })
  await lost.until(() => lost.sent(balances).length > 0, 'the question for balances')
  // Gives the failed answer time to be handled; without the pause, the two checks for absence
  // could pass too early.
  await lost.pause(20)
  expect(balanceLines(lost.form())).toEqual([])
  expect(lost.shows('网络异常')).toBe(false)
})

test('nothing of the old form stays once the applicant has changed it', async () => {
  const forms = { leave: [leave(3, 480, { totalTime: 7200, remainingTime: 2400 })] }
  const app = await open(forms)
  await app.sees('年假余额')
  // Changes the object that the answer function reads, so the second visit to the same id gets
  // sick leave instead of annual leave.
  forms.leave = [leave(1, 60, { totalTime: 600, remainingTime: 600 })]
  navigate('ArchiveDetailPage', { archiveId: 'leave' })
  await app.sees('病假余额')
  // 600 - 600 + 60 = 60 minutes used are 1.0 hour. The new value has no `expireTime`, so no date
  // may be left over from a form before it.
  expect(app.form()).toEqual([
    ...['请假类型', '病假', '请假时长', '1.00小时', '起止时间'],
    ...['病假余额', '总共10.0小时，累计占用1.0小时，剩余9.0小时'],
  ])
})

test('a journey opens with all that it cost', async () => {
  // Has no date, days or airfare, an empty string and a word for amounts: these count as 0,
  // leaving 793 + 88.06 = 881.06.
  const train = { place: '上海 - 广州', transport: '793', accommodation: 88.06, saving: '', other: '一些' }
  const app = await open({ travel: [{ controlType: 33, value: { moneyList: [flight, train] } }] })
  await app.press('查看详情 >#2')
  await app.sees('报销明细')
  const lines = app.texts()
  // Starting at the last 日期： leaves just the rows of the train journey.
  expect(lines.slice(lines.lastIndexOf('日期：')).join(' ')).toBe(
    '日期： 起止地点： 上海 - 广州 天数： 天 机票费： ￥0.00 车船费： ￥793.00 市内交通费： ￥0.00 住宿费： ￥88.06 ' +
      '出差补助： ￥0.00 住宿节约补助： ￥0.00 其他： ￥0.00 小计： ￥881.06',
  )

  app.push('ReimbursementDetailsListPage', {
    dataList: [
      { airfare: '80', other: '20' },
      { airfare: 0.1, business: 0.2 },
      { airfare: 0.25, saving: 0.25 },
      flight,
    ],
  })
  await app.sees('￥750.50')
  const next = app.texts()
  // 0.1 + 0.2 is slightly more than 0.3 in floating point, so the sum has to be rounded to the
  // cent before it is shown.
  expect(next.filter((_text, i) => next[i - 1] === '小计：')).toEqual(['￥100.00', '￥0.30', '￥0.50', '￥750.50'])
})
