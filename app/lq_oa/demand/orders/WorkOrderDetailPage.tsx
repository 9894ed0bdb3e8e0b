import { RecordPage } from '../../components/page/RecordPage'
import type { Ask } from '../../core/api/ask'
import { navigate } from '../../core/navigation/navigation'
import { DemandPoolPlanItem } from '../pool/DemandPoolPlanItem'
import { WorkOrderView } from '../shared/details/WorkOrderView'
import type { WorkOrder } from '../shared/records'

/** One demand order with its plans. */
export default class WorkOrderDetailPage extends RecordPage<'WorkOrderDetailPage', WorkOrder> {
  override source(): Ask<WorkOrder> | undefined {
    const { id } = this.params
    return id ? { url: 'DemandOrderDetails', body: { id, demandPlanSortType: 1, demandPlanStatus: 0 } } : undefined
  }

  override renderHeader() {
    return this.bar('工单详情')
  }

  override renderRecord(order: WorkOrder) {
    const { id = order.id, itemDic = order } = this.params
    return (
      <WorkOrderView
        order={order}
        leads={{ '指派负责人：': itemDic?.userName }}
        noteLabel="指派说明："
        plansTitle="需求计划"
        renderPlan={(plan, i) => <DemandPoolPlanItem key={plan.id ?? i} itemDic={plan} />}
        onAdd={() => navigate('AddDemandPlanPage', { id, dataDic: order, callback: () => this.reload() })}
      />
    )
  }
}
