import type { ReactNode } from 'react'
import { BasePage } from '../../components/page/BasePage'
import { approvalServices } from '../../core/api/approvalServices'
import { GlobalCache } from '../../core/globalCache'
import { asText, dayText, hoursText } from '../../core/text/formats'
import { listIn } from '../../core/text/json'
import type { LeaveBalance } from '../../core/types'
import type { ApprovalFormControl, BlockProps } from '../form/types'
import {
  enumOptions,
  type Field,
  Fields,
  LabelValueRow,
  NoticeBox,
  TypeField,
  type TypeOption,
  typeName,
} from './fields'
import {
  endsBeforeStart,
  endsTooEarly,
  endsTooLate,
  isTooLong,
  lacksType,
  leaveBalanceText,
  overtimeBalanceText,
  requestDuration,
} from './periods'

const dates: Field<ApprovalFormControl>[] = [
  { field: 'startDate', label: '开始时间', as: 'datetime' },
  { field: 'endDate', label: '结束时间', as: 'datetime' },
]

const durationRequest = 'duration'

/** A type, a start and an end, and the duration that the service calculates from them. */
abstract class PeriodBlock extends BasePage<never, { hasFailed: boolean }, BlockProps> {
  /** The newest request for the duration has failed. */
  override state = { hasFailed: false }

  protected abstract durationLabel: string
  protected decimals = 1
  protected abstract renderType(): ReactNode
  /** Requests the balance at this start, and keeps it in the control. */
  protected requestBalance?(startDate: string): void
  protected balanceText?(): string | undefined

  /** Whether a duration can be requested for the period. */
  protected accepts() {
    if (endsBeforeStart(this.props.dataDic)) this.showToast(endsTooEarly)
    return true
  }

  override componentDidMount() {
    super.componentDidMount()
    // The balance and the duration of a copied period may have changed since.
    if (!lacksType(this.props.dataDic) && this.props.dataDic.startDate) this.later(300, this.checkDateTime)
  }

  protected checkDateTime = () => {
    const { dataDic } = this.props
    const { startDate, endDate } = dataDic
    // Neither the duration of the former period nor a late response for it may be sent with this one.
    this.requests.delete(durationRequest)
    Object.assign(dataDic, { hour: undefined, isDurationDue: false })
    this.setState({ hasFailed: false })

    if (lacksType(dataDic)) return this.showToast(`请选择${dataDic.controlValue.title}`)
    if (startDate) this.requestBalance?.(startDate)
    if (!startDate || !endDate) return
    const onFail = () => this.setState({ hasFailed: true })
    if (this.accepts())
      requestDuration(this, dataDic, () => this.forceUpdate(), {
        kind: durationRequest,
        onFail,
        onNetworkError: onFail,
      })
    else dataDic.hour = 0
  }

  /** Writes a balance into the control. An empty response leaves the former one. */
  protected keep(field: 'leaveTimeBean' | 'monthOverTimeBean', balance?: ApprovalFormControl['leaveTimeBean']) {
    if (!balance) return
    this.props.dataDic[field] = balance
    this.forceUpdate()
  }

  override render() {
    const { dataDic } = this.props
    const hours = `${hoursText(dataDic.hour, this.decimals)}小时`
    const balance = this.balanceText?.()
    return (
      <>
        {this.renderType()}
        <Fields record={dataDic} fields={dates} onChange={this.checkDateTime} />
        <LabelValueRow title={this.durationLabel} text={this.state.hasFailed && dataDic.isDurationDue ? '' : hours} />
        {!!balance && <NoticeBox text={balance} />}
      </>
    )
  }
}

const sickLeave = 1
const annualLeave = 3
/** Has a block of its own. */
const compensatoryLeave = 13

const leaveOptions = (): TypeOption[] =>
  listIn<LeaveBalance>(GlobalCache.holidayList)
    .filter(({ type }) => Number(type) !== compensatoryLeave)
    .map(({ type, typeJson, name, balanceAllowed, balance, enableLeaveBalance }) => ({
      code: type,
      _selectValue: asText(typeJson?.name ?? name),
      _typeRemark: balanceAllowed ? `(当前剩余${hoursText(balance, 2)}小时)` : '',
      enableLeaveBalance,
    }))

export class LeaveBlock extends PeriodBlock {
  protected durationLabel = '请假时长'

  override componentDidMount() {
    super.componentDidMount()
    if (!GlobalCache.holidayList?.length) approvalServices.ListByCurrentUser(() => this.isAlive && this.forceUpdate())
  }

  private singleSelectAction = ({ enableLeaveBalance }: TypeOption, isOther: boolean) => {
    const { dataDic } = this.props
    dataDic.enableLeaveBalance = enableLeaveBalance
    // The balance of one type must not stand under the name of another.
    if (isOther) dataDic.leaveTimeBean = undefined
    this.checkDateTime()
  }

  protected override requestBalance(startDate: string) {
    const { dataDic } = this.props
    const lastDay = dayText(dataDic.leaveTimeBean?.expireTime)
    // A leave that has moved to the next year must not be sent with this year's balance if no new one comes.
    if (lastDay && dayText(startDate) > lastDay) dataDic.leaveTimeBean = undefined
    const code = Number(dataDic.title)
    approvalServices.getLeaveTime(code, startDate, balance => this.keep('leaveTimeBean', balance), this)
  }

  protected override balanceText() {
    const { dataDic } = this.props
    if (!dataDic.leaveTimeBean || ![sickLeave, annualLeave].includes(Number(dataDic.title))) return undefined
    return leaveBalanceText(typeName(dataDic, enumOptions('eAskLeaveType')) ?? '', dataDic.leaveTimeBean)
  }

  protected renderType() {
    return (
      <TypeField
        dataDic={this.props.dataDic}
        dictionary="eAskLeaveType"
        options={leaveOptions}
        tip="您好,您的账号当前未设置假期信息,请联系管理员配置"
        onPick={this.singleSelectAction}
      />
    )
  }
}

export class GoingOutBlock extends PeriodBlock {
  protected durationLabel = '外出时长'

  protected renderType() {
    return <TypeField dataDic={this.props.dataDic} dictionary="eBusinessTripType" onPick={this.checkDateTime} />
  }
}

const overtimeOptions = () =>
  enumOptions('eWorkOvertimeType')
    .filter(({ _selectValue }) => _selectValue === '加班申请')
    .slice(0, 1)

export class OvertimeBlock extends PeriodBlock {
  protected durationLabel = '加班时长'
  protected override decimals = 2

  protected override accepts() {
    const { dataDic } = this.props
    const refusal = endsBeforeStart(dataDic) ? endsTooEarly : isTooLong(dataDic) && endsTooLate
    if (refusal) this.showToast(refusal)
    return !refusal
  }

  protected renderType() {
    return (
      <TypeField
        dataDic={this.props.dataDic}
        dictionary="eWorkOvertimeType"
        options={overtimeOptions}
        onPick={this.checkDateTime}
      />
    )
  }
}

export class CompensatoryLeaveBlock extends PeriodBlock {
  protected durationLabel = '调休时长'

  protected override requestBalance(startDate: string) {
    const source = asText(this.props.dataDic.controlValue.daysOffSet)
    approvalServices.getMonthOvertime(source, startDate, balance => this.keep('monthOverTimeBean', balance), this)
  }

  protected override balanceText() {
    const { monthOverTimeBean, controlValue } = this.props.dataDic
    return monthOverTimeBean && overtimeBalanceText(controlValue.daysOffSet, monthOverTimeBean)
  }

  protected renderType() {
    return <LabelValueRow title="请假类型" text="调休" isMust />
  }
}
