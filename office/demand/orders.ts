/*
 * Lists work orders, hands them to other leads and creates or deletes plans. Handing on and adding
 * a plan first find the order and then ask mayHandle whether the person may act on it. A new plan
 * takes its link to the order, its parent plan and its version from the order and not from the
 * request. Deleting works on the plan alone, through store.onPlan.
 */
import type { Person } from '../company.ts'
import { type Call, ok, type Paths, pageOf, refuse } from '../protocol.ts'
import { isWithin } from './pool.ts'
import { orderDetail, orderRow } from './present.ts'
import type { DemandStore } from './store.ts'
import { type Order, Status } from './types.ts'

/** The leads of an order may handle it, and for a task order also whoever assigned it. */
const mayHandle = (order: Order, { userId }: Person) =>
  order.leads.some(lead => lead.userId === userId) || (order.orderType !== 1 && order.submitUserId === userId)

/** Work orders: listed, handed on, and given plans. */
export function orderPaths(store: DemandStore): Paths {
  // Serves two paths, as both kinds of order are looked up and presented in the same way.
  const detail: Paths[string] = call => {
    const order = store.order(call.body.id)
    return order ? ok(orderDetail(store, order, call)) : refuse('工单不存在')
  }

  // The two forms send their leads in different shapes, so leadsOf turns the body into leads and
  // the checks are shared.
  const reassign =
    (leadsOf: (body: Call['body']) => Order['leads']): Paths[string] =>
    ({ body }, me) => {
      const order = store.order(body.id)
      if (!order) return refuse('工单不存在')
      if (!mayHandle(order, me)) return refuse('只有工单负责人可以改派')
      const leads = leadsOf(body)
      // An empty selection is refused, because it would leave the order without a lead to handle
      // it.
      if (!leads.length) return refuse('请选择改派人')
      // Replaces the whole list. Whoever hands an order on and is not in the new list loses the
      // right to handle it, except the submitter of a task order.
      order.leads = leads
      return ok(null, '改派成功')
    }

  // In the list below, a condition that is missing falls back to the row's own value and so
  // compares equal to itself. Filtering works on the presented rows, because the status and the
  // names of the people are read from there.
  return {
    'v1/Demand/DemandOrderList': ({ body }) =>
      pageOf(
        store.orders
          .map(order => orderRow(store, order))
          .filter(
            row =>
              row.title.includes(body.keyWord ?? '') &&
              row.submitUserId === (body.submitUserId ?? row.submitUserId) &&
              row.orderStatusName.value === (body.orderStatus ?? row.orderStatusName.value) &&
              (!body.userId || row.userNameIdList.some(({ id }) => id === body.userId)) &&
              isWithin(row.processingTime, body.processingStartTime, body.processingEndTime) &&
              isWithin(row.createTime, body.startTime, body.endTime),
          ),
        body,
      ),
    'v1/Demand/DemandOrderSelect': () =>
      ok(store.orders.filter(order => order.orderType === 1).map(({ id, title }) => ({ id, name: title }))),
    'v1/Demand/DemandOrderDetails': detail,
    'v1/Demand/TaskDemandOrderDetails': detail,
    'v1/Demand/DemandOrderSend': reassign(body =>
      (body.userId ?? []).map((userId: string) => ({ userId, userType: 1 })),
    ),
    'v1/Demand/TaskDemandOrderSend': reassign(body =>
      (body.userList ?? []).map(({ userId, userType }: Order['leads'][number]) => ({ userId, userType })),
    ),

    'v1/Demand/AddDemandPlan'({ body }, me) {
      // The body is a list, of which the first entry is used. An empty list becomes an empty
      // object and ends at the check for the order.
      const sent = body[0] ?? {}
      const order = store.order(sent.demandOrderId)
      if (!order) return refuse('工单不存在')
      if (!mayHandle(order, me)) return refuse('只有工单负责人可以新增计划')
      if (!sent.planName?.trim()) return refuse('需求名称不能为空')
      if (!store.product(sent.productId)) return refuse('所属产品不存在')
      // Empty strings for the days become undefined, and a plan without a userId goes to the
      // person who adds it. An order of type 1 gives stage 1 whatever was sent; other orders take
      // the stage sent, or 3 without one.
      store.addPlan(
        {
          planName: sent.planName,
          productId: sent.productId,
          priority: sent.priority,
          startTime: sent.startTime || undefined,
          endTime: sent.endTime || undefined,
          userId: sent.userId || me.userId,
          planStage: order.orderType === 1 ? 1 : (sent.planStage ?? 3),
          demandOrderId: order.id,
          parentPlanId: order.parentPlanId,
          versionId: order.versionId,
        },
        me,
      )
      return ok(null, '新增成功')
    },
    'v1/Demand/DelPlan': store.onPlan(plan => {
      // Once scheduled, a plan has left toPlan and stays.
      if (plan.status !== Status.toPlan) return '已排期的计划不能删除'
      store.removePlan(plan)
    }, '删除成功'),
  }
}
