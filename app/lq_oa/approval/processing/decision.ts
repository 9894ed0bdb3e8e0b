import { given } from '../../core/api/ask'
import type {
  ApprovalApplication,
  ApprovalFormControl,
  ApprovalHandleEntry,
  ApprovalHandleList,
  ApprovalOperating,
} from '../../core/approvalForm'
import type { UploadedFile } from '../../core/host/files'
import { listIn, parseJson, recordIn } from '../../core/text/json'
import { ControlType } from '../shared/controls'

interface Person {
  id: string | number
  name: string
  mobile?: string
}

/** A decision as the screen shows it. Only this is sent. */
export interface Decision {
  isAgree: boolean
  /** Who comes next in a flow that names its approvers, or who gets the application back. */
  target?: ApprovalHandleEntry
  /** Who comes next where the approver picks. */
  picked?: Person
  explain: string
  files: UploadedFile[]
  // What the form asks of an approver who agrees: a car with its driver, or who does a demand until when.
  car?: CarRecord
  driver: Partial<Person>[]
  assignees: Person[]
  endDate?: string
  suggest: string
}

interface CarRecord {
  id: string | number
  plateNumber?: string
  driverId?: string | number
  driverName?: string
  driverMobile?: string
}

/** The driver of a car, also of one that an earlier approver chose. One from outside the company has only a name. */
export const driverOf = ({ driverId, driverName, driverMobile }: Partial<CarRecord>): Partial<Person>[] =>
  driverId || driverName ? [{ id: driverId, name: driverName, mobile: driverMobile }] : []

/** Initial values from what an earlier approver has added. */
export function addedBefore(operating?: string) {
  const { carId, plateNumber, userIdList, demandUserList, planTime, ApprovalDesc, ...driver } =
    recordIn<ApprovalOperating>(operating) ?? {}
  const ids = listOf(userIdList)
  const names = listIn<{ title?: string }>(demandUserList)
  return {
    car: carId ? { id: carId, plateNumber, ...driver } : undefined,
    driver: driverOf(driver),
    assignees: names.length < ids.length ? [] : ids.map((id, i) => ({ id, name: names[i].title ?? '' })),
    endDate: planTime,
    suggest: ApprovalDesc ?? '',
  }
}

const listOf = <T>(list?: T[]) => (Array.isArray(list) ? list : [])

/** Who gets the application: when agreeing the last of `agreeList`, otherwise the first of `returnList`. */
export function targetOf(isAgree: boolean, isFixation?: boolean, lists?: ApprovalHandleList) {
  const [back] = listIn<ApprovalHandleEntry>(lists?.returnList)
  const next = isFixation ? listIn<ApprovalHandleEntry>(lists?.agreeList) : []
  return isAgree ? next[next.length - 1] : back
}

/** What an approver must add to a form with a control of this type: the checks in their order, and what is sent. */
interface Addition {
  checks(d: Decision): [isBad: unknown, toast: string][]
  operating(d: Decision): ApprovalOperating
}

const additions: Record<number, Addition> = {
  [ControlType.demand]: {
    checks: ({ assignees, endDate }) => [
      [!assignees.length, '请选择指派人'],
      [!endDate, '请选择结束时间'],
    ],
    operating: ({ suggest, assignees, endDate }) => ({
      ...given({ ApprovalDesc: suggest }),
      userIdList: assignees.map(({ id }) => id),
      planTime: endDate,
      demandUserList: assignees.map(({ name }) => ({ title: name })),
    }),
  },
  [ControlType.vehicle]: {
    checks: ({ driver, car }) => [
      [!driver.length, '请选择司机'],
      [!car, '请选择车辆'],
    ],
    operating: ({ car, driver: [driver] }) => ({
      plateNumber: car?.plateNumber,
      carId: car?.id,
      driverId: driver?.id,
      driverMobile: driver?.mobile,
      driverName: driver?.name,
    }),
  },
}

/** Only the first control that asks for something counts, and only when agreeing. */
const additionTo = ({ formsContent }: ApprovalApplication, { isAgree }: Decision): Addition | undefined =>
  isAgree
    ? listIn<ApprovalFormControl>(formsContent)
        .map(({ controlType }) => additions[Number(controlType)])
        .find(addition => addition)
    : undefined

/** What keeps a decision from being sent. Nobody can tell what an unreadable form asks for, so it can only be refused. */
export const checksOf = (application: ApprovalApplication, decision: Decision): ReturnType<Addition['checks']> => [
  [decision.isAgree && isUnreadable(application.formsContent), '数据异常'],
  ...(additionTo(application, decision)?.checks(decision) ?? []),
]

const isUnreadable = (text: unknown) => typeof text === 'string' && !!text && parseJson(text) === undefined

/** The body of `approvaldispose`. */
interface ApprovalDisposeRequest {
  /** 1 agrees, 2 disagrees. */
  operationType: 1 | 2
  id: string | number
  nextApprovalUser?: string | number
  /** When agreeing, the applicant. */
  rollBackUser?: string | number
  groupName: string
  explain: string
  remindWay: string
  /** JSON text of an `ApprovalOperating`. */
  operating?: string
  /** The attachments' ids, each followed by a comma. */
  refId?: string
}

export function disposeRequest(
  id: string | number,
  application: ApprovalApplication,
  decision: Decision,
): ApprovalDisposeRequest {
  const { isAgree, target, picked, explain, files } = decision
  const to = picked?.id ?? target?.id ?? ''
  const addition = additionTo(application, decision)
  return {
    operationType: isAgree ? 1 : 2,
    id,
    ...(isAgree ? { nextApprovalUser: to, rollBackUser: application.applyUserId ?? undefined } : { rollBackUser: to }),
    groupName: target?.groupName ?? '',
    explain,
    remindWay: '',
    operating: addition && JSON.stringify(addition.operating(decision)),
    refId: files.length ? files.map(file => `${file.id},`).join('') : undefined,
  }
}
