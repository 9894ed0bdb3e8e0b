import type { List } from '../../components/list/PagedList'
import { isWorkOrderData, resetWorkOrderData } from '../../core/listFilters'
import { FilterListPage, type ListFilter } from '../shared/filters/FilterListPage'
import type { WorkOrder } from '../shared/records'
import { WorkOrderCard } from './WorkOrderCard'
import { WorkOrderScreeningView, workOrderQuery } from './WorkOrderScreeningView'

/** Demand orders and task orders in one list. */
export default class WorkOrderManagementPage extends FilterListPage<'WorkOrderManagementPage', WorkOrder> {
  override filter: ListFilter = {
    isSet: isWorkOrderData,
    renderPanel: props => <WorkOrderScreeningView {...props} />,
    onDismiss: resetWorkOrderData,
  }

  /** Unlike the demand filter, this one is emptied when its list closes. */
  override componentWillUnmount() {
    super.componentWillUnmount()
    resetWorkOrderData()
  }

  override list(): List<WorkOrder> {
    return {
      url: 'DemandOrderList',
      query: workOrderQuery,
      overlay: 'pull',
      reloadOn: 'refresh_workOrder_list',
      renderRow: order => <WorkOrderCard order={order} onReassigned={() => this.reload()} />,
    }
  }

  override renderHeader() {
    return this.bar(this.params.moduleName || '工单管理')
  }
}
