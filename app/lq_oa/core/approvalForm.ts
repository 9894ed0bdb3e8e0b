/** The states of an application. */
export const ApprovalStatus = { inProcess: 0, agreed: 1, disagreed: 2, withdrawn: 3, deleted: 4, archived: 5 } as const

/**
 * An application for approval and the form in it: written by the application form, read by the approval screens. Every
 * field of the service's records can be missing.
 */
export interface ApprovalApplication {
  id?: string | number
  /** The process that the application was filled from. */
  processId?: string | number
  applyUserId?: string | number
  realName?: string
  /** Stands after the applicant's name. */
  stepTitle?: string
  deptName?: string
  positionName?: string
  createTime?: string
  /** An `ApprovalStatus`. */
  status?: number
  /** Whether the signed-in user may decide now. */
  isOperate?: boolean
  /** The process names each next approver; otherwise the approver picks one. */
  isFixation?: boolean
  /** How `formsContent` is laid out: 90 rows of an outside application, 1 to 7 rows of a module, else form entries. */
  systemType?: number
  appName?: string
  appEnterpriseName?: string
  /** JSON text. */
  formsContent?: string
  /** The files of all attachment controls. */
  fileRecordList?: ApprovalFile[] | null
  approvaRemarkList?: ApprovalRemark[] | null
  copyPeople?: string
  copyTime?: string
  copyMan?: string
  approvalStepList?: ApprovalStep[] | null
  /** JSON text of an `ApprovalOperating`. */
  operating?: string
  /** "2" by mail, "4" by WeChat. */
  remindWay?: string
  /** The current approvers' ids, separated by commas, and the text that names them. */
  nowApprovalUser?: string
  stepInfo?: string
}

/** Sizes of files in approvals are thousands of bytes. */
export interface ApprovalFile {
  id?: string
  fileName?: string
  filePath?: string
  size?: number
  /** In a step: who attached it. */
  userId?: string | number
}

export interface ApprovalRemark {
  remark?: string
  createTime?: string
  fileList?: { name?: string; path?: string; size?: number }[] | null
}

export interface ApprovalStep {
  /** 1: everybody in the step decides. */
  stepType?: { value?: number } | null
  /** 0 under way, 1 agreed, 2 refused, 3 still to come; the same for each approver. */
  approvalStatus?: number
  approvaUserList?: ApproverNode[] | null
  reviseTime?: string
  explain?: string
  fileRecordList?: ApprovalFile[] | null
}

export interface ApproverNode {
  name?: string
  userId?: string | number
  approvalStatus?: { value?: number } | null
  approvalTime?: string
  explain?: string
}

/** What an approver added when agreeing: a car and its driver, or who does a demand until when. */
export interface ApprovalOperating {
  plateNumber?: string
  carId?: string | number
  driverId?: string | number
  driverMobile?: string
  driverName?: string
  userIdList?: (string | number)[]
  planTime?: string
  demandUserList?: { title?: string }[]
  ApprovalDesc?: string
}

/**
 * One control of a form. The process says what it asks for (`controlValue`), the application what was filled in: `title`
 * is the label or the code of a chosen type, and the shape of `value` depends on `controlType`.
 */
export interface ApprovalFormControl<V = unknown> {
  controlType: number
  /** Together with `controlType` it identifies a control, also in a copied form. */
  sort?: number
  title?: string | number
  value?: V
  controlValue?: { title?: string; isMust?: unknown; hintText?: string; optionSetStr?: string } | null
}

/** One line of a travel expense claim: a journey and what it cost, each amount a number or the text that was typed. */
export interface TravelExpenseLine {
  date?: string
  /** From where to where. */
  place?: string
  numberDays?: number | string
  airfare?: number | string
  transport?: number | string
  trafficCity?: number | string
  accommodation?: number | string
  business?: number | string
  saving?: number | string
  other?: number | string
}

/** The possible next approvers, and those to whom an application can be returned. */
export interface ApprovalHandleList {
  agreeList?: ApprovalHandleEntry[] | null
  returnList?: ApprovalHandleEntry[] | null
}

export interface ApprovalHandleEntry {
  id: string | number
  realName?: string
  groupName?: string
}
