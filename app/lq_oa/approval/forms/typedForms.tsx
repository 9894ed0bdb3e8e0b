/*
 * Describes as data how each typed form is laid out: a `FormView` pairs labels with either the
 * name of a field or a function that reads the filled-in entry. `rows` come first in the given
 * order, then what `more` or `files` adds; `operating` rows read what an approver added instead of
 * what the applicant entered. `typedForms` at the end maps a `controlType` to its view, so a new
 * kind of form needs a view and an entry there.
 */
import { listIn } from '../../core/text/json'
import { ControlType } from '../shared/controls'
import { expenses, journeys } from './expenseCards'
import { asText, day, type Filled, type FormView, fixed, hours, lines, named, period, plainHours } from './formRows'
import { leaveBalance, leaveName, overtimeBalance } from './leaveBalance'

/**
 * Two spaces keep name and position apart within the single row.
 */
const applicant = ({ value }: Filled) => `${asText(value.realName)}  ${asText(value.positionName)}`

/**
 * Reads the approver's data, as it is used under `operating`: titles A and B give "A,B".
 */
const assignManStr = ({ value }: Filled) =>
  listIn<{ title?: string }>(value.demandUserList)
    .map(({ title }) => asText(title))
    .join(',')

/**
 * `hour` holds minutes: 480 reads as 8.00小时.
 */
const LeaveDetailView: FormView = {
  rows: [
    ['请假类型', leaveName],
    ['请假时长', hours('hour')],
    ['起止时间', period],
  ],
  more: leaveBalance,
}

/**
 * The type is told by the entry's title, not by its value: title 2 reads as 出差.
 */
const GoOutDetailView: FormView = {
  rows: [
    ['外出类型', named('eBusinessTripType')],
    ['外出时长', hours('hour')],
    ['起止时间', period],
  ],
}

const OvertimeDetailView: FormView = {
  rows: [
    ['加班类型', named('eWorkOvertimeType')],
    ['加班时长', hours('hour')],
    ['起止时间', period],
  ],
}

/**
 * The type is a fixed word whatever the title says, and the duration has no unit: 90 minutes read
 * as 1.5.
 */
const CompensatoryLeaveDetailView: FormView = {
  rows: [
    ['调休类型', fixed('调休')],
    ['调休时长', plainHours('hour')],
    ['起止时间', period],
  ],
  more: overtimeBalance,
}

/**
 * The times stay in the order entered, one to a line.
 */
const PunchCorrectionDetailView: FormView = {
  rows: [
    ['打卡记录', lines('timeList')],
    ['申请原因', 'remark'],
  ],
}

/**
 * `Number` lets '1' and 1 both mean the whole; any other type, even a missing one, reads as
 * partial.
 */
const EliminationDetailView: FormView = {
  rows: [
    ['消除范围', ({ value }) => (Number(value.type) === 1 ? '整单消除' : '部分消除')],
    ['起止时间', period],
  ],
}

/**
 * `startDate` and `endDate` mean entry and confirmation here, but entry and last working day in
 * the resignation below.
 */
const RegularisationDetailView: FormView = {
  rows: [
    ['实际申请人', 'realName'],
    ['入职日期', 'startDate'],
    ['转正日期', 'endDate'],
    ['职位：', 'positionName'],
  ],
}

const ResignationDetailView: FormView = {
  rows: [
    ['实际申请人', 'realName'],
    ['职位', 'positionName'],
    ['入职日期', 'startDate'],
    ['最后工作日', 'endDate'],
    ['离职类型', named('eLeaveOfficeType')],
    ['离职原因', 'remark'],
  ],
}

/**
 * The payee is the applicant, so both rows read `realName`.
 */
const ExpenseDetailView: FormView = {
  rows: [
    ['申请人', applicant],
    ['领款人', 'realName'],
  ],
  more: expenses,
}

const TravelReimbursementDetailView: FormView = {
  rows: [
    ['申请人', applicant],
    ['领款人', 'realName'],
    ['开始时间', 'startDate'],
    ['结束时间', 'endDate'],
    ['天数', 'totalNumberDays'],
    ['出差事由', 'purpose'],
  ],
  more: journeys,
}

/**
 * `blank` stands in for a field without a value; a '0' is a value and stays.
 */
const VehicleDetailView: FormView = {
  blank: '无',
  rows: [
    ['开始时间', 'startTime'],
    ['结束时间', 'endTime'],
    ['出发地', 'origin'],
    ['目的地', 'destination'],
    ['乘车人数', 'takeNumber'],
    ['乘车人', 'passenger'],
    ['用车事由', 'reason'],
  ],
  operating: [
    ['派遣车辆', 'plateNumber'],
    ['车辆司机', 'driverName'],
    ['司机号码', 'driverMobile'],
  ],
}

/**
 * The expected time is cut to its day, while `planTime` keeps its hour.
 */
const DemandApplyDetailView: FormView = {
  blank: '无',
  rows: [
    ['申请标题', 'title'],
    ['需求内容', 'content'],
    ['需求背景', 'background'],
    ['期望交付时间', day('expectTime')],
  ],
  files: '附件',
  operating: [
    ['指派给', assignManStr],
    ['审批说明', 'ApprovalDesc'],
    ['计划完成时间', 'planTime'],
  ],
}

/**
 * An empty `fileList` reads as 无 too.
 */
const ProjectApplyDetailView: FormView = {
  blank: '无',
  rows: [
    ['项目名称', 'title'],
    ['项目内容', 'content'],
    ['客户名称', 'customName'],
  ],
  files: '附件',
}

const SigningApplyDetailView: FormView = {
  blank: '无',
  rows: [
    ['签约名称', 'title'],
    ['签约内容', 'content'],
    ['客户名称', 'customName'],
  ],
  files: '附件',
}

/** How each typed form is read, by its `controlType`. */
export const typedForms: Record<number, FormView> = {
  [ControlType.leave]: LeaveDetailView,
  [ControlType.goingOut]: GoOutDetailView,
  [ControlType.overtime]: OvertimeDetailView,
  [ControlType.compensatoryLeave]: CompensatoryLeaveDetailView,
  [ControlType.punchCorrection]: PunchCorrectionDetailView,
  [ControlType.abnormalElimination]: EliminationDetailView,
  [ControlType.regularisation]: RegularisationDetailView,
  [ControlType.resignation]: ResignationDetailView,
  [ControlType.expense]: ExpenseDetailView,
  [ControlType.travel]: TravelReimbursementDetailView,
  [ControlType.vehicle]: VehicleDetailView,
  [ControlType.demand]: DemandApplyDetailView,
  [ControlType.projectInitiation]: ProjectApplyDetailView,
  [ControlType.contractSigning]: SigningApplyDetailView,
}
