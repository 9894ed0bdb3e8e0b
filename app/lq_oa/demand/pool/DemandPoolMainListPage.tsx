import { isDemandData, resetDemandData } from '../../core/listFilters'
import { type ListFilter, productChooser } from '../shared/filters/FilterListPage'
import { demandFilterQuery } from '../shared/filters/filters'
import { type PlanList, PlanListPage } from '../shared/filters/PlanListPage'
import { poolStatusCode } from '../shared/records'
import { DemandPoolPlanItem } from './DemandPoolPlanItem'
import { DemandScreeningView } from './DemandScreeningView'

/** The fields of the counters response with their labels, page by page. */
const DemandPoolStatistics: PlanList['counters'] = [
  {
    change: '需求时间变更',
    developmentChange: '开发时间变更',
    overdue: '需求已逾期',
    developmentOverdue: '开发已逾期',
    waiting: '待规划',
  },
  { start: '待开始', demand: '需求中', scheduling: '待排期', stayDevelopment: '待开发', development: '研发中' },
  { completed: '已完成' },
]

/** The company's demands, or those of one application, read-only. */
export default class DemandPoolMainListPage extends PlanListPage<'DemandPoolMainListPage'> {
  private product = productChooser('全部需求', { by: 'wheel' })
  override choosers = [this.product]
  override filter: ListFilter = {
    isSet: isDemandData,
    renderPanel: props => <DemandScreeningView productId={this.product.chosen.id} {...props} />,
    onDismiss: resetDemandData,
  }

  override plans(): PlanList {
    return {
      url: 'DemandPlanList',
      countersUrl: 'StatisticalOverview',
      counters: DemandPoolStatistics,
      query: () => ({ productId: this.product.chosen.id, ...demandFilterQuery(poolStatusCode) }),
      renderRow: plan => <DemandPoolPlanItem itemDic={plan} />,
    }
  }

  override renderHeader() {
    return this.bar(this.params.moduleName || '需求列表')
  }
}
