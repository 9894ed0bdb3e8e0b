/*
 * Turns stored plans and orders into the objects that callers get, resolving ids to names through
 * the store and deriving states and day counts. The shapes build on one another: stageRow extends
 * poolRow, planDetail extends stageRow, and orderDetail extends orderRow. A later spread replaces
 * earlier fields of the same name, so the order inside the returned objects matters.
 */
import dayjs from 'dayjs'
import type { Person } from '../company.ts'
import { addressOf } from '../files.ts'
import type { Call } from '../protocol.ts'
import type { DemandStore } from './store.ts'
import { type Order, type Plan, Status } from './types.ts'

/** Plans and orders as the service sends them. */

const poolWords = ['待开始', '需求中', '待排期', '待开发', '开发中', '已完成', '已关闭', '待规划']
const stageNames = ['需求', '设计', '开发', '测试', '上线']
const stageWords = [
  '待规划 待开始 需求中 已完成 已关闭',
  '待排期 待设计 设计中 已完成 已关闭',
  '待排期 待开发 开发中 已完成 已关闭',
  '待排期 待测试 测试中 已完成 已关闭',
  '待排期 待验收 验收中 已上线 已关闭',
]

/** The pool's one state follows from the statuses of the demand and of its development. */
export function poolStatus({ status, developStatus }: Plan) {
  // Once the demand is done, its development decides: developStatus 3 gives 3 + 2 = 5, the fifth
  // word, 开发中. Otherwise the list maps the status, so toPlan gives 8 and closed gives 7; its 0
  // holds the place of done, which never gets there.
  const value = status === Status.done ? developStatus + 2 : [8, 1, 2, 0, 7][status - 1]
  return { value, name: poolWords[value - 1] }
}

/**
 * Stage and status both count from 1: stage 5 with status 4 picks the last line and its fourth
 * word, 已上线.
 */
export const stageStatus = ({ status, planStage }: Plan) => ({
  value: status,
  name: stageWords[planStage - 1].split(' ')[status - 1],
})

/**
 * Times of day don't count. A missing or empty end means today; the `||` is needed because dayjs
 * reads undefined as now, but an empty string as an invalid date.
 */
const daysBetween = (from?: string, to?: string) =>
  dayjs(to || undefined)
    .startOf('day')
    .diff(dayjs(from).startOf('day'), 'day')
/** The days from the first to the last, both counted; what starts in the future has none yet. */
const lengthOf = (start?: string, end?: string) => (start ? Math.max(0, daysBetween(start, end) + 1) : 0)
/**
 * Without an actual end the delay runs up to today. Due on the 5th and ended on the 8th gives 3;
 * an early end gives 0, not a negative number.
 */
const lateBy = (plan: Plan, due?: string, end?: string) =>
  due && plan.status !== Status.closed ? Math.max(0, daysBetween(due, end)) : 0

export const attachFiles = ({ company }: DemandStore, ids: string[] = [], { base = '' }: Call) =>
  ids.flatMap(id => {
    // An id is the file's position counted from 1, so "3" reads index 2. An id that finds nothing
    // yields an empty list, which flatMap drops.
    const file = company.files[Number(id) - 1]
    if (!file) return []
    const fileSize = file.bytes.length
    const fileSizeStr = `${(fileSize / 1024).toFixed(2)}KB`
    return { fileId: id, fileName: file.name, filePath: addressOf(base, id, file.name), fileSize, fileSizeStr }
  })

/** A plan as a row of the pool. */
export function poolRow(store: DemandStore, plan: Plan) {
  // Taken out so that the spread below doesn't send them; demandPlanStatusName replaces both
  // statuses.
  const { records, extra, fileList, developUserIds, status, developStatus, ...fields } = plan
  return {
    ...fields,
    productName: store.product(plan.productId)?.name ?? '',
    versionName: store.version(plan.versionId)?.name ?? '',
    demandOrderName: store.order(plan.demandOrderId)?.title ?? '',
    userName: store.nameOf(plan.userId),
    demandPlanStatusName: poolStatus(plan),
    overdueDays: lateBy(plan, plan.endTime, plan.actualEndTime),
    developOverdueDays: lateBy(plan, plan.developEndTime, plan.actualDevelopEndTime),
  }
}

/** A plan as a row of project management, with its sub tasks. */
export function stageRow(store: DemandStore, plan: Plan): ReturnType<typeof poolRow> & Record<string, unknown> {
  const row = poolRow(store, plan)
  // Task orders name the demand as their parent, so the demand and its tasks count as assigned
  // together.
  const isAssigned = store.orders.some(order => order.parentPlanId === store.demandOf(plan).id)
  return {
    ...row,
    planNo: plan.id.toUpperCase(),
    demandPlanStatusName: stageStatus(plan),
    planStageName: { value: plan.planStage, name: stageNames[plan.planStage - 1] },
    planCount: store.tasksOf(plan).length,
    assignStatusName: isAssigned ? { value: 1, name: '已指派' } : { value: 0, name: '未指派' },
    workingHours: lengthOf(plan.startTime, plan.endTime),
    actualWorkingHours: lengthOf(plan.actualStartTime, plan.actualEndTime),
    overdue: row.overdueDays,
    children: store.subTasksOf(plan).map(task => stageRow(store, task)),
  }
}

/** A plan's full record. A demand that is asked for without a stage carries the pool's state. */
export function planDetail(store: DemandStore, plan: Plan, call: Call, me: Person) {
  const isPool = plan.planStage === 1 && !(call.body.PlanStage ?? call.body.planStage)
  const demand = store.demandOf(plan)
  // Without the middle test, a demand that has no order would match all other plans without one,
  // as undefined equals undefined.
  const related = store.plans.filter(
    other => other !== demand && other.demandOrderId && other.demandOrderId === demand.demandOrderId,
  )
  // `plan.extra` and then the parts come last, so their fields win over those above, and a later
  // part wins over an earlier one.
  return {
    ...stageRow(store, plan),
    ...(isPool && { demandPlanStatusName: poolStatus(plan) }),
    demandPlanId: plan.id,
    title: demand.planName,
    planTypeName: { value: plan.planType, name: ['0', '新增', '优化', 'bug'][plan.planType] },
    moduleName: store.module(plan.moduleId)?.name ?? '',
    attachFiles: attachFiles(store, plan.fileList, call),
    developUserName: store.nameOf(plan.developUserIds.join(',')),
    developUserNameIdList: plan.developUserIds.map(id => ({ id, name: store.nameOf(id) })),
    record: plan.records,
    sourceUserName: store.nameOf(store.order(demand.demandOrderId)?.submitUserId ?? demand.submitUserId),
    related: related.map(other => ({ id: other.id, name: other.planName, demandPlanStatusName: poolStatus(other) })),
    isPrincipal: plan.userId.split(',').includes(me.userId),
    isProjectPrincipal: store.product(plan.productId)?.projectUserId === me.userId,
    buttonList: [],
    ...plan.extra,
    ...Object.assign({}, ...store.detailParts.map(part => part(plan, me))),
  }
}

/**
 * Sub tasks can carry the order's id too; they are left out because stageRow nests them under
 * their parent task.
 */
export const plansOfOrder = (store: DemandStore, order: Order) =>
  store.plans.filter(plan => plan.demandOrderId === order.id && !plan.parentTaskId)

export function orderRow(store: DemandStore, order: Order) {
  const { leads, fileList, content, background, ...fields } = order
  const plans = plansOfOrder(store, order)
  // In a demand order, a done demand is over only when its development is done or closed too (6 or
  // 7). `every` is true for an empty list, so finishedName also tests the length.
  const isOver = (plan: Plan) => (order.orderType === 1 ? [6, 7].includes(poolStatus(plan).value) : plan.status >= 4)
  return {
    ...fields,
    productName: store.product((store.plan(order.parentPlanId) ?? plans[0])?.productId)?.name ?? '',
    versionName: store.version(order.versionId)?.name ?? '',
    submitUserName: store.nameOf(order.submitUserId),
    userName: store.nameOf([...new Set(leads.map(({ userId }) => userId))].join(',')),
    userNameIdList: leads.map(({ userId, userType }) => ({ id: userId, name: store.nameOf(userId), userType })),
    orderStatusName: order.processingTime ? { value: 2, name: '已处理' } : { value: 1, name: '待处理' },
    finishedName: { value: Number(plans.length > 0 && plans.every(isOver)) },
    demandNameIdList: plans.map(({ id, planName }) => ({ id, name: planName })),
  }
}

export function orderDetail(store: DemandStore, order: Order, call: Call) {
  const row = orderRow(store, order)
  // Someone who leads in two roles is named under both, though the row's userName lists them once.
  const names = (role: number) =>
    row.userNameIdList.flatMap(({ name, userType }) => (userType === role ? name : [])).join(',')
  const parent = store.plan(order.parentPlanId)
  return {
    ...row,
    content: order.content,
    background: order.background,
    attachFiles: attachFiles(store, order.fileList, call),
    demandPlanDetails: plansOfOrder(store, order).map(plan => (parent ? stageRow : poolRow)(store, plan)),
    designUserName: names(2),
    developUserName: names(3),
    testUserName: names(4),
    parentDemondPlan: parent && poolRow(store, parent),
  }
}
