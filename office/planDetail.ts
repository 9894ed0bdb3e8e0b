/*
 * Builds the table of paths for what can be done with a plan, on top of the demand store. It adds
 * the action menu and delivery state to the plan details, fills in four sample plans, then joins
 * the paths of reviews, follow-ups and deliveries with its own for handing over. Delivery results
 * are kept in plan.extra, where the detail part reads them back.
 */
import type { Company } from './company.ts'
import { demandStore } from './demand/store.ts'
import { deliveryPaths } from './planDetail/delivery.ts'
import { followUpPaths } from './planDetail/followUps.ts'
import { buttonsOf, isProjectPrincipal } from './planDetail/grants.ts'
import { reviewPaths } from './planDetail/reviews.ts'
import type { Paths } from './protocol.ts'

const deliveryState = (value: number) => ({ value, name: ['正常', '提前', '延期'][value] })

/** A plan's action menu, and the records of its stages, from the reviews to the delivery's acceptance. */
export function planDetailPaths(company: Company): { paths: Paths } {
  const store = demandStore(company)
  // Worked out per plan and person, so two people can get different menus. Until a delivery is
  // recorded, the state is 0, 正常.
  store.detailParts.push((plan, me) => ({
    buttonList: buttonsOf(store, plan, me),
    handOverDelayedName: plan.extra.handOverDelayedName ?? deliveryState(0),
  }))

  for (const plan of store.plans) {
    // An address already set is kept, whereas the delivery fields below overwrite what is there.
    if (['demand3', 'design3'].includes(plan.id)) plan.extra.svnUrl ??= `https://design.lanque.example/${plan.id}`
    if (['demand5', 'design4'].includes(plan.id))
      Object.assign(plan.extra, {
        rpIssueTime: `${plan.startTime} 00:00:00`,
        handOverTime: `${plan.actualEndTime} 00:00:00`,
        handOverDelayedName: deliveryState(2),
      })
  }

  return {
    paths: {
      ...reviewPaths(store),
      ...followUpPaths(store),
      ...deliveryPaths(store),
      'v1/Demand/v1/DemandHandOver': store.onPlan((plan, { rpIssueTime, handOverTime, handOverDelayed }, me) => {
        // Leaves before plan.extra is touched; the returned text is the reason for the refusal.
        if (!isProjectPrincipal(store, plan, me)) return '只有项目负责人可以填写交付结果'
        const handOverDelayedName = deliveryState(handOverDelayed)
        Object.assign(plan.extra, { rpIssueTime, handOverTime, handOverDelayedName })
        store.record(plan, me, '交付结果', `${handOverTime} 交付（${handOverDelayedName.name}）`)
      }, '保存成功'),
    },
  }
}
