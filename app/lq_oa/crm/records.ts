import type { FileRecord } from '../core/host/files'
import type { Id } from '../core/types'

// The records of customer management. `customName` and `summarys` are the service's own spelling.

type Text = string | null

export interface CrmContact {
  /** Only stored contacts have one. */
  contactId?: Id
  contactName?: Text
  post?: Text
  phone?: Text
}

/** What clues, projects and customers say about the company. */
export interface CrmCompany {
  customName?: Text
  industry?: Text
  /** Province, city, district and the detailed address, joined by single blanks. */
  address?: Text
  business?: Text
  /** The first one is shown and edited. */
  contacts?: CrmContact[] | null
}

/** One sales opportunity: a clue until its initiation is approved, a project from then on. */
export interface CrmProject extends CrmCompany {
  projectId?: Id
  title?: Text
  /** The customer's demand of a clue, the description of a project. */
  content?: Text
  attachFiles?: FileRecord[] | null
  summarys?: Pick<CrmSummary, 'summaryId' | 'content' | 'followTime'>[] | null
  teamworks?: Collaboration[] | null
  buttonList?: CrmActionButton[] | null
  /** The `CrmProjectStatus` as the rows of clues, the clue's detail and projects carry it. */
  projectApprovalStatus?: number | null
  projectApprovalStatusJson?: { value?: number | null } | null
  projectStatusJson?: { value?: number | null; name?: Text } | null
  /** The applications for approval of the initiation and of the signing. */
  applyId?: Id | null
  signApplyId?: Id | null
}

export interface CrmCustomer extends CrmCompany {
  customId?: Id
  projects?: { projectId?: Id; title?: Text; createTime?: Text }[] | null
}

/** An action that the service offers this user on a record, with the service's own label. */
export interface CrmActionButton {
  value: number
  name: string
}

export interface StoredRecording {
  audioId?: Id
  /** Its `fileName` has no extension. */
  audioFile?: (FileRecord & { extName?: Text }) | null
}

/** One contact with the customer of a clue or project. */
export interface CrmSummary {
  summaryId?: Id
  projectId?: Id
  followType?: number | null
  followTypeJson?: { name?: Text } | null
  followTime?: Text
  content?: Text
  attachFiles?: FileRecord[] | null
  audioFiles?: StoredRecording[] | null
}

interface Collaboration {
  teamworkId?: Id
  userId?: Text
  realName?: Text
  content?: Text
  /** The share of the project's performance, in per cent. */
  percentage?: number | null
  createTime?: Text
}

/** A second person's work on a project, with the project's name and content. */
export interface CrmTeamwork extends Pick<CrmProject, 'projectId' | 'title' | 'content'> {
  teamwork?: Collaboration | null
}

/** Their texts come from `clueStatus`. */
export const CrmProjectStatus = {
  waiting: 0,
  inApproval: 1,
  initiationRefused: 2,
  initiated: 3,
  signing: 4,
  signingRefused: 5,
  signed: 6,
  performing: 7,
  completed: 8,
  cancelled: 9,
} as const

/** The two approvals to which a process can be bound. */
export const CrmApprovalType = { initiation: 70, signing: 71 } as const

export const mainContactOf = (company?: CrmCompany | null): CrmContact => company?.contacts?.[0] ?? {}
