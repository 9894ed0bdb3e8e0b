import { type Button, FormPage } from '../../../components/form/FormPage'
import type { Row } from '../../../components/form/FormRows'
import { SameTimeDemandView } from '../../../components/form/SameTimeDemandView'
import { save } from '../../../core/api/save'
import type { RouteName } from '../../../core/navigation/routes'
import { isType } from '../../../core/text/formats'
import type { Id } from '../../../core/types'
import type { WorkOrder } from '../records'

export interface OrderPlanValues {
  demandName: string
  startDate: string
  endDate: string
  priority?: string
}

export const noPlan: OrderPlanValues = { demandName: '', startDate: '', endDate: '' }

/** Adds a plan to a work order. Its stage is that of the lead who adds it. Each kind of order has a subclass. */
export abstract class OrderPlanForm<R extends RouteName, V extends OrderPlanValues> extends FormPage<R, V> {
  /** Counts the picked dates: each pick requests the plans of the period again, even if the day is the same. */
  private dateChoices = 0

  abstract productId(): Id | undefined

  /** What the plan's record holds besides the common fields. */
  extraFields(): object {
    return {}
  }

  /** The `onChange` of the date row. */
  protected onDates = () => {
    this.dateChoices += 1
    this.forceUpdate()
  }

  protected samePeriodRow(): Row<V> {
    const { startDate, endDate } = this.values
    return {
      as: 'own',
      render: () => (
        <SameTimeDemandView round={this.dateChoices} page={this} hasNoUser startTime={startDate} endTime={endDate} />
      ),
    }
  }

  getAddDemandPlan() {
    const { demandName, startDate, endDate, priority } = this.values
    const { id, dataDic } = this.params as { id?: Id; dataDic?: WorkOrder }
    const productId = this.productId()
    const role = dataDic ? isType(dataDic) : -1
    save(this, {
      url: 'AddDemandPlan',
      check: [
        [!demandName, '请输入需求名称'],
        [!productId, '请选择所属产品'],
        [startDate && endDate && endDate < startDate, '结束时间不能早于开始时间'],
        [!priority, '请选择优先级'],
      ],
      body: () => [
        {
          startTime: startDate,
          endTime: endDate,
          demandOrderId: id,
          planName: demandName,
          productId,
          ...this.extraFields(),
          priority: Number(priority),
          ...(role !== -1 && { planStage: role }),
        },
      ],
      after: ['leave', 'callback', ['refresh_workOrder_list', {}], ['refresh_demandMain_list', {}]],
    })
  }

  override buttons(): Button[] {
    return [['确定', () => this.getAddDemandPlan()]]
  }
}
