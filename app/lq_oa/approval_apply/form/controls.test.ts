import { expect, test } from 'vitest'
import { checksOf, formOf, submissionOf } from './submission'
import type { ApprovalFormControl } from './types'

const user = { userId: 'u1', realName: '林', positionName: '经理', positionId: 'j1', joinTime: '2021-03-01' }
const { joinTime, ...who } = user
const applicant = { ...who, actualUser: { id: 'u1', title: '林', type: { value: 2 } } }
const files = [{ id: '7', name: 'a.jpg', path: 'a' }]
const [early, late] = ['2031-03-05 09:00', '2031-03-05 15:00']

type Step = [toast: string, input: Partial<ApprovalFormControl>]

const periodSteps: Step[] = [
  ['请选择开始与结束时间', { startDate: late }],
  ['请选择开始与结束时间', { endDate: early }],
  ['结束时间不能早于开始时间', { startDate: early, endDate: late }],
]

test.each<[controlType: number, steps: Step[], title: unknown, value: unknown]>([
  [1, [['请检查必填项', { value: ' ' }]], '标题', ' '],
  [8, [['请检查必填项', { startDate: late, endDate: early }]], '标题', { startDate: late, endDate: early }],
  [
    9,
    [
      ['请上传附件', { imageList: [] }],
      ['请上传附件', { imageList: files }],
    ],
    '标题',
    '7',
  ],
  [
    10,
    [...periodSteps, ['请选择请假类型', { title: '' }], ['请选择请假类型', { title: 3 }]],
    3,
    { startDate: early, endDate: late },
  ],
  [11, [...periodSteps, ['请选择外出类型', { title: 1 }]], 1, { startDate: early, endDate: late }],
  [12, [...periodSteps, ['请选择加班类型', { title: 2 }]], 2, { startDate: early, endDate: late }],
  [13, periodSteps, 1, { startDate: early, endDate: late }],
  [
    14,
    [
      ['请填写申请原因', { reason: '忘了' }],
      ['请选择签到签离时间', { start_end_time: [late, early] }],
    ],
    '标题',
    { userId: 'u1', startDate: late, endDate: early, timeList: [late, early], remark: '忘了' },
  ],
  [21, [['请选择转正日期', { endDate: late }]], '标题', { ...applicant, startDate: joinTime, endDate: late }],
  [
    22,
    [
      ['请选择离职日期', { endDate: late }],
      ['请选择离职类型', { title: '离职类型' }],
      ['请选择离职类型', { title: 0 }],
      ['请填写离职原因', { reason: '回乡' }],
    ],
    '0',
    { ...applicant, startDate: joinTime, endDate: late, remark: '回乡' },
  ],
  [
    33,
    [
      ['请选择开始时间', { startDate: late }],
      ['请选择结束时间', { endDate: early }],
      ['结束时间不能小于开始时间', { endDate: late }],
      ['请填写出差理由', { reason: '展会', travelList: [] }],
      ['请添加报销单', {}],
    ],
    '标题',
    { ...applicant, purpose: '展会', startDate: late, endDate: late, moneyList: [] },
  ],
  [
    43,
    [
      ['请选择开始用车时间', { startDate: late }],
      ['请选择结束用车时间', { endDate: early }],
      ['请输入出发地', { Departure: '甲地' }],
      ['请输入目的地', { destination: '乙地', passengersNumber: 0 }],
      ['请输入乘车人数', { passengersNumber: '2' }],
      ['请输入乘车人', { passenger: '林' }],
      ['请输入用车理由', { reason: '验收' }],
    ],
    '标题',
    {
      startTime: late,
      endTime: early,
      origin: '甲地',
      destination: '乙地',
      takeNumber: '2',
      passenger: '林',
      reason: '验收',
    },
  ],
  [
    60,
    [['请选择期望交付时间', { endDate: '2031-03-05' }]],
    '标题',
    { title: '', content: '', background: '', expectTime: '2031-03-05', fileList: [] },
  ],
  [
    70,
    [
      ['请输入项目名称', { projectTitle: '一期' }],
      ['请输入客户名称', { customerName: '青禾' }],
      ['请输入项目内容', { projectContent: '看板' }],
    ],
    '标题',
    { title: '一期', content: '看板', customName: '青禾', fileList: [] },
  ],
  [
    71,
    [
      ['请输入签约名称', { signTitle: '合同' }],
      ['请输入客户名称', { customerName: '青禾' }],
      ['请输入签约内容', { signContent: '三期', imageList: files }],
    ],
    '标题',
    { title: '合同', content: '三期', customName: '青禾', fileList: files },
  ],
])(
  'control %i names what is missing in turn, and is sent with what was entered',
  (controlType, steps, title, value) => {
    const form = formOf({ formsSet: [{ controlType, sort: 4, controlValue: { title: '标题', isMust: true } }] })
    const [control] = form.formsSet
    const missing = () => checksOf(control).find(([isBad]) => isBad)?.[1]
    for (const [toast, input] of steps) {
      expect(missing()).toBe(toast)
      Object.assign(control, input)
    }
    expect(missing()).toBe(controlType === 33 ? '请添加报销单' : undefined)
    expect(submissionOf(form, user).formsContent).toEqual([{ controlType, sort: 4, title, value }])
  },
)
