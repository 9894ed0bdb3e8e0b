/*
 * Answers the paths for design suggestions, sub tasks, code audits and the acceptance of a
 * delivery. Suggestions live in a list of their own, while scores and acceptance are written to
 * plan.extra, from which the audit list reads the scores. The samples are seeded through the same
 * helpers that the saving paths use, so both have one shape. Suggestions belong to their author;
 * audits and acceptance belong to the project principal.
 */
import dayjs from 'dayjs'
import type { Person } from '../company.ts'
import { attachFiles, stageRow } from '../demand/present.ts'
import { type DemandStore, now } from '../demand/store.ts'
import type { Plan } from '../demand/types.ts'
import { sampleFile } from '../files.ts'
import { type Call, ok, type Paths, refuse } from '../protocol.ts'
import { isProjectPrincipal } from './grants.ts'

/** The last records of a plan: suggestions on its design, sub tasks, the code review and the delivery's acceptance. */

interface Suggestion {
  id: string
  demandPlanId: string
  content: string
  /**
   * 1 is shown as 是 and 0 as 否.
   */
  optimizeStatus: number
  fileList: string[]
  /**
   * The author, the one person who may change or delete the suggestion.
   */
  userId: string
  createTime: string
  /**
   * Renewed at each save, while createTime stays as it was.
   */
  reviseTime: string
}

/**
 * The position is the level: 1 is A(-10), 3 is S(满分). CodeAudit refuses a level that has no name
 * here.
 */
const levelNames = ['', 'A(-10)', 'B(-5)', 'S(满分)']

/**
 * Once codeLevelName is in a plan's extra, the audit list counts that plan as audited.
 */
const scoreFields = (value: number, matchDegree: number) => ({
  codeLevelName: { value, description: levelNames[value] },
  matchDegree,
})

/**
 * A space means that a time is already there: '2025-09-12' becomes '2025-09-12 00:00:00', while
 * '2025-09-12 08:30:00' is kept.
 */
const withTime = (day: string) => (day.includes(' ') ? day : `${day} 00:00:00`)

function acceptanceFields(store: DemandStore, body: Call['body']) {
  // Both times must be strings, since withTime looks inside them; userIds may be left out.
  const { handOverTime, handOverDelayed, acceptTime, acceptStatus, userIds = [] } = body
  return {
    handOverTime: withTime(handOverTime),
    handOverDelayedName: { value: handOverDelayed, name: ['正常', '提前', '延期'][handOverDelayed] },
    handOverDelayedDays: Number(body.handOverDelayedDays),
    acceptTime: withTime(acceptTime),
    acceptStatusName:
      acceptStatus === '' ? null : { value: acceptStatus, name: acceptStatus ? '可以交付' : '不可以交付' },
    testAcceptUserList: userIds.map((id: string) => ({ id, name: store.nameOf(id) })),
  }
}

function suggestionPaths(store: DemandStore): Paths {
  const sample = (id: string, days: number, content: string, optimizeStatus: number, fileList: string[] = []) => {
    // Just the day is calculated. The digits of 15:20:00 aren't format tokens and come out as
    // written.
    const createTime = dayjs().subtract(days, 'day').format('YYYY-MM-DD 15:20:00')
    const demandPlanId = 'design3'
    return { id, demandPlanId, content, optimizeStatus, fileList, userId: 'u1', createTime, reviseTime: createTime }
  }
  // Newest first, the order that adding at the front keeps up.
  const suggestions: Suggestion[] = [
    sample('suggestion2', 1, '列表卡片改为两列排布，一屏可以看到更多审批。', 0),
    sample('suggestion1', 3, '待审批的卡片直接露出“同意”按钮，常见的请假不必再进入详情。', 1, [
      sampleFile(store.company, '卡片草图.png'),
    ]),
  ]
  const find = (id: unknown) => suggestions.find(suggestion => suggestion.id === id)
  // The raw status and file list are taken out and go back as a value with its name and as
  // attachments; the other fields pass through.
  const present = ({ optimizeStatus: value, fileList, ...fields }: Suggestion, call: Call) => ({
    ...fields,
    optimizeStatusName: { value, name: value ? '是' : '否' },
    attachFiles: attachFiles(store, fileList, call),
  })
  // Gives the first reason that applies, or false when the change is allowed. The missing
  // suggestion comes first, so that it isn't reported as somebody else's.
  const refusalFor = (suggestion: Suggestion | undefined, me: Person) =>
    (!suggestion && '建议不存在') || (suggestion?.userId !== me.userId && '只能修改或删除自己的建议')

  return {
    'v1/Demand/GetDemandOptimizeList': call =>
      ok(suggestions.filter(one => one.demandPlanId === call.body.demandPlanId).map(one => present(one, call))),
    'v1/Demand/GetDemandOptimize'(call) {
      const suggestion = find(call.query.id)
      return suggestion ? ok(present(suggestion, call)) : refuse('建议不存在')
    },
    'v1/Demand/AddUpdateDemandOptimize'({ body }, me) {
      const { id, demandPlanId, content, optimizeStatus, fileList = [] } = body
      const old = find(id)
      // With an id this is an edit, and an unknown id is refused instead of being added as new.
      // Without one, the author check is skipped.
      const refusal = (!store.plan(demandPlanId) && '需求计划不存在') || (id && refusalFor(old, me))
      if (refusal) return refuse(refusal)
      const fields = { demandPlanId, content, optimizeStatus, fileList, reviseTime: now() }
      // Assigning into the stored object leaves its id, author and createTime alone, as none of
      // them is among the fields.
      if (old) Object.assign(old, fields)
      else suggestions.unshift({ id: store.newId('suggestion'), userId: me.userId, createTime: now(), ...fields })
      return ok(null, '保存成功')
    },
    'v1/Demand/DeleteDemandOptimize'({ body }, me) {
      const refusal = refusalFor(find(body.id), me)
      if (refusal) return refuse(refusal)
      // The index can't be -1 here, because refusalFor has already turned down an unknown id;
      // splice would take -1 as the last entry.
      suggestions.splice(
        suggestions.findIndex(({ id }) => id === body.id),
        1,
      )
      return ok(null, '删除成功')
    },
  }
}

function seedDeliveries(store: DemandStore) {
  // The casts only quiet the type check: 'develop4' and 'sub2' must be among the sample plans, or
  // building the office throws.
  const finished = store.plan('develop4') as Plan
  const { actualEndTime: day } = finished
  // Delivered and accepted on the day the work ended, state 2 (延期), late by 1 day.
  const delivery = { handOverTime: day, acceptTime: day, handOverDelayed: 2, handOverDelayedDays: 1 }
  const acceptance = acceptanceFields(store, { ...delivery, acceptStatus: 1, userIds: ['u5', 'u7'] })
  Object.assign(finished.extra, scoreFields(3, 98), acceptance)
  Object.assign((store.plan('sub2') as Plan).extra, scoreFields(2, 85))
}

export function deliveryPaths(store: DemandStore): Paths {
  seedDeliveries(store)
  // An unknown plan gives an empty list here, not a refusal.
  const subTasksIn = ({ body }: Call) => {
    const task = store.plan(body.demandPlanId)
    return task ? store.subTasksOf(task) : []
  }

  return {
    ...suggestionPaths(store),
    'v1/Demand/SubTaskDemandPlanDetails': call => ok(subTasksIn(call).map(task => stageRow(store, task))),
    'v1/Demand/GetCodeAuditDemandPlanList'(call, me) {
      const task = store.plan(call.body.demandPlanId)
      if (!task) return refuse('需求计划不存在')
      // The task itself comes first, then its sub tasks, so all can be scored from one list.
      return ok(
        [task, ...subTasksIn(call)].map(plan => ({
          demandPlanId: plan.id,
          planName: plan.planName,
          progress: plan.progress,
          codeAuditStatus: plan.extra.codeLevelName ? 1 : 0,
          codeLevelName: plan.extra.codeLevelName ?? null,
          matchDegree: plan.extra.matchDegree ?? 0,
          realName: store.nameOf(plan.userId),
          isProjectPrincipal: isProjectPrincipal(store, plan, me),
        })),
      )
    },
    'v1/Demand/CodeAudit'({ body }, me) {
      const { demandPlanIdList = [], codeLevel, matchDegree } = body
      const plans = store.plans.filter(({ id }) => demandPlanIdList.includes(id))
      // Finding fewer plans than ids means that one is unknown. An id sent twice is refused as
      // well: two ids, one plan found.
      if (!plans.length || plans.length < demandPlanIdList.length) return refuse('需求计划不存在')
      if (!plans.every(plan => isProjectPrincipal(store, plan, me))) return refuse('只有项目负责人可以审核代码')
      if (!levelNames[codeLevel]) return refuse('代码质量不正确')
      // All checks come before this loop, so a refused request leaves no plan scored.
      for (const plan of plans) {
        Object.assign(plan.extra, scoreFields(codeLevel, Number(matchDegree)))
        store.record(plan, me, '代码审核', `代码质量 ${levelNames[codeLevel]}，逻辑匹配 ${Number(matchDegree)}%`)
      }
      return ok(null, '审核成功')
    },
    'v1/Demand/HandOverAccept': store.onPlan((plan, body, me) => {
      if (!isProjectPrincipal(store, plan, me)) return '只有项目负责人可以验收'
      // Replaces handOverTime and handOverDelayedName too, the same two fields that DemandHandOver
      // writes.
      Object.assign(plan.extra, acceptanceFields(store, body))
      store.record(plan, me, '交付验收', `${body.handOverTime} 交付，${body.acceptTime} 验收`)
    }, '保存成功'),
  }
}
