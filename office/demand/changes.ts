/*
 * Moves plans through their two phases, demand and development, and lets forms edit them. Both
 * phases run through phasePaths, which differs between them just by the table of field names and a
 * few conditions. A step checks the plan's state, computes the changed fields with a text for the
 * record, and passes both to store.change. The actions given to store.onPlan return a text when
 * they must refuse and nothing when they succeed. Development steps need a finished demand phase.
 */
import type { Person } from '../company.ts'
import { type Call, ok, type Paths, refuse, replaced } from '../protocol.ts'
import { planDetail } from './present.ts'
import type { DemandStore } from './store.ts'
import { type Plan, Status } from './types.ts'

type Body = Call['body']

/** Under which fields a plan keeps each of its two phases; the requests of both use the same keys. */
const demand = {
  status: 'status',
  start: 'startTime',
  end: 'endTime',
  actualStart: 'actualStartTime',
  actualEnd: 'actualEndTime',
  progress: 'progress',
  change: 'change',
} as const
/**
 * Has the same keys as the table above, so one step can write either phase: start stands for
 * startTime there and for developStartTime here.
 */
const development = {
  status: 'developStatus',
  start: 'developStartTime',
  end: 'developEndTime',
  actualStart: 'actualDevelopStartTime',
  actualEnd: 'actualDevelopEndTime',
  progress: 'developProgress',
  change: 'developmentChange',
} as const

const wrongState = '当前状态不能进行此操作'

/** Scheduling, re-timing, starting and reporting one phase. */
function phasePaths(store: DemandStore, phase: typeof demand | typeof development) {
  // Prefixes the kinds and texts of the records, which both phases put on the same plan.
  const word = phase === development ? '开发' : ''
  const step = (from: number[], kind: string, act: (plan: Plan, body: Body) => [fields: object, text: string]) =>
    store.onPlan((plan, body, me) => {
      // The phase's own status has to be in the step's list. For development the demand status
      // must be done as well, whatever the development status says.
      if (!from.includes(plan[phase.status]) || (phase === development && plan.status !== Status.done))
        return wrongState
      // Runs before store.change, so it sees the plan's old values; retime needs this to add one
      // to the former count.
      const [fields, text] = act(plan, body)
      store.change(plan, me, fields, word + kind, text)
    }, `${kind}成功`)
  // Requests name the days startTime and endTime in both phases; the computed keys direct them to
  // the phase's own fields.
  const days = (body: Body) => ({ [phase.start]: body.startTime, [phase.end]: body.endTime })
  // Exactly the number 100 finishes the phase, while 60 keeps it under way. start uses this too,
  // so a phase started at 100 is done at once. An empty note is left out of the fields and so does
  // not replace the plan's note.
  const reported = ({ progress, progressNote, actualEndTime }: Body) => ({
    [phase.status]: progress === 100 ? Status.done : Status.underWay,
    [phase.progress]: progress,
    [phase.actualEnd]: actualEndTime,
    ...(progressNote && { progressNote }),
  })
  // Scheduling can be repeated until the phase starts. After that its days change through retime,
  // which counts the changes, so a plan re-timed twice goes from 0 to 2. Starting also sets the
  // planned end from the body. For development, scheduling takes the version and the developers
  // along, with the developers sent as userId.
  return {
    schedule: step([Status.toPlan, Status.toStart], '排期', (_plan, body) => [
      {
        ...days(body),
        [phase.status]: Status.toStart,
        ...(phase === development && { versionId: body.versionId, developUserIds: body.userId }),
      },
      `${word}计划时间为 ${body.startTime} 至 ${body.endTime}`,
    ]),
    retime: step([Status.toStart, Status.underWay], '时间变更', (plan, body) => [
      { ...days(body), [phase.change]: plan[phase.change] + 1 },
      `${word}计划时间变更为 ${body.startTime} 至 ${body.endTime}，原因：${body.why}`,
    ]),
    start: step([Status.toStart], '启动', (_plan, body) => [
      { ...reported(body), [phase.actualStart]: body.actualStartTime, [phase.end]: body.endTime },
      `${word}于 ${body.actualStartTime} 启动，进度 ${body.progress}%`,
    ]),
    report: step([Status.underWay], '上报', (_plan, body) => [reported(body), `${word}进度更新为 ${body.progress}%`]),
  }
}

/** What every form of a plan sends, and what some of them send besides. */
const edited = (body: Body, ...more: (keyof Plan & string)[]): Partial<Plan> => ({
  ...replaced(body, 'planName', 'productId', 'moduleId', ...more),
  planType: body.planType ?? 0,
  priority: Number(body.priority),
  fileList: body.fileList ?? [],
})

/**
 * What the form of one's own demand sends beyond the common fields, for adding and for editing
 * alike.
 */
const ownFields = ['describe', 'startTime', 'endTime', 'planStatus'] as const

/** Without a remark or developers in the body the plan keeps its own: not every form sends them. */
const editedInFull = (body: Body): Partial<Plan> => ({
  ...edited(body, 'describe', 'versionId', 'userId'),
  ...(body.remark && { progressNote: body.remark }),
  ...(body.userIdList && { developUserIds: body.userIdList }),
})

/**
 * The code is the index of its name: hasDoc 1 gives 有. An empty first entry keeps the place of 0
 * where the names begin at 1.
 */
const codedFields: Record<string, string[]> = {
  hasDoc: ['没有', '有'],
  debugStatus: ['', '优', '良', '不需要联调'],
  hasAutoTest: ['无', '有'],
}

/** The content that the form of each stage sends. */
const contentFields = [
  ['rpExplainTime', 'svnUrl', 'hasDoc'],
  ['svnUrl', 'designPageCount'],
  ['debugStatus'],
  ['testCaseTime', 'testFuncTime', 'hasAutoTest', 'designPageCount'],
  ['rpExplainTime', 'svnUrl', 'hasDoc'],
]

/** A stage's content, as the detail sends it back. */
const stageContent = ({ planStage }: Plan, body: Body) =>
  Object.fromEntries(
    contentFields[planStage - 1].map(key => {
      // A coded key changes its name and shape: hasDoc 1 is kept as hasDocName with value 1 and
      // name 有, while svnUrl stays as sent. The stage counts from 1 and picks the list of keys, so
      // other keys of the body are ignored.
      const value = body[key]
      return codedFields[key] ? [`${key}Name`, { value, name: codedFields[key][value] }] : [key, value]
    }),
  )

/** The paths that write a plan, of any stage, or move it on. */
export function changePaths(store: DemandStore): Paths {
  const ofDemand = phasePaths(store, demand)
  const ofDevelopment = phasePaths(store, development)
  // The message depends on the body, which is why EditMeDemandPlan builds its onPlan handler anew
  // for each call.
  const ownMessage = (body: Body) => (body.planStatus === 1 ? '草稿已保存' : '提交成功')

  function edit(plan: Plan, body: Body, me: Person, fields: Partial<Plan>) {
    const { productId, moduleId, versionId } = fields
    // A module or version that is not found does not block the edit, so forms may leave either
    // out. One that is found must belong to the product sent with it.
    const parts = [store.module(moduleId), store.version(versionId)]
    if (parts.some(part => part && part.productId !== productId)) return '模块或版本不属于所选产品'
    store.change(plan, me, fields, '编辑', `编辑了“${body.planName}”`)
  }

  return {
    'v1/Demand/DemandPlanScheduling': ofDemand.schedule,
    'v1/Demand/EditPlan': ofDemand.retime,
    'v1/Demand/StartPlan': ofDemand.start,
    'v1/Demand/StartProgress': ofDemand.report,
    'v1/Demand/SchedulingDevelop': ofDevelopment.schedule,
    'v1/Demand/SchedulingDevelopTime': ofDevelopment.retime,
    'v1/Demand/StartDevelop': ofDevelopment.start,
    'v1/Demand/StartDevelopProgress': ofDevelopment.report,
    'v1/Demand/ClosePlan': store.onPlan((plan, { why }, me) => {
      // Compares by order, so done and the statuses numbered above it can no longer be closed.
      if (plan.status >= Status.done) return wrongState
      store.change(plan, me, { status: Status.closed }, '关闭', `关闭原因：${why}`)
    }, '关闭成功'),

    'v1/Demand/EditDemandPlan': store.onPlan(
      (plan, body, me) =>
        edit(
          plan,
          body,
          me,
          // Only the form of a stage's content comes without a description.
          'describe' in body
            ? editedInFull(body)
            : { ...edited(body, 'versionId'), extra: { ...plan.extra, ...stageContent(plan, body) } },
        ),
      '保存成功',
    ),
    'v1/Demand/EditDemandPlanRelationOrder': store.onPlan((plan, { demandOrderId, demandOrderChangeDesc }, me) => {
      const order = store.order(demandOrderId)
      if (!order) return '工单不存在'
      // The text is built from the order's title, so the order has to be looked up even though the
      // plan keeps just its id.
      store.change(plan, me, { demandOrderId }, '变更来源', `来源工单变更为“${order.title}” ${demandOrderChangeDesc}`)
    }, '变更成功'),
    'v1/Demand/GetWaitingDemandPlanInfo'(call, me) {
      const plan = store.plan(call.body.id)
      return plan ? ok(planDetail(store, plan, call, me)) : refuse('需求计划不存在')
    },
    'v1/Demand/EditWaitingDemandPlan': store.onPlan(
      (plan, body, me) =>
        plan.status === Status.toPlan
          ? edit(plan, body, me, edited(body, 'describe', 'startTime', 'endTime', 'demandOrderId'))
          : wrongState,
      '保存成功',
    ),

    'v1/Demand/AddMeDemandPlan'({ body }, me) {
      // Begins in the state that scheduling and EditWaitingDemandPlan require, for drafts as well;
      // a draft is told apart by planStatus 1, not by this status.
      store.addPlan({ ...edited(body, ...ownFields), planName: body.planName, status: Status.toPlan }, me)
      return ok(null, ownMessage(body))
    },
    'v1/Demand/EditMeDemandPlan': (call, me) =>
      store.onPlan(
        (plan, body) =>
          plan.planStatus === 1 ? edit(plan, body, me, edited(body, ...ownFields)) : '已提交的需求不能再编辑',
        ownMessage(call.body),
      )(call, me),
  }
}
