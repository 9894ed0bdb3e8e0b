/*
 * Keeps the reviews of plans and takes them from submission to audit. A principal of the plan
 * submits one as pending; its submitter may edit or delete it until the reviewer passes or rejects
 * it, after which it is fixed. Submissions and audits are also recorded on the plan. Reviews are
 * stored with ids and codes, and turned into names, attachments and buttons for the person asking
 * when they are read.
 */
import dayjs from 'dayjs'
import type { Person } from '../company.ts'
import { attachFiles } from '../demand/present.ts'
import { type DemandStore, now } from '../demand/store.ts'
import { sampleFile } from '../files.ts'
import { type Call, ok, type Paths, refuse } from '../protocol.ts'
import { daysAgo, editAndDelete, isPrincipal } from './grants.ts'

interface Review {
  id: string
  demandPlanId: string
  /**
   * Who submitted it, and so who may change it while it is pending.
   */
  applyUserId: string
  /** The reviewer. */
  userId: string
  playerIds: string[]
  planTime: string
  createTime: string
  fileList: string[]
  /**
   * Written by the submitter and again by the reviewer, whose text replaces the earlier one.
   */
  bug1?: string
  bug2?: string
  /** 0 pending, 1 passed, 2 not passed. */
  auditStatus: number
  /**
   * Given by the reviewer, whereas auditTime is taken from the clock.
   */
  actualTime?: string
  auditTime?: string
  bugLevel?: string
}

function sampleReviews({ company }: DemandStore): Review[] {
  // Planned for two days after its creation, and audited that day if a result is given. With days
  // 5, it was created five days ago and audited three days ago. Spreading an undefined auditStatus
  // adds nothing, and more comes last so that it wins over the defaults.
  const review = (id: string, demandPlanId: string, days: number, more: Partial<Review>): Review => ({
    id,
    demandPlanId,
    applyUserId: 'u1',
    userId: 'u5',
    playerIds: [],
    planTime: dayjs()
      .add(2 - days, 'day')
      .format('YYYY-MM-DD 00:00:00'),
    createTime: daysAgo(days),
    fileList: [],
    auditStatus: 0,
    ...(more.auditStatus && { actualTime: daysAgo(days - 2), auditTime: daysAgo(days - 2) }),
    ...more,
  })
  // Three reviews share these two arrays, so a change has to replace them, as saving does, and not
  // alter them in place.
  const ofDemand = { playerIds: ['u4', 'u7'], fileList: [sampleFile(company, '余额提醒原型.png')] }
  return [
    review('review1', 'demand3', 1, { ...ofDemand, bug1: '已补充余额不足时的提示。' }),
    review('review2', 'demand3', 2, { ...ofDemand, applyUserId: 'u5', userId: 'u1' }),
    review('review3', 'demand3', 5, {
      ...ofDemand,
      auditStatus: 2,
      bugLevel: 'B',
      bug1: '没有说明余额不足时如何提示。',
    }),
    review('review4', 'design3', 1, { applyUserId: 'u5', userId: 'u1', bug1: '状态标签的颜色与规范不一致。' }),
    review('review5', 'design3', 4, { auditStatus: 1, bug1: '无', bug2: '空列表页缺少插图。' }),
    review('review6', 'demand5', 23, { auditStatus: 1, playerIds: ['u4'], bugLevel: 'E', bug1: '个别文案需要统一。' }),
  ]
}

/** The person in charge of a demand or a design submits a review; only its reviewer audits it, and only once. */
export function reviewPaths(store: DemandStore): Paths {
  let reviews = sampleReviews(store)
  const find = (id: unknown) => reviews.find(review => review.id === id)
  // Used for the buttons, for editing and for deletion, so what is offered matches what is
  // accepted.
  const mayChange = (review: Review, me: Person) => review.auditStatus === 0 && review.applyUserId === me.userId

  function present(review: Review, call: Call, me: Person) {
    // What is taken out here is replaced below; the rest, userId and the remarks included, goes
    // out as stored.
    const { applyUserId, playerIds, fileList, auditStatus, bugLevel = '', ...fields } = review
    return {
      ...fields,
      applyUserName: store.nameOf(applyUserId),
      realName: store.nameOf(review.userId),
      userList: playerIds.map(userId => ({ userId, realName: store.nameOf(userId) })),
      auditStatusName: { value: auditStatus, name: ['待审核', '通过', '不通过'][auditStatus] },
      bugLevelName: { name: bugLevel },
      url: store.plan(review.demandPlanId)?.extra.svnUrl ?? '',
      attachFiles: attachFiles(store, fileList, call),
      isAuditPrincipal: review.userId === me.userId,
      buttonList: mayChange(review, me) ? editAndDelete : [],
    }
  }

  return {
    'v1/Demand/GetDemandReviewList': (call, me) =>
      ok(reviews.filter(one => one.demandPlanId === call.body.demandPlanId).map(one => present(one, call, me))),
    'v1/Demand/GetDemandReview'(call, me) {
      const review = find(call.query.id)
      return ok(review ? present(review, call, me) : null)
    },
    'v1/Demand/AddUpdateDemandReview': store.onPlan((plan, body, me) => {
      const { id, planTime, userId, playerIds, bug1, bug2, fileList = [] } = body
      if (!planTime || !store.nameOf(userId)) return '请填写计划评审日期和评审人'
      // The || also turns a null into an empty list, which the default for fileList wouldn't do.
      const fields = { planTime, userId, playerIds: playerIds || [], bug1, bug2, fileList }
      // An edit depends on who submitted the review; being a principal of the plan is asked only
      // for a new one.
      if (id) {
        const review = find(id)
        if (!review || !mayChange(review, me)) return '只能修改自己提交且未审核的评审'
        // void drops the object that Object.assign returns, so a successful edit ends with
        // undefined, just as a new submission does.
        return void Object.assign(review, fields)
      }
      if (!isPrincipal(plan, me)) return '只有负责人可以提交评审'
      const submitted = { id: store.newId('review'), applyUserId: me.userId, createTime: now(), auditStatus: 0 }
      reviews.unshift({ ...submitted, demandPlanId: plan.id, ...fields })
      store.record(plan, me, '评审', `提交评审，评审人：${store.nameOf(userId)}`)
    }, '提交成功'),
    'v1/Demand/AuditDemandReview'({ body: { id, actualTime, auditStatus, bugLevel, bug1, bug2 } }, me) {
      const review = find(id)
      const plan = store.plan(review?.demandPlanId)
      // One refusal covers an unknown review, a missing plan and the wrong person.
      if (!plan || review?.userId !== me.userId) return refuse('只有评审人可以审核')
      // Both results, 1 and 2, count as audited, so a rejected review can't be judged again.
      if (review.auditStatus) return refuse('该评审已审核')
      // Remarks left out of the call arrive as undefined and clear what was stored.
      Object.assign(review, { actualTime, auditStatus, bugLevel, bug1, bug2, auditTime: now() })
      store.record(plan, me, '评审', auditStatus === 1 ? '评审通过' : '评审不通过')
      return ok(null, '审核成功')
    },
    'v1/Demand/DeleteDemandReview'({ body }, me) {
      const review = find(body.id)
      if (!review || !mayChange(review, me)) return refuse('只能删除自己提交且未审核的评审')
      reviews = reviews.filter(other => other !== review)
      return ok(null, '删除成功')
    },
  }
}
