import { Component } from 'react'
import { GlobalCache } from '../../core/globalCache'
import { Toast } from '../../core/toast'
import type { Amount, BlockProps, ExpenseLine } from '../form/types'
import { ClaimLines } from './ClaimLines'
import { type Field, Fields, LabelValueRow } from './fields'
import { numberAfter, sumOf } from './travelLines'

const fields: Field<ExpenseLine>[] = [
  { field: 'reason', label: '用途', placeholder: '请填写用途' },
  { field: 'money', label: '金额', as: 'number', placeholder: '请填写金额' },
]

const lineAfter = (last?: ExpenseLine): ExpenseLine => ({ indexs: numberAfter(last), reason: '', money: '' })
const totalOf = (lines: ExpenseLine[]) => sumOf(lines.map(({ money }) => money))

/** Expenses, each with a purpose and an amount. The control gets its `moneyList` only when a line is touched. */
export class ExpenseReimbursementBlock extends Component<BlockProps, { total: Amount }> {
  /** Changed in place. `changed` gives this array to the control. */
  private lines = this.props.dataDic.moneyList?.length ? this.props.dataDic.moneyList : [lineAfter()]
  override state = { total: this.props.dataDic.moneyList ? totalOf(this.lines) : 0 }

  private changed = (field?: keyof ExpenseLine) => {
    this.props.dataDic.moneyList = this.lines
    if (field !== 'reason') this.setState({ total: totalOf(this.lines) })
  }

  private add = () => {
    this.lines.push(lineAfter(this.lines[this.lines.length - 1]))
    this.forceUpdate()
  }

  private delete = (position: number) => {
    if (this.lines.length === 1) return Toast.showJs('至少保留一张报销单')
    this.lines.splice(position, 1)
    this.changed()
  }

  override render() {
    return (
      <>
        <LabelValueRow title="领款人" text={GlobalCache.userInfo?.realName} />
        <ClaimLines
          lines={this.lines}
          total={this.state.total}
          renderLine={line => <Fields record={line} fields={fields} onChange={this.changed} />}
          onAdd={this.add}
          onDelete={this.delete}
        />
      </>
    )
  }
}
