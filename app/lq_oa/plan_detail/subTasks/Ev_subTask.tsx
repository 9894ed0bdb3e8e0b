/*
 * Lists the sub tasks of a plan and lets the person in charge add one. Deleting doesn't touch the
 * list directly: it sends out an event, and this list reloads on the same event.
 */
import type { List } from '../../components/list/PagedList'
import { save } from '../../core/api/save'
import { push } from '../../core/navigation/navigation'
import type { Id } from '../../core/types'
import type { DemandPlan } from '../../demand/shared/records'
import { SubTaskListItem } from '../../project/shared/DemandPlanListItem'
import { type StageList, StageListPage } from '../blocks/StageListPage'

/** The sub tasks of one task. */
export default class Ev_subTask extends StageListPage<'Ev_subTask', DemandPlan> {
  /**
   * An arrow property keeps `this` bound when the function is handed to the card as a prop.
   */
  private getDelPlan = (id: Id) =>
    save(this, { url: 'DelPlan', body: () => ({ id }), after: ['toast', ['refresh_demandMain_list', {}]] })

  private addSubTask = () => {
    // Prefers the list row and falls back to the plan; with neither, the press does nothing.
    const itemDic = this.params.itemDic ?? this.params.dataDic
    if (itemDic) push('AddSubTask', { itemDic })
  }

  override records(): StageList<DemandPlan> {
    const { dataDic } = this.params
    return {
      title: '子任务',
      button: !!dataDic?.isPrincipal && { text: '新增子任务', onPress: this.addSubTask },
      url: 'SubTaskDemandPlanDetails',
      renderRow: task => (
        <SubTaskListItem
          // The screens that the card opens show this as the task's demand.
          itemDic={{ ...task, demandOrderName: dataDic?.title }}
          getDelPlan={this.getDelPlan}
        />
      ),
    }
  }

  /**
   * 'if empty' limits the network error view to an empty list, so a failed reload leaves loaded
   * rows in place.
   */
  override list(): List<DemandPlan> {
    return { ...super.list(), onNetworkError: 'if empty', reloadOn: 'refresh_demandMain_list' }
  }
}
