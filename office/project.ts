/*
 * Answers the paths for the stage lists, their counts, new tasks and sub tasks, and changes of the
 * person in charge. Demands, tasks and go-live plans are all plans in one store, told apart by
 * planStage and linked by parentPlanId; a sub task also has a parentTaskId. A hook on the store
 * checks after changes whether a demand can go live, and adds that plan by itself. A finished
 * demand can be assigned as a work order, whose id later tasks carry.
 */
import type { Company, Person } from './company.ts'
import { matchingPlans } from './demand/pool.ts'
import { stageRow } from './demand/present.ts'
import { type DemandStore, demandStore } from './demand/store.ts'
import { type Order, type Plan, Status } from './demand/types.ts'
import { type Call, ok, type Paths, pageOf, refuse } from './protocol.ts'

/**
 * Undefined until PlanAssign has made an order for the demand.
 */
const taskOrderOf = (store: DemandStore, demand: Plan) => store.orders.find(order => order.parentPlanId === demand.id)

/** A demand is ready to go live once it has been tested and none of its tasks is open. */
function openGoLive(store: DemandStore, plan: Plan, me: Person) {
  // The changed plan may be the demand or one of its tasks, so the check starts again from the
  // demand.
  const demand = store.demandOf(plan)
  const tasks = store.tasksOf(demand)
  const isTested = tasks.some(task => task.planStage === 4 && task.status === Status.done)
  const isOpened = store.plans.some(other => other.planStage === 5 && other.parentPlanId === demand.id)
  // The hook can run many times for one demand; isOpened keeps it to a single go-live plan. The
  // comparison counts a status below done as open, so it relies on the numeric order of Status.
  if (isOpened || !isTested || tasks.some(task => task.status < Status.done)) return
  // The demand's principals take over the new plan. Its dates aren't copied, so no time is set for
  // going live here.
  const { id, planName, describe, planType, priority, productId, versionId, moduleId, userId } = demand
  store.addPlan(
    { planStage: 5, parentPlanId: id, planName, describe, planType, priority, productId, versionId, moduleId, userId },
    me,
  )
}

/** The stages' lists, tasks and sub tasks, and who is in charge of them. */
export function projectPaths(company: Company): { paths: Paths } {
  const store = demandStore(company)
  store.afterChange.push((plan, me) => openGoLive(store, plan, me))

  // Sub tasks are left out. Without demandPlanStatus, a plan's status is compared with itself, so
  // all of them pass; planStage has no such default and must be given.
  const plansOf = (body: Call['body']) =>
    matchingPlans(store, body).filter(
      plan =>
        plan.planStage === body.planStage &&
        !plan.parentTaskId &&
        plan.status === (body.demandPlanStatus ?? plan.status),
    )
  const rowsOf = (plans: Plan[]) => plans.map(plan => stageRow(store, plan))

  // Both paths share the checks; the flag picks the first refusal and decides whether parentTaskId
  // is set.
  const addTask =
    (isSubTask: boolean): Paths[string] =>
    ({ body }, me) => {
      // The body is a list, of which the first entry is used. An empty list leaves the fields
      // undefined instead of throwing.
      const { parentPlanId, planName, planStage, userId, priority = 3, startTime, endTime } = body[0] ?? {}
      const parent = store.plan(parentPlanId)
      if (!parent) return refuse(isSubTask ? '父任务不存在' : '相关需求不存在')
      if (![2, 3, 4].includes(planStage)) return refuse('只有设计、开发和测试阶段可以新增任务')
      if (!planName?.trim()) return refuse('任务名称不能为空')
      if (!store.nameOf(userId)) return refuse('请选择负责人')
      // A sub task hangs on the demand as well: parentPlanId is the demand's id, and the task
      // above it goes into parentTaskId.
      const demand = store.demandOf(parent)
      store.addPlan(
        {
          planName,
          planStage,
          userId,
          priority,
          startTime,
          endTime,
          productId: parent.productId,
          versionId: parent.versionId,
          parentPlanId: demand.id,
          parentTaskId: isSubTask ? parent.id : undefined,
          demandOrderId: taskOrderOf(store, demand)?.id,
        },
        me,
      )
      return ok(null, '新增成功')
    }

  return {
    paths: {
      'v1/Demand/ProjectDemandPlanList': ({ body }) => pageOf(rowsOf(plansOf(body)), body),
      'v1/Demand/ProjectDemanPlanListCount'({ body }) {
        // Counted from the same rows as the list, with the same filters, so a status in the body
        // leaves the other status counts at 0.
        const rows = rowsOf(plansOf(body))
        const count = (fits: (row: (typeof rows)[number]) => unknown) => rows.filter(fits).length
        const inStatus = (status: number) => count(row => row.demandPlanStatusName.value === status)
        return ok({
          waiting: inStatus(Status.toPlan),
          start: inStatus(Status.toStart),
          demand: inStatus(Status.underWay),
          completed: inStatus(Status.done),
          change: count(row => row.change),
          overdue: count(row => row.overdue),
        })
      },
      'v1/Demand/TaskSubDemandPlanDetails'({ body }) {
        const plan = store.plan(body.id)
        return plan ? ok({ demandPlanDetails: rowsOf(store.tasksOf(plan)) }) : refuse('需求计划不存在')
      },
      'v1/Demand/MainDemandPlanList': () =>
        ok(
          plansOf({ planStage: 1 })
            .filter(plan => plan.status !== Status.closed)
            .map(({ id, planName, productId }) => ({ id, planName, productId })),
        ),
      'v1/Demand/AddMainTaskDemandPlans': addTask(false),
      'v1/Demand/AddSubTaskDemandPlans': addTask(true),

      'v1/Demand/ChangeDemandUser': store.onPlan((plan, { userId, why }, me) => {
        // The name serves as the check that the person exists and as the text of the record.
        const name = store.nameOf(userId)
        if (!name) return '请选择负责人'
        store.change(plan, me, { userId }, '指派', `负责人变更为${name}${why ? `<br/>备注：${why}` : ''}`)
      }, '指派成功'),
      'v1/Demand/PlanAssign': store.onPlan((plan, { userList, planFinishTime, versionId = plan.versionId }, me) => {
        if (plan.planStage !== 1 || plan.status !== Status.done) return '需求完成后才能指派工单'
        // Keeps a demand to one order, which taskOrderOf then finds by its parentPlanId.
        if (taskOrderOf(store, plan)) return '该需求的工单已指派'
        store.addOrder({
          orderType: 2,
          title: plan.planName,
          content: plan.describe,
          submitUserId: me.userId,
          leads: userList.map(({ userId, userType }: Order['leads'][number]) => ({ userId, userType })),
          planTime: planFinishTime,
          parentPlanId: plan.id,
          versionId,
        })
        // Saves the version chosen for the order on the demand too; when none is sent, it stays
        // the demand's own.
        store.change(plan, me, { versionId }, '指派工单')
      }, '指派成功'),

      'v1/Approval/ProcessByApprovalType': ({ body }) => ok(body.approvalType === 1 ? { id: 'golive' } : null),
    },
  }
}
