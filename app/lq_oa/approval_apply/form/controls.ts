import type { ComponentType } from 'react'
import {
  type Applicant,
  type BalanceTimes,
  ControlType,
  type DateRangeValue,
  type DemandValue,
  type ExpenseValue,
  type PeriodValue,
  type PersonnelValue,
  type ProjectValue,
  type PunchCorrectionValue,
  type TravelValue,
  type VehicleValue,
} from '../../approval/shared/controls'
import { given } from '../../core/api/ask'
import type { ApprovalFormControl as Entry } from '../../core/approvalForm'
import { listIn, recordIn } from '../../core/text/json'
import type { UserInfo } from '../../core/types'
import { ExpenseReimbursementBlock } from '../blocks/ExpenseReimbursementBlock'
import * as blocks from '../blocks/fieldBlocks'
import { PunchCorrectionBlock } from '../blocks/PunchCorrectionBlock'
import { CompensatoryLeaveBlock, GoingOutBlock, LeaveBlock, OvertimeBlock } from '../blocks/periodBlocks'
import { endsBeforeStart, endsTooEarly, endsTooLate, isTooLong, lacksType, naturalMinutes } from '../blocks/periods'
import { TravelReimbursementBlock } from '../blocks/TravelReimbursementBlock'
import { storedLine, travelLine, tripDays } from '../blocks/travelLines'
import type { BlockProps, ApprovalFormControl as Control, ControlSettings } from './types'

export type Check = [isBad: unknown, toast: string]

/** The entry that an earlier application holds for a control. */
interface Earlier<V> {
  title?: string | number
  /** The entry's value as it came, and read as a record. */
  raw: unknown
  value: V
}

/** All that the form knows about one kind of control; `V` is its submitted value, where that is a record. */
export interface ControlKind<V = unknown> {
  Block: ComponentType<BlockProps>
  /** Settings that replace those of the process. */
  settings?: ControlSettings
  /** The first that is true stops the submission. */
  check?(control: Control): Check[]
  /** The entry's title, where it isn't the control's label. */
  title?(control: Control): string | number | undefined
  value?(control: Control, user: UserInfo): V | string
  /** What a copy or a modification starts with. */
  restore?(earlier: Earlier<V>): Partial<Control>
  /** What only a modification starts with, as it must not empty what nobody has touched. */
  keep?(value: V): Partial<Control>
}

const typeField = (title: string) => ({ title, hintText: '请选择' })

const plain = (Block: ControlKind['Block']): ControlKind => ({
  Block,
  check: ({ controlValue, value }) => [[controlValue.isMust && !value, '请检查必填项']],
  value: ({ value }) => value ?? '',
  restore: ({ raw }) => (typeof raw === 'string' || typeof raw === 'number' ? { value: String(raw) } : {}),
})

const dateRange: ControlKind<DateRangeValue> = {
  Block: blocks.DateRangeBlock,
  check: c => [[c.controlValue.isMust && !c.startDate && !c.endDate, '请检查必填项']],
  value: ({ startDate, endDate }) => (startDate || endDate ? { startDate, endDate } : ''),
  restore: ({ value: { startDate, endDate } }) => ({ startDate, endDate }),
}

const attachments: ControlKind = {
  Block: blocks.AttachmentBlock,
  check: ({ controlValue, imageList }) => [[controlValue.isMust && !imageList?.length, '请上传附件']],
  value: ({ imageList = [] }) => imageList.map(({ id }) => id).join(','),
}

const times = (balance?: BalanceTimes) => {
  const { totalTime, usedTime, remainingTime, expireTime } = balance ?? {}
  return balance && { totalTime, usedTime, remainingTime, expireTime }
}

const period = (Block: ControlKind['Block'], label: string, defaultTitle?: number): ControlKind<PeriodValue> => ({
  Block,
  settings: typeField(label),
  check: c => [
    [!c.startDate || !c.endDate, '请选择开始与结束时间'],
    [endsBeforeStart(c), endsTooEarly],
    [isTooLong(c), endsTooLate],
    [c.controlValue.isMust && lacksType(c), `请选择${label}`],
  ],
  title: c => c.title ?? defaultTitle,
  value: c => ({
    startDate: c.startDate,
    endDate: c.endDate,
    hour: naturalMinutes(c) ?? c.hour,
    isrestrict: c.controlValue.isrestrict,
    daysOffSet: c.controlValue.daysOffSet,
    enableLeaveBalance: c.enableLeaveBalance,
    leaveTimes: times(c.leaveTimeBean),
    overTimes: times(c.monthOverTimeBean),
  }),
  restore: ({ title, value: { startDate, endDate, hour, enableLeaveBalance } }) => ({
    startDate,
    endDate,
    title,
    hour,
    enableLeaveBalance,
  }),
  // It can be sent before the present balance has arrived.
  keep: ({ leaveTimes, overTimes }) => ({ leaveTimeBean: leaveTimes, monthOverTimeBean: overTimes }),
})

const punchCorrection: ControlKind<PunchCorrectionValue> = {
  Block: PunchCorrectionBlock,
  check: c => [
    [!c.reason, '请填写申请原因'],
    [!c.start_end_time?.length, '请选择签到签离时间'],
  ],
  value: ({ start_end_time: timeList = [], reason }, { userId }) => ({
    userId,
    startDate: timeList[0],
    endDate: timeList[timeList.length - 1],
    timeList,
    remark: reason,
  }),
  restore: ({ value: { remark, timeList } }) => ({
    reason: remark,
    start_end_time: Array.isArray(timeList) ? timeList.filter(Boolean) : undefined,
  }),
}

const applicant = ({ positionName, realName, userId, positionId }: UserInfo): Applicant => ({
  positionName,
  realName,
  userId,
  positionId,
})
const actualUser = ({ userId, realName }: UserInfo) => ({ id: userId, title: realName, type: { value: 2 } })

/** Only a resignation has a reason. */
const personnelValue = ({ endDate, reason }: Control, user: UserInfo): PersonnelValue => ({
  startDate: user.joinTime,
  endDate,
  ...applicant(user),
  remark: reason,
  actualUser: actualUser(user),
})

const regularisation: ControlKind<PersonnelValue> = {
  Block: blocks.RegularisationBlock,
  check: c => [[!c.endDate, '请选择转正日期']],
  value: personnelValue,
  restore: ({ value }) => ({ endDate: value.endDate }),
}

const resignation: ControlKind<PersonnelValue> = {
  Block: blocks.ResignationBlock,
  settings: typeField('离职类型'),
  check: c => [
    [!c.endDate, '请选择离职日期'],
    [lacksType(c), '请选择离职类型'],
    [!c.reason, '请填写离职原因'],
  ],
  title: c => String(c.title),
  value: personnelValue,
  restore: ({ title, value }) => ({ endDate: value.endDate, reason: value.remark, title }),
}

const expense: ControlKind<ExpenseValue> = {
  Block: ExpenseReimbursementBlock,
  check: ({ moneyList }) => [
    [!moneyList?.length, '请填写费用报销单'],
    [moneyList?.some(({ money }) => !Number(money)), '请填写费用金额'],
  ],
  value: ({ moneyList }, user) => ({
    actualUser: actualUser(user),
    ...applicant(user),
    moneyList: moneyList?.map(({ reason, money }) => ({ purpose: reason, money })),
  }),
  restore: ({ value }) => ({
    moneyList: listIn<{ purpose?: string; money?: string }>(value.moneyList).map(({ purpose, money }, i) => ({
      indexs: i + 1,
      reason: purpose ?? '',
      money: money ?? '',
    })),
  }),
}

const travel: ControlKind<TravelValue> = {
  Block: TravelReimbursementBlock,
  check: ({ startDate, endDate, reason, travelList }) => [
    [!startDate, '请选择开始时间'],
    [!endDate, '请选择结束时间'],
    [startDate && endDate && endDate < startDate, '结束时间不能小于开始时间'],
    [!reason, '请填写出差理由'],
    [!travelList?.length, '请添加报销单'],
  ],
  value: (c, user) => ({
    actualUser: actualUser(user),
    ...applicant(user),
    purpose: c.reason,
    totalNumberDays: c.minute,
    startDate: c.startDate,
    endDate: c.endDate,
    moneyList: c.travelList?.map(storedLine),
  }),
  restore: ({ value: { startDate, endDate, purpose, totalNumberDays, moneyList } }) => ({
    startDate,
    endDate,
    reason: purpose,
    // Copies used to be filed without it.
    minute: totalNumberDays ?? (startDate && endDate ? tripDays(startDate, endDate) : undefined),
    travelList: listIn(moneyList).map((line, i) => travelLine(line, i + 1)),
  }),
}

const vehicle: ControlKind<VehicleValue> = {
  Block: blocks.VehicleUseBlock,
  check: c => [
    [!c.startDate, '请选择开始用车时间'],
    [!c.endDate, '请选择结束用车时间'],
    [!c.Departure, '请输入出发地'],
    [!c.destination, '请输入目的地'],
    [!Number(c.passengersNumber), '请输入乘车人数'],
    [!c.passenger, '请输入乘车人'],
    [!c.reason, '请输入用车理由'],
  ],
  value: c => ({
    startTime: c.startDate,
    endTime: c.endDate,
    origin: c.Departure,
    destination: c.destination,
    takeNumber: c.passengersNumber,
    passenger: c.passenger,
    reason: c.reason,
  }),
  restore: ({ value }) => ({
    startDate: value.startTime,
    endDate: value.endTime,
    Departure: value.origin,
    destination: value.destination,
    passengersNumber: value.takeNumber,
    passenger: value.passenger,
    reason: value.reason,
  }),
}

/** Only the attachment row shows the control's own required mark, and attachments are optional there. */
const optionalFiles = { isMust: false }

const demand: ControlKind<DemandValue> = {
  Block: blocks.DemandApplyBlock,
  settings: optionalFiles,
  check: c => [[!c.endDate, '请选择期望交付时间']],
  value: c => ({
    title: c.demandTitle ?? '',
    content: c.demandCotent ?? '',
    background: c.demandBackground ?? '',
    expectTime: c.endDate,
    fileList: c.imageList ?? [],
  }),
  keep: value => ({
    demandTitle: value.title,
    demandCotent: value.content,
    demandBackground: value.background,
    endDate: value.expectTime,
    imageList: listIn(value.fileList),
  }),
}

const project = (
  Block: ControlKind['Block'],
  key: 'project' | 'sign',
  noTitle: string,
  noContent: string,
): ControlKind<ProjectValue> => ({
  Block,
  settings: optionalFiles,
  check: c => [
    [!c[`${key}Title`], noTitle],
    [!c.customerName, '请输入客户名称'],
    [!c[`${key}Content`], noContent],
  ],
  value: c => ({
    title: c[`${key}Title`],
    content: c[`${key}Content`],
    customName: c.customerName,
    fileList: c.imageList ?? [],
  }),
  keep: value => ({
    [`${key}Title`]: value.title,
    [`${key}Content`]: value.content,
    customerName: value.customName,
    imageList: listIn(value.fileList),
  }),
})

const kinds: Record<number, ControlKind> = {
  [ControlType.none]: { Block: () => null },
  [ControlType.text]: plain(blocks.TextBlock),
  [ControlType.longText]: plain(blocks.TextBlock),
  [ControlType.number]: plain(blocks.TextBlock),
  [ControlType.choice]: plain(blocks.ChoiceBlock),
  [ControlType.multiChoice]: plain(blocks.MultiChoiceBlock),
  [ControlType.dropDown]: plain(blocks.ChoiceBlock),
  [ControlType.date]: plain(blocks.DateBlock),
  [ControlType.dateRange]: dateRange,
  [ControlType.attachments]: attachments,
  [ControlType.leave]: period(LeaveBlock, '请假类型'),
  [ControlType.goingOut]: period(GoingOutBlock, '外出类型'),
  [ControlType.overtime]: period(OvertimeBlock, '加班类型'),
  [ControlType.compensatoryLeave]: period(CompensatoryLeaveBlock, '调休类型', 1),
  [ControlType.punchCorrection]: punchCorrection,
  [ControlType.regularisation]: regularisation,
  [ControlType.resignation]: resignation,
  [ControlType.expense]: expense,
  [ControlType.travel]: travel,
  [ControlType.vehicle]: vehicle,
  [ControlType.demand]: demand,
  [ControlType.projectInitiation]: project(
    blocks.ProjectInitiationBlock,
    'project',
    '请输入项目名称',
    '请输入项目内容',
  ),
  [ControlType.contractSigning]: project(blocks.ContractSigningBlock, 'sign', '请输入签约名称', '请输入签约内容'),
}

export const kindOf = (controlType: number): ControlKind => kinds[controlType] ?? { Block: blocks.UnsupportedControl }

/** What an earlier application's entry gives to a control of its kind. What it left null or empty stays unset. */
export function restoredFrom({ controlType, title, value }: Entry, isCopy: boolean): Partial<Control> {
  const { restore, keep } = kindOf(controlType)
  const record = recordIn(value) ?? {}
  return given({ ...restore?.({ title, raw: value, value: record }), ...(!isCopy && keep?.(record)) })
}
