/*
 * Keeps the follow-ups of demands in a list in memory and answers the paths that list, read, save
 * and delete them. Who may change one is decided through its plan: the plan leads to a product,
 * and the product names its project principal. The same check grants the buttons and guards
 * deletion, so the two agree.
 */
import type { Person } from '../company.ts'
import { type DemandStore, now } from '../demand/store.ts'
import { ok, type Paths, refuse } from '../protocol.ts'
import { daysAgo, editAndDelete, isProjectPrincipal } from './grants.ts'

/**
 * Raised a day before it was resolved: with days 1, poseTime is two days ago, resolveTime and
 * createTime yesterday.
 */
const sample = (id: string, demandPlanId: string, days: number, content: string) => ({
  id,
  demandPlanId,
  content,
  poseTime: daysAgo(days + 1),
  resolveTime: daysAgo(days),
  createTime: daysAgo(days),
})

type FollowUp = ReturnType<typeof sample>

/** The issues raised on a demand, which its project principal keeps. */
export function followUpPaths(store: DemandStore): Paths {
  // Reassigned on deletion, so the functions below must read this variable and not hold on to the
  // array.
  let followUps = [
    sample('follow1', 'demand3', 1, '调休余额是否也要提醒？已与人事确认：年假和调休都提醒，到期前三十天各一次。'),
    sample('follow2', 'demand3', 3, '原型缺少余额为零时的页面，已补充。'),
    sample('follow3', 'demand5', 22, '批量审批是否包含在本期，已确认放到下一版。'),
  ]
  const find = (id: unknown) => followUps.find(followUp => followUp.id === id)
  const mayChange = ({ demandPlanId }: FollowUp, me: Person) => isProjectPrincipal(store, store.plan(demandPlanId), me)
  // The name shown is that of the product's project principal, looked up at each call, not of
  // whoever wrote the entry.
  const present = (followUp: FollowUp, me: Person) => ({
    ...followUp,
    realName: store.nameOf(store.product(store.plan(followUp.demandPlanId)?.productId)?.projectUserId),
    buttonList: mayChange(followUp, me) ? editAndDelete : [],
  })

  return {
    'v1/Demand/GetDemandFollowList': ({ body }, me) =>
      ok(followUps.filter(one => one.demandPlanId === body.demandPlanId).map(one => present(one, me))),
    'v1/Demand/GetDemandFollow'({ query }, me) {
      const followUp = find(query.id)
      return ok(followUp ? present(followUp, me) : null)
    },
    'v1/Demand/AddUpdateDemandFollow': store.onPlan((plan, { id, poseTime, resolveTime, content }, me) => {
      if (!isProjectPrincipal(store, plan, me)) return '只有项目负责人可以填写跟进'
      const fields = { poseTime, resolveTime, content }
      // A known id is edited in place, an unknown one is refused, and without an id a new entry
      // goes to the front.
      const known = find(id)
      if (known) Object.assign(known, fields)
      else if (id) return '跟进不存在'
      else followUps.unshift({ id: store.newId('follow'), demandPlanId: plan.id, createTime: now(), ...fields })
    }, '保存成功'),
    'v1/Demand/DeleteDemandFollow'({ body }, me) {
      const followUp = find(body.id)
      if (!followUp || !mayChange(followUp, me)) return refuse('跟进不存在或无权删除')
      followUps = followUps.filter(other => other !== followUp)
      return ok(null, '删除成功')
    },
  }
}
