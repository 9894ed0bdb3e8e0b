import type { Save, Step } from '../core/api/save'
import type { ApprovalApplication, ApprovalFormControl } from '../core/approvalForm'
import { Constants } from '../core/constants'
import { refreshEvents } from '../core/events'
import { images } from '../core/images'
import { listIn } from '../core/text/json'
import { ControlType } from './shared/controls'

/** What can be done with an application, by the index that the menus tell. */
export const menuEntries = [
  { text: '撤回', icon: images.ap_approvaling_ch },
  { text: '删除', icon: images.ap_approvaling_sc },
  { text: '抄送', icon: images.ap_approvaling_cs },
  { text: '复制', icon: images.ap_approvaling_fz },
  { text: '增加备注', icon: images.ap_approvaling_bz },
  { text: '修改', icon: images.ap_approvaling_bj },
  { text: '归档', icon: images.ap_approvaling_gd },
  { text: '需求进度', icon: images.ic_gd },
]
export const progress = 7

const { MY_APPLY, WAITING_MY_APPLY, COPY_FOR_ME, MY_COMPLETED } = Constants

/** The entries that a box offers, by the state of the application. */
const offers: Record<number, Record<number, number[]>> = {
  [MY_APPLY]: { 0: [0, 1, 2, 4, 3], 1: [2, 6, 3, progress], 2: [2, 1, 5, 3], 3: [1, 5, 3] },
  [WAITING_MY_APPLY]: { 0: [2], 1: [2, 6, progress], 2: [2] },
  [COPY_FOR_ME]: { 1: [6, progress] },
  [MY_COMPLETED]: { 1: [6, progress] },
}

/** Only an application with a demand in its form has a progress to follow. */
export function entriesFor({ status = -1, formsContent }: ApprovalApplication, fromType = 0): number[] {
  const hasDemand = () =>
    listIn<ApprovalFormControl>(formsContent).some(({ controlType }) => Number(controlType) === ControlType.demand)
  return (offers[fromType]?.[status] ?? []).filter(entry => entry !== progress || hasDemand())
}

/** One change of an application. What the user adds to it comes as `more`. */
export interface Change extends Pick<Save, 'url' | 'get' | 'overlay'> {
  body(id: string | number, more?: object): object
  /** The screen closes, then these are told. Without them it stays and loads again. */
  tells?: Step[]
}

const list: Step = [refreshEvents.refresh_approval_list]
const today: Step = ['refreshDoneToday', '']
const status = (operationType: string): Change => ({
  url: 'UpdateApplyStatus',
  body: id => ({ operationType, id, remindWay: '' }),
  tells: [list, today],
})

export const changes = {
  withdraw: status('revocation'),
  remove: status('del'),
  copyTo: { url: 'ApplyCopyTo', body: (id, people) => ({ ...people, id, remindWay: '' }) },
  remark: { url: 'remarkapply', body: (id, remark) => ({ processApplyId: id, ...remark }) },
  archive: { url: 'AddApprovalArchive', body: id => ({ id, remark: '' }), tells: [list] },
  restore: {
    url: 'RestoreApply',
    get: true,
    overlay: false,
    body: id => ({ id }),
    tells: [[refreshEvents.refresh_recycleList_page]],
  },
} satisfies Record<string, Change>
