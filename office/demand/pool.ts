/*
 * Reads the demand pool: lists, counters, details, records and the choices for forms.
 * matchingPlans applies the conditions that hold for plans of any stage; rowsOf narrows them to
 * stage 1 and a pool status and turns them into rows. The list and its counters both start from
 * rowsOf, so the same conditions give matching figures. Handlers here change no plan.
 */
import { type Call, ok, type Paths, pageOf, refuse } from '../protocol.ts'
import { planDetail, poolRow, poolStatus } from './present.ts'
import type { DemandStore } from './store.ts'
import { type Plan, Status } from './types.ts'

/** Whether a day or time lies between two days; without both, everything does. */
export const isWithin = (time: string | undefined, first?: string, last?: string) =>
  !first || !last || (!!time && time.slice(0, 10) >= first && time.slice(0, 10) <= last)

/** The plans that fit a list's conditions, whatever their stage and status; drafts never do. */
export function matchingPlans(store: DemandStore, body: Call['body']): Plan[] {
  return store.plans.filter(plan => {
    // The order is taken from the plan that demandOf returns, not from the plan's own
    // demandOrderId. It may be missing, so the conditions below allow for undefined.
    const order = store.order(store.demandOf(plan).demandOrderId)
    // An empty condition fits everything. Otherwise both sides are compared as text, so the number
    // 7 fits '7', and a plan without the value does not fit.
    const is = (key: string, value?: string) => !body[key] || String(body[key]) === value
    // Without an order the plan's name stands in for the title and its own submitter for the
    // order's. A userId can hold several ids joined by commas, hence the split: looking for 'u1'
    // must not find 'u12'. Plans without a start are placed by their creation time, of which
    // isWithin compares just the day, so the last day counts in full.
    return (
      plan.planStatus !== 1 &&
      plan.planName.includes(body.keyWord ?? '') &&
      (order?.title ?? plan.planName).includes(body.approvalName ?? '') &&
      (!body.userId || plan.userId.split(',').includes(body.userId)) &&
      is('approvalId', order?.approvalId) &&
      is('submitUserId', order?.submitUserId ?? plan.submitUserId) &&
      is('productId', plan.productId) &&
      is('versionId', plan.versionId) &&
      is('moduleId', plan.moduleId) &&
      isWithin(plan.startTime || plan.createTime, body.startTime, body.endTime)
    )
  })
}

/** The pool's lists, a plan's detail and records, and the lists that forms and filters choose from. */
export function poolPaths(store: DemandStore): Paths {
  // The catalogue's demands tab numbers the statuses differently, but its request looks like the pool's: the pool's codes hold.
  const rowsOf = (body: Call['body']) =>
    matchingPlans(store, body)
      .filter(plan => plan.planStage === 1)
      .filter(plan => !body.demandPlanStatus || poolStatus(plan).value === body.demandPlanStatus)
      .map(plan => poolRow(store, plan))

  // Counts stage 1 plans in the whole store, drafts included, independent of a list's conditions.
  const countOf = (key: 'versionId' | 'moduleId', id: string) =>
    store.plans.filter(plan => plan.planStage === 1 && plan[key] === id).length

  // Returns copies with the count added, so the stored versions stay free of it. Without a product
  // it takes those of all products.
  const versionsOf = (productId?: string) =>
    store.versions
      .filter(version => !productId || version.productId === productId)
      .map(version => ({ ...version, demandNumber: countOf('versionId', version.id) }))

  // Starts at the parent '' and calls itself with each module's id until no children are found. A
  // module of another product is left out together with its branch.
  const modulesOf = (productId: string | undefined, parentId: string): object[] =>
    store.modules
      .filter(module => module.parentId === parentId && (!productId || module.productId === productId))
      .map(module => ({
        ...module,
        demandNumber: countOf('moduleId', module.id),
        children: modulesOf(productId, module.id),
      }))

  return {
    'v1/Demand/DemandPlanList': ({ body }) => pageOf(rowsOf(body), body),
    'v1/Demand/DemanPlanListCount'({ body }) {
      const rows = rowsOf(body)
      // Counts rows, not changes: a plan re-timed twice adds one. Zero and undefined are falsy and
      // add nothing.
      const count = (fits: (row: (typeof rows)[number]) => unknown) => rows.filter(fits).length
      // The states exclude one another, but a row can be in a state and among the changed or
      // overdue ones too, so the figures do not add up to the total.
      const inState = (value: number) => count(row => row.demandPlanStatusName.value === value)
      return ok({
        change: count(row => row.change),
        developmentChange: count(row => row.developmentChange),
        overdue: count(row => row.overdueDays),
        developmentOverdue: count(row => row.developOverdueDays),
        waiting: inState(8),
        start: inState(1),
        demand: inState(2),
        scheduling: inState(3),
        stayDevelopment: inState(4),
        development: inState(5),
        completed: inState(6),
      })
    },
    'v1/Demand/DemandPlanDetails'(call, me) {
      const plan = store.plan(call.body.id)
      return plan ? ok(planDetail(store, plan, call, me)) : refuse('需求计划不存在')
    },
    'v1/Demand/DemandRecordList': ({ body }) => ok(store.plan(body.id)?.records ?? []),
    'v1/Demand/MeDemandPlanList': ({ body }, me) =>
      pageOf(
        store.plans
          .filter(plan => plan.planStage === 1 && plan.submitUserId === me.userId)
          .filter(plan => plan.planName.includes(body.keyWord ?? ''))
          .filter(plan => plan.planStatus === (body.planStatusName ?? plan.planStatus))
          .filter(plan => plan.productId === (body.productId ?? plan.productId))
          .sort((a, b) => a.planStatus - b.planStatus)
          .map(({ id, planName, priority, createTime, planStatus: value }) => {
            // The sort above orders by planStatus, ascending, and works on the array that filter
            // made, so the store's own order is untouched.
            const planStatusName = { value, name: value === 1 ? '草稿' : '已提交' }
            return { id, planName, priority, createTime, planStatusName }
          }),
        body,
      ),
    'v1/Demand/CheckDemandPlanTime': ({ body }, me) =>
      ok(
        store.plans
          .filter(plan => (body.userIds ?? [me.userId]).some((id: string) => plan.userId.split(',').includes(id)))
          .filter(plan => plan.planStatus !== 1 && plan.status < Status.done)
          .filter(
            ({ startTime, endTime }) => startTime && endTime && startTime <= body.endTime && endTime >= body.startTime,
          )
          .map(({ userId, startTime, endTime, planName, priority }) => {
            // What arrives here shares at least one day with the requested span: a plan from the
            // 10th to the 14th meets a request from the 14th to the 20th. Drafts, finished plans
            // and plans without both days have dropped out. Without userIds the check is about the
            // person asking.
            return { realName: store.nameOf(userId), startTime, endTime, planName, priority }
          }),
      ),

    'v1/Demand/AllProductList': () => ok(store.products.map(({ id, name }) => ({ id, name }))),
    'v1/Demand/AllVersionList': ({ body }) => ok(versionsOf(body.id).map(({ id, name }) => ({ id, name }))),
    'v1/Demand/DemandVersionList': ({ body }) =>
      pageOf(
        versionsOf(body.id).filter(({ name }) => name.includes(body.keyWord ?? '')),
        { pageSize: 1000, ...body },
      ),
    'v1/Demand/DemandProductModuleList': ({ body }) => ok(modulesOf(body.id, '')),
  }
}
