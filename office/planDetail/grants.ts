/*
 * Decides who may act on a plan and which menu entries that gives them. The checks compare the
 * person's userId with the plan's own principals or with the project principal of its product, and
 * the menu combines them with stage and status.
 */
import dayjs from 'dayjs'
import type { Person } from '../company.ts'
import type { DemandStore } from '../demand/store.ts'
import { type Plan, Status } from '../demand/types.ts'

/** Who may do what with a plan and its records. */

export const daysAgo = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD 10:20:00')

/**
 * A plan can have several principals, as in 'u1,u5'. Splitting compares whole ids, so 'u1' doesn't
 * match 'u10'.
 */
export const isPrincipal = (plan: Plan, me: Person) => plan.userId.split(',').includes(me.userId)

/**
 * Without a plan or a product the left side is undefined, which equals no userId, so the answer is
 * false.
 */
export const isProjectPrincipal = (store: DemandStore, plan: Plan | undefined, me: Person) =>
  store.product(plan?.productId)?.projectUserId === me.userId

export const editAndDelete = [
  { value: 8, name: '删除' },
  { value: 6, name: '编辑' },
]

/** The entries of a plan's action menu, by its stage and status. */
export function buttonsOf(store: DemandStore, plan: Plan, me: Person) {
  const { planStage: stage, status } = plan
  // Stages count from 1, the list from 0.
  const word = ['需求', '设计', '开发', '测试', '上线'][stage - 1]
  const isMine = (...statuses: number[]) => isPrincipal(plan, me) && statuses.includes(status)
  const isOpen = isMine(Status.toPlan, Status.toStart, Status.underWay)
  const isAssigned = store.orders.some(order => order.parentPlanId === plan.id)
  // Stage 3 gives 13 for 开发排期 and 19 for 启动开发. Over five stages these run from 11 to 15 and from
  // 17 to 21, clear of the fixed values.
  const buttons: [isGranted: boolean, value: number, name: string][] = [
    [isMine(Status.toPlan), 10 + stage, `${word}排期`],
    [isMine(Status.toStart), 16 + stage, `启动${word}`],
    [isMine(Status.underWay), 22, '上报进度'],
    [isMine(Status.toStart, Status.underWay), 16, '变更时间'],
    [isOpen, 9, '指派'],
    [isMine(Status.underWay) && stage <= 2, 10, '新建评审'],
    [isMine(Status.done) && stage === 1 && !isAssigned, 23, '指派工单'],
    [isProjectPrincipal(store, plan, me) && stage === 1 && [3, 4].includes(status), 27, '新建跟进'],
    [isMine(Status.underWay) && stage === 4, 28, '提bug'],
    [isOpen && stage === 3 && !plan.parentTaskId, 30, '子任务'],
  ]
  return buttons.filter(([isGranted]) => isGranted).map(([, value, name]) => ({ value, name }))
}
