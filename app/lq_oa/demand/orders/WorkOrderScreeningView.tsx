import { given } from '../../core/api/ask'
import { type emptyFilters, GlobalCache } from '../../core/globalCache'
import { resetWorkOrderData } from '../../core/listFilters'
import { statusValue_workOrder } from '../../core/text/statuses'
import { idOf, type SideFilterRow } from '../shared/filters/filters'
import { type ScreeningProps, SideFilterPanel } from '../shared/filters/SideFilterPanel'
import { WorkOrderStatus } from '../shared/records'

type WorkOrderFilterCache = ReturnType<typeof emptyFilters.workOrder>

const rows: SideFilterRow[] = [
  { as: 'person', label: '负责人', field: 'workOrder_fzrDic', channel: 'workOrderFzr', arrow: 'down' },
  {
    as: 'wheel',
    label: '状态',
    name: 'workOrder_statusName',
    id: 'workOrder_statusId',
    from: Object.keys(WorkOrderStatus),
    codeOf: statusValue_workOrder,
  },
  { as: 'person', label: '提报人', field: 'workOrder_informant', channel: 'workOrder_informant', arrow: 'down' },
  { as: 'range', label: '处理时间', start: 'workOrder_handle_startTime', end: 'workOrder_handle_endTime' },
  { as: 'range', label: '指派时间', start: 'workOrder_assign_startTime', end: 'workOrder_assign_endTime' },
]

/** The work-order filter as the list sends it; a range only with both its ends. */
export function workOrderQuery(keyWord: string, filter: WorkOrderFilterCache = GlobalCache) {
  const { workOrder_handle_startTime: processingStartTime, workOrder_handle_endTime: processingEndTime } = filter
  const { workOrder_assign_startTime: startTime, workOrder_assign_endTime: endTime } = filter
  return given({
    showDemandList: true,
    submitUserId: idOf(filter.workOrder_informant),
    keyWord,
    userId: idOf(filter.workOrder_fzrDic),
    orderStatus: filter.workOrder_statusId,
    ...(processingStartTime && processingEndTime && { processingStartTime, processingEndTime }),
    ...(startTime && endTime && { startTime, endTime }),
    // The service expects 2 here, although the list holds demand orders too.
    OrderType: 2,
  })
}

export const WorkOrderScreeningView = (props: ScreeningProps) => (
  <SideFilterPanel look="pool" rows={rows} onReset={resetWorkOrderData} {...props} />
)
