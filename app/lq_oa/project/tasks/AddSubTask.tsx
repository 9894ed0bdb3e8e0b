import { rowStageOf } from '../shared/stages'
import { TaskForm, type TaskKind } from './TaskForm'

/** A sub task under the task in `itemDic`, whose stage, product and demand it takes. */
export default class AddSubTask extends TaskForm<'AddSubTask'> {
  override kind(): TaskKind {
    const parent = this.params.itemDic
    return {
      title: '新增子任务',
      url: 'AddSubTaskDemandPlans',
      hasLongName: true,
      demandRow: { as: 'info', label: '相关需求', placeholder: '请选择相关需求', value: parent?.demandOrderName },
      place: {
        planStage: rowStageOf(parent),
        productId: parent?.productId,
        parentDemandId: parent?.parentPlanId,
        parentPlanId: parent?.id,
      },
    }
  }
}
