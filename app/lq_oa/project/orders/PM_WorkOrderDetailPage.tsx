/*
 * Loads one task order and shows its leads and a card for each task plan. Adding a plan opens a
 * form that receives the whole order, from which it takes the product. Deleting a plan saves at
 * once and then sends two events, one of which makes this page load again.
 */
import { RecordPage } from '../../components/page/RecordPage'
import type { Ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import type { AppEvent } from '../../core/events'
import { navigate } from '../../core/navigation/navigation'
import type { Id } from '../../core/types'
import { WorkOrderView } from '../../demand/shared/details/WorkOrderView'
import type { WorkOrder } from '../../demand/shared/records'
import { DemandPlanListItem } from '../shared/DemandPlanListItem'

/** One task order with its three kinds of lead and its task plans. */
export default class PM_WorkOrderDetailPage extends RecordPage<'PM_WorkOrderDetailPage', WorkOrder> {
  /**
   * The cards' actions and the deletion below send this event. Without it a deleted plan would
   * stay on the screen until the page is opened anew.
   */
  override reloadOn: AppEvent[] = ['refresh_demandMain_list']

  override source(): Ask<WorkOrder> | undefined {
    const { id } = this.params
    return id ? { url: 'TaskDemandOrderDetails', body: { id, demandPlanSortType: 1, planStage: 0 } } : undefined
  }

  /**
   * Deletes without asking first, unlike the deletion in the project lists. The event for work
   * orders is needed as well, because the list of orders behind this page shows how many plans
   * each order has.
   */
  private getDelPlan = (id: Id) =>
    save(this, {
      url: 'DelPlan',
      body: () => ({ id }),
      after: ['toast', ['refresh_workOrder_list', {}], ['refresh_demandMain_list', {}]],
    })

  override renderHeader() {
    return this.bar('工单详情')
  }

  override renderRecord(order: WorkOrder) {
    // The id of the route comes first, and the order's own is used if the route has none.
    const { id = order.id } = this.params
    return (
      <WorkOrderView
        order={order}
        leads={{
          '开发负责人：': order.developUserName,
          '设计负责人：': order.designUserName,
          '测试负责人：': order.testUserName,
        }}
        noteLabel="说明："
        plansTitle="任务计划"
        renderPlan={(plan, i) => (
          <DemandPlanListItem
            key={plan.id ?? i}
            // The screens that the card opens show the order's title from there.
            itemDic={{ ...plan, demandOrderName: order.title }}
            getDelPlan={this.getDelPlan}
          />
        )}
        onAdd={() => navigate('PM_AddDemandPlanPage', { id, dataDic: order, dataDetail: order })}
      />
    )
  }
}
