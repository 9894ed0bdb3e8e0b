import type { Row } from '../../components/form/FormRows'
import { uploaded } from '../../core/host/files'
import { choices } from '../../core/host/pick'
import { fileIdList } from '../../core/text/formats'
import type { Id } from '../../core/types'
import { BugTestStage, BugType, bugLevels } from '../shared/codes'
import type { DemandBug } from '../shared/records'
import { type CodeEntry, type CommonValues, photosRow, remarkRow, wheelOf } from './commonRows'

/** The one form behind a new bug, an edit and a copy: its values, its rows and its body. */

export interface Chosen {
  id?: Id
  /** A task's id. */
  demandPlanId?: Id
  name?: string
  planName?: string
  /** Loaded with the bug, and not yet found in the service's list. */
  isUnconfirmed?: boolean
}

export type ChosenField = 'product' | 'version' | 'module' | 'demand' | 'testTask' | 'devTask'

export interface BugValues extends CommonValues, Partial<Record<ChosenField, Chosen>> {
  title: string
  content?: string
  system?: string
  browser?: string
  endTime?: string
  testStage?: CodeEntry
  bugType?: CodeEntry
  severity?: CodeEntry
  priority?: CodeEntry
}

export type BugRow = Extract<Row<BugValues>, { field: string }>

type Field = keyof BugValues

const chooser = (field: Field & keyof typeof choices, name: string, placeholder: string, resets?: Field[]): BugRow => ({
  as: 'choice',
  field,
  label: `${name}:`,
  placeholder,
  from: choices[field],
  by: 'search',
  overlay: false,
  resets,
})

const wheel = (field: Field, name: string, placeholder: string, codes = bugLevels): BugRow => ({
  as: 'choice',
  field,
  label: `${name}:`,
  placeholder,
  from: wheelOf(codes),
})

/** The rows as a new bug has them. Another product or demand empties what belongs to the former one. */
export const bugRows: BugRow[] = [
  chooser('product', '所属产品', '请选择产品', ['version', 'module', 'demand', 'testTask', 'devTask']),
  { as: 'text', field: 'title', label: 'bug标题:', placeholder: '请输入bug标题' },
  { as: 'text', field: 'content', label: '重现步骤:', placeholder: '请输入重现步骤', lines: 'box' },
  wheel('testStage', '测试阶段', '请选择阶段', BugTestStage),
  chooser('version', '所属版本', '请选择版本'),
  chooser('demand', '相关需求', '请选择相关需求', ['testTask', 'devTask']),
  chooser('testTask', '测试任务', '请选择测试任务'),
  chooser('devTask', '开发任务', '请选择开发任务'),
  { as: 'people', field: 'assignee', label: '当前指派:', placeholder: '请选择人员' },
  wheel('bugType', 'bug类型', '请选择类型', BugType),
  chooser('system', '操作系统', '请选择系统'),
  chooser('browser', '浏览器', '请选择浏览器'),
  wheel('severity', '严重程度', '请选择严重程度'),
  wheel('priority', '优先级', '请选择优先级'),
  chooser('module', '所属模块', '请输入所属模块'),
  { as: 'date', field: 'endTime', label: '截止日期:', placeholder: '请选择截止日期' },
  photosRow,
  remarkRow,
]

/** The form's values for a saved bug. Its ids are kept until the user chooses others, even if the lists lack them. */
export const valuesOf = (bug: DemandBug): BugValues => ({
  product: { id: bug.productId, name: bug.productName },
  module: { id: bug.moduleId, name: bug.moduleName },
  devTask: { demandPlanId: bug.devPlanId, planName: bug.devPlanName },
  version: { id: bug.versionId, name: bug.versionName, isUnconfirmed: true },
  demand: { id: bug.parentDemandId, planName: bug.parentDemandName, isUnconfirmed: true },
  testTask: { demandPlanId: bug.testPlanId, planName: bug.testPlanName, isUnconfirmed: true },
  assignee: [{ id: bug.userId, name: bug.userName ?? '' }],
  testStage: { id: bug.testStage },
  bugType: { id: bug.bugType },
  severity: { id: bug.bugLevel },
  priority: { id: bug.priority },
  title: bug.title ?? '',
  content: bug.content,
  remark: bug.remark,
  system: bug.system,
  browser: bug.browser,
  endTime: bug.endTime,
  files: (bug.attachFiles ?? []).map(({ fileId, fileName, filePath }) => uploaded({ fileId, fileName, filePath })),
})

/** The body of `AddUpdateDemandBug`; without an `id` it creates a bug. */
export type DemandBugForm = Pick<
  DemandBug,
  | 'id'
  | 'productId'
  | 'parentDemandId'
  | 'versionId'
  | 'testPlanId'
  | 'title'
  | 'bugLevel'
  | 'content'
  | 'remark'
  | 'moduleId'
  | 'devPlanId'
  | 'testStage'
  | 'userId'
  | 'endTime'
  | 'bugType'
  | 'system'
  | 'browser'
  | 'priority'
> & { fileList: Id[] }

/** Missing values are left out; empty texts are sent, except for the deadline. */
export function bodyOf(values: BugValues, id?: Id) {
  const form: DemandBugForm = {
    id,
    productId: values.product?.id,
    parentDemandId: values.demand?.id,
    versionId: values.version?.id,
    testPlanId: values.testTask?.demandPlanId,
    title: values.title,
    bugLevel: values.severity?.id,
    content: values.content,
    fileList: fileIdList(values.files),
    remark: values.remark,
    moduleId: values.module?.id,
    devPlanId: values.devTask?.demandPlanId,
    testStage: values.testStage?.id,
    userId: values.assignee[0]?.id,
    endTime: values.endTime || undefined,
    bugType: values.bugType?.id,
    system: values.system,
    browser: values.browser,
    priority: values.priority?.id,
  }
  return Object.fromEntries(Object.entries(form).filter(([, value]) => value !== null && value !== undefined))
}
