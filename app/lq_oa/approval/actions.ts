import type { Save, Step } from '../core/api/save'
import { type ApprovalApplication, type ApprovalFormControl, ApprovalStatus } from '../core/approvalForm'
import { Constants } from '../core/constants'
import { images } from '../core/images'
import { listIn } from '../core/text/json'
import { ControlType } from './shared/controls'

/** The entries of the menus. The numbers are those that `pressIndex` reports. */
export const MenuEntry = {
  withdraw: 0,
  remove: 1,
  copyTo: 2,
  duplicate: 3,
  remark: 4,
  modify: 5,
  archive: 6,
  progress: 7,
} as const
export type MenuEntry = (typeof MenuEntry)[keyof typeof MenuEntry]

const { withdraw, remove, copyTo, duplicate, remark, modify, archive, progress } = MenuEntry

export const menuEntries = {
  [withdraw]: { text: '撤回', icon: images.ap_approvaling_ch },
  [remove]: { text: '删除', icon: images.ap_approvaling_sc },
  [copyTo]: { text: '抄送', icon: images.ap_approvaling_cs },
  [duplicate]: { text: '复制', icon: images.ap_approvaling_fz },
  [remark]: { text: '增加备注', icon: images.ap_approvaling_bz },
  [modify]: { text: '修改', icon: images.ap_approvaling_bj },
  [archive]: { text: '归档', icon: images.ap_approvaling_gd },
  [progress]: { text: '需求进度', icon: images.ic_gd },
}

const { MY_APPLY, WAITING_MY_APPLY, COPY_FOR_ME, MY_COMPLETED } = Constants
const { inProcess, agreed, disagreed, withdrawn } = ApprovalStatus

/** The entries that a box offers, by the status of the application. */
const offers: Record<number, Record<number, MenuEntry[]>> = {
  [MY_APPLY]: {
    [inProcess]: [withdraw, remove, copyTo, remark, duplicate],
    [agreed]: [copyTo, archive, duplicate, progress],
    [disagreed]: [copyTo, remove, modify, duplicate],
    [withdrawn]: [remove, modify, duplicate],
  },
  [WAITING_MY_APPLY]: { [inProcess]: [copyTo], [agreed]: [copyTo, archive, progress], [disagreed]: [copyTo] },
  [COPY_FOR_ME]: { [agreed]: [archive, progress] },
  [MY_COMPLETED]: { [agreed]: [archive, progress] },
}

/** Only an application with a demand in its form has a progress to follow. */
export function entriesFor({ status = -1, formsContent }: ApprovalApplication, fromType = 0): MenuEntry[] {
  const hasDemand = () =>
    listIn<ApprovalFormControl>(formsContent).some(({ controlType }) => Number(controlType) === ControlType.demand)
  return (offers[fromType]?.[status] ?? []).filter(entry => entry !== progress || hasDemand())
}

/** One change of an application. What the user adds to it comes as `more`. */
export interface Change extends Pick<Save, 'url' | 'get' | 'overlay'> {
  body(id: string | number, more?: object): object
  /** The events to emit once the screen has closed. Without them it stays open and reloads. */
  tells?: Step[]
}

const list: Step = ['refresh_approval_list']
const doneToday: Step = ['refreshDoneToday', '']
const status = (operationType: string): Change => ({
  url: 'UpdateApplyStatus',
  body: id => ({ operationType, id, remindWay: '' }),
  tells: [list, doneToday],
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
    tells: [['refresh_recycleList_page']],
  },
} satisfies Record<string, Change>
