import { ControlType } from '../../approval/shared/controls'
import type { ApprovalApplication, ApprovalFile, ApprovalFormControl as Entry } from '../../core/approvalForm'
import type { UploadedFile } from '../../core/host/files'
import { asText, bytesToSize } from '../../core/text/formats'
import { listIn, recordIn } from '../../core/text/json'
import type { UserInfo } from '../../core/types'
import { isPeriod, leaveTypeOf } from '../blocks/periods'
import { type Check, kindOf, restoredFrom } from './controls'
import type { ApprovalFormControl, ApprovalProcessForm, ControlSettings, FixedApprover } from './types'

/** Turns the service's response into the form that is filled in, and that form into the submitted request. */

const byMail = '2'
const byWeChat = '4'
/** The `userType` of an approver who is a person, not a role. */
const person = 2

export type FormResponse = Partial<Record<'approvalProcess' | 'formsSet' | 'approvalStepBranch', unknown>>

export const formOf = ({ approvalProcess, formsSet, approvalStepBranch }: FormResponse): ApprovalProcessForm => ({
  approvalProcess: recordIn(approvalProcess) ?? {},
  formsSet: listIn<Entry>(formsSet).map(({ controlType, sort, controlValue }) => ({
    controlType: Number(controlType),
    sort,
    controlValue: { ...recordIn<ControlSettings>(controlValue), ...kindOf(controlType).settings },
  })),
  approvalStepBranch: listIn<{ approvalUserList?: unknown }>(approvalStepBranch).map(step => ({
    approvalUserList: listIn<FixedApprover>(step.approvalUserList),
  })),
})

const holdsFiles = ({ controlType }: ApprovalFormControl) => controlType === ControlType.attachments
const idsIn = (value: unknown) => String(value ?? '').split(',')

/**
 * The files of an attachment control. An application keeps those of all its controls in one list, and an entry can name its
 * own. A file that none of the `values` names can belong to any control.
 */
const filesOf = (value: unknown, values: unknown[], { fileRecordList }: ApprovalApplication): UploadedFile[] =>
  listIn<ApprovalFile>(fileRecordList)
    .filter(({ id }) => idsIn(value).includes(asText(id)) || !idsIn(values).includes(asText(id)))
    .map(({ id, fileName, filePath, size }) => ({
      id: id ?? '',
      name: asText(fileName),
      path: asText(filePath),
      sizeStr: bytesToSize(Number(size) || 0),
    }))

/** The form with the inputs of an earlier application. Entries whose control has left the process are dropped. */
export function prefilled(
  form: ApprovalProcessForm,
  application: ApprovalApplication,
  isCopy: boolean,
): ApprovalProcessForm {
  const entries = listIn<Entry>(application.formsContent)
  const entryOf = (control: ApprovalFormControl) =>
    entries.find(
      ({ controlType, sort }) => Number(controlType) === control.controlType && asText(sort) === asText(control.sort),
    )
  const fileValues = form.formsSet.filter(holdsFiles).map(control => entryOf(control)?.value)
  const remindWay = asText(application.remindWay)
  return {
    ...form,
    formsSet: form.formsSet.map(control => {
      const entry = entryOf(control)
      return {
        ...control,
        ...(entry && restoredFrom(entry, isCopy)),
        ...(holdsFiles(control) && { imageList: filesOf(entry?.value, fileValues, application) }),
      }
    }),
    checkYJ: remindWay.includes(byMail),
    checkWC: remindWay.includes(byWeChat),
    handlePeople: asText(application.nowApprovalUser)
      .split(',')
      .filter(Boolean)
      .map(id => ({ id, name: asText(application.stepInfo), type: 0 })),
  }
}

const computed = ['hour', 'isDurationDue', 'leaveTimeBean', 'monthOverTimeBean', 'uploads']

/** A text that changes when the user changes the form, but not when a duration or a balance arrives. */
export const inputsOf = (form?: ApprovalProcessForm) =>
  JSON.stringify(form, (key, value) => (computed.includes(key) ? undefined : value))

export const checksOf = (control: ApprovalFormControl): Check[] => kindOf(control.controlType).check?.(control) ?? []

/** What is checked before a submission: that no file is still being uploaded, the approvers, then each control. */
export const formChecks = ({ approvalStepBranch, handlePeople, formsSet }: ApprovalProcessForm): Check[] => [
  [formsSet.some(({ uploads }) => uploads), '附件上传中,请稍候'],
  [!approvalStepBranch.length && !handlePeople?.length, '请选择审批人'],
  ...formsSet.flatMap(checksOf),
]

/** Only the first leave-like or punch-correction control of a form has its time limit checked. */
export const timedControl = ({ formsSet }: ApprovalProcessForm) =>
  formsSet.find(({ controlType }) => isPeriod(controlType) || controlType === ControlType.punchCorrection)

/** The bodies of `ApprovalExpires`: one for a period, one for each time of a punch correction. */
export function timeLimitRequests(form: ApprovalProcessForm, control: ApprovalFormControl, { userId }: UserInfo) {
  const { controlType, startDate, endDate, start_end_time = [] } = control
  const about = { processId: form.approvalProcess.id, controlType, userId }
  return isPeriod(controlType)
    ? [{ ...about, startTime: startDate, endTime: endDate, leavesId: leaveTypeOf(control)?.id }]
    : start_end_time.map(time => ({ ...about, startTime: time, endTime: time }))
}

/** Why a time lies outside the limit. */
export function timeLimitTip(control: ApprovalFormControl) {
  if (!isPeriod(control.controlType)) {
    const allowed = asText(control.controlValue.attendEndDays)
    return `申请日期须在${allowed ? `${allowed}个工作日内` : '规定时间内'},请检查签到/签退时间`
  }
  const leave = leaveTypeOf(control)
  const days = asText(leave?.applicationTimeLimitValue)
  const unit = Number(leave?.accountingMethod) === 1 ? '个工作日' : '个自然日'
  const limit = days ? asText(leave?.applicationTimeLimitJson?.name) + days + unit : '请在规定时间'
  return `${limit}内提交申请,请检查起止时间`
}

export interface ApprovalSubmission {
  applyId?: string | number
  remindWay: string
  processId?: string | number
  nowApprovalUser: { userId?: string | number; userType?: number }[]
  formsContent: Entry[]
}

export function submissionOf(form: ApprovalProcessForm, user: UserInfo, applyId?: string | number): ApprovalSubmission {
  const { checkYJ, checkWC, approvalStepBranch, handlePeople = [] } = form
  return {
    applyId: applyId || undefined,
    remindWay: [checkYJ && byMail, checkWC && byWeChat].filter(Boolean).join(','),
    processId: form.approvalProcess.id,
    nowApprovalUser: approvalStepBranch.length
      ? approvalStepBranch[0].approvalUserList.map(({ id, type }) => ({ userId: id, userType: type }))
      : handlePeople.map(({ id }) => ({ userId: id, userType: person })),
    formsContent: form.formsSet.map(control => {
      const { controlType, sort, controlValue } = control
      const { title, value } = kindOf(controlType)
      return { controlType, sort, title: title?.(control) ?? controlValue.title, value: value?.(control, user) }
    }),
  }
}
