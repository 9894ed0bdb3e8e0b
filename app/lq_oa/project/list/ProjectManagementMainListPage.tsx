/*
 * Lists the plans of a chosen product and stage, with counters above them and a filter panel at
 * the side. Both choices are kept in storage and enter the query together with the demand filter.
 * The chosen stage also decides the labels of the counters, the statuses that the panel offers and
 * the button in the header. After a deletion the refresh event brings new rows and counters.
 */
import { isDemandData } from '../../core/listFilters'
import { navigate } from '../../core/navigation/navigation'
import { statusValue_PM } from '../../core/text/statuses'
import type { Id } from '../../core/types'
import { chooser, type ListFilter, productChooser } from '../../demand/shared/filters/FilterListPage'
import { demandFilterQuery } from '../../demand/shared/filters/filters'
import { type PlanList, PlanListPage } from '../../demand/shared/filters/PlanListPage'
import { DemandPlanListItem } from '../shared/DemandPlanListItem'
import { isDemandStage, stageChoices, statusWordsOf } from '../shared/stages'
import { DemandPlanFilterPanel } from './DemandPlanFilterPanel'
import { deletePlan } from './deletePlan'

/** The counters of a stage. The first four are its statuses 1 to 4. */
type ProjectPlanStatistics = Record<'waiting' | 'start' | 'demand' | 'completed' | 'change' | 'overdue', number>

function counterLabels(stageWord: string): Record<keyof ProjectPlanStatistics, string> {
  // The order of the status words matters, since the first four are matched to the counters by
  // position. For the stage "需求" the first is "待规划".
  const [waiting, start, demand, completed] = statusWordsOf(stageWord)
  return { waiting, start, demand, completed, change: '时间变更', overdue: '已逾期' }
}

/** The plans and tasks of one stage under its counters. Product and stage are stored on the phone. */
export default class ProjectManagementMainListPage extends PlanListPage<'ProjectManagementMainListPage'> {
  /**
   * Product and stage are fields declared before `choosers`, which reads them while the object is
   * being built.
   */
  private product = productChooser('全部产品', { storageKey: 'productSelectDic' })
  private stage = chooser(stageChoices, { storageKey: 'statusName' })
  override choosers = [this.product, this.stage]
  override filter: ListFilter = {
    isSet: isDemandData,
    // Reads the choices when the panel is rendered, so its statuses follow a change of stage.
    renderPanel: props => (
      <DemandPlanFilterPanel productId={this.product.chosen.id} statusType={this.stage.chosen.name} {...props} />
    ),
  }

  private getDelPlan = (id: Id) => deletePlan(this, id)

  override plans(): PlanList {
    return {
      url: 'ProjectDemandPlanList',
      countersUrl: 'ProjectDemanPlanListCount',
      counters: [counterLabels(this.stage.chosen.name)],
      // A function, so that each load reads the present choices. Stage "开发" with the first product
      // gives planStage 3 and productId "product1". The counters are requested with the same body
      // as the rows, so they count what the filter selects.
      query: () => ({
        productId: this.product.chosen.id,
        planStage: this.stage.chosen.id,
        ...demandFilterQuery(statusValue_PM),
      }),
      renderRow: plan => <DemandPlanListItem itemDic={plan} getDelPlan={this.getDelPlan} />,
      start: 300,
    }
  }

  override renderHeader() {
    // The chosen id is turned into a number for the comparison and for the route. Stages 1 and 5
    // offer a new demand, while stage 3 offers a new task and passes { planStage: 3 }.
    const planStage = Number(this.stage.chosen.id)
    const button = isDemandStage(planStage)
      ? { text: '新增需求', onPress: () => navigate('AddNewDemandPage', { id: '' }) }
      : { text: '新增任务', onPress: () => navigate('AddParentTask', { planStage }) }
    return this.bar(this.params.moduleName || '项目管理', { button })
  }
}
