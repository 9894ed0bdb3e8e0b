import { TaskForm, type TaskKind } from './TaskForm'

/** A task of one stage under a demand that the user picks. */
export default class AddParentTask extends TaskForm<'AddParentTask'> {
  override kind(): TaskKind {
    const { planStage } = this.params
    const { demand } = this.values
    return {
      title: '新增任务',
      url: 'AddMainTaskDemandPlans',
      demandRow: {
        as: 'choice',
        field: 'demand',
        label: '相关需求',
        placeholder: '请选择相关需求',
        star: true,
        from: { url: 'MainDemandPlanList', body: () => ({ planStage }), name: 'planName' },
        early: true,
      },
      check: [[!demand, '请选择相关需求']],
      place: { planStage, productId: demand?.productId, parentPlanId: demand?.id },
    }
  }
}
