import { type UploadedFile, uploaded } from '../../../core/host/files'
import { assignManId, fileIdList, planTypeId } from '../../../core/text/formats'
import type { Id, PickedUser } from '../../../core/types'
import { demandDays } from '../actions/planRequests'
import { type DemandPlanDetail, priorities } from '../records'

/** What the forms of a plan hold, how a loaded plan fills them, and what they send. */

export const planTypeNameList = ['新增', '优化', 'bug']

export const priorityList = priorities.map(name => ({ name, value: name }))

/** An entry of one of the service's lists. */
export interface Listed {
  id?: Id
  name: string
  /** Taken from the loaded plan, not picked: it is looked up in its list before it is sent. */
  isStored?: boolean
}

/** The modules come after the products: their request sends the product's id. */
export const listNames = ['product', 'module', 'version', 'order'] as const

export type ListName = (typeof listNames)[number]

/** A list that hasn't arrived is missing. */
export type PlanLists = Partial<Record<ListName, Listed[]>>

export interface PlanValues extends Partial<Record<ListName, Listed>> {
  /** The record as it was loaded; none for a new plan. */
  plan?: DemandPlanDetail
  planName: string
  desc: string
  remark: string
  planTypeName?: string
  /** A picked one is sent as a text, the plan's own as it came. */
  priority?: { name: string; value: string | number }
  /** The person in charge, as a list of one. */
  fzrDic: PickedUser[]
  developList: PickedUser[]
  dataList: UploadedFile[]
  startDate: string
  endDate: string
}

export const emptyPlan: PlanValues = {
  planName: '',
  desc: '',
  remark: '',
  fzrDic: [],
  developList: [],
  dataList: [],
  startDate: '',
  endDate: '',
}

/** The service names a missing type "0". */
export function planTypeOf({ planTypeName }: DemandPlanDetail) {
  const name = String(planTypeName?.name ?? '')
  return name === '0' ? '' : name
}

/** An entry that was deleted since can come without its name. */
const stored = (id?: Id, name?: string) => (id || name ? { id, name: name ?? '', isStored: true } : undefined)

/** The remark stays empty: a save adds a new one to the plan's. */
export const planValuesOf = (plan: DemandPlanDetail): PlanValues => ({
  ...emptyPlan,
  plan,
  planName: plan.planName ?? '',
  desc: plan.describe ?? '',
  planTypeName: planTypeOf(plan),
  product: stored(plan.productId, plan.productName),
  module: stored(plan.moduleId, plan.moduleName),
  version: stored(plan.versionId, plan.versionName),
  order: stored(plan.demandOrderId, plan.demandOrderName),
  priority: plan.priority && Number(plan.priority) ? { name: String(plan.priority), value: plan.priority } : undefined,
  fzrDic: plan.userId ? [{ id: plan.userId, name: plan.userName ?? '' } as PickedUser] : [],
  developList: plan.developUserNameIdList ?? [],
  dataList: (plan.attachFiles ?? []).map(uploaded),
  ...demandDays(plan),
})

/**
 * The id to send, if the list still offers the entry. What came with the plan keeps its own id, also beside an entry of
 * the same name; some responses lack it, and then the list has it. Without the list, the entry is sent as it came.
 */
export function idOf(entry?: Listed, list?: Listed[]) {
  if (!entry?.isStored || !list) return entry?.id
  const offered = list.find(({ id, name }) => String(id) === String(entry.id) || name === entry.name)
  return offered && (entry.id || offered.id)
}

/** Every key that a form can send; undefined is left out of a body. */
export function planBody(values: PlanValues, lists: PlanLists) {
  const { planName, desc, remark, planTypeName = '', priority, fzrDic, developList, dataList } = values
  return {
    planName,
    describe: desc,
    remark: remark || undefined,
    startTime: values.startDate,
    endTime: values.endDate,
    planType: planTypeId([planTypeName], planTypeNameList) || undefined,
    productId: idOf(values.product, lists.product),
    moduleId: idOf(values.module, lists.module),
    versionId: idOf(values.version, lists.version),
    demandOrderId: idOf(values.order, lists.order),
    priority: priority?.value,
    userId: fzrDic[0]?.id,
    userIdList: developList.length ? assignManId(developList) : undefined,
    fileList: dataList.length ? fileIdList(dataList) : undefined,
  }
}

export type PlanKey = keyof ReturnType<typeof planBody>

/** What both forms with planned days send. */
export const datedPlanKeys: PlanKey[] = [
  'planName',
  'describe',
  'startTime',
  'endTime',
  'planType',
  'productId',
  'moduleId',
  'priority',
]

export const missingToasts = {
  planName: '请输入需求名称',
  describe: '请输入需求描述',
  planType: '请选择需求类型',
  productId: '请选择所属产品',
  moduleId: '请选择所属模块',
  demandOrderId: '请选择关联工单',
  priority: '请选择优先级',
  userId: '请选择负责人',
  userIdList: '请选择开发人员',
} satisfies Partial<Record<PlanKey, string>>
