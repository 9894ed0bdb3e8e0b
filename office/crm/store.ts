/*
 * Holds the state of the clues and projects and the rules that tie it to approvals. newStore
 * builds one object of lists, lookups and changes, whose methods reach one another through the
 * constant store. An application's outcome arrives at follow, which finds the project by the
 * stored id, derives its status from the approvals table and, from status 3 on, has linkCustomer
 * record the company. Lookups return the live records, so callers change them in place.
 */
import { type Application, agreed, applicationsOf, archived, now, refused, underWay } from '../applications.ts'
import type { ProcessId } from '../approvalForms.ts'
import type { Company, Person } from '../company.ts'
import { addressOf } from '../files.ts'
import { type Call, type Envelope, lookup } from '../protocol.ts'

/**
 * The id is missing while a contact comes from a form or a sample; withIds fills it in when the
 * contact joins a customer.
 */
export interface Contact {
  contactId?: string
  contactName: string
  post: string
  phone: string
}

/** What the forms of clues and customers send about the company. */
export const companyFields = ['customName', 'industry', 'address', 'business', 'contacts'] as const

export interface Customer {
  customId: string
  customName: string
  industry: string
  address: string
  business: string
  contacts: Contact[]
}

/** A clue, and from its initiation on a project. */
export interface Project extends Omit<Customer, 'customId'> {
  projectId: string
  /** Set once it is a project. */
  customId?: string
  title: string
  content: string
  /**
   * An index into statusNames, from 0 to 9.
   */
  status: number
  /** Who follows it; a clue in the pool has nobody. */
  owner?: Person
  /**
   * Ids of stored files as strings, counted from 1: '1' is the first entry of company.files.
   */
  fileList: string[]
  /**
   * Empty until the first filing. follow compares it with an application's id to find the project.
   */
  applyId: string
  signApplyId: string
  createTime: string
}

export interface Summary {
  summaryId: string
  projectId: string
  followType: number
  followTime: string
  content: string
  fileList: string[]
  /** The ids of the recordings' files. */
  recordings: string[]
}

export interface Teamwork {
  teamworkId: string
  projectId: string
  person: Person
  content: string
  percentage: number
  createTime: string
}

/**
 * The position is the status, so the order must not change: approvals, initiated and signed refer
 * to it by number, and code elsewhere compares statuses with < and >=.
 */
export const statusNames = '待立项 审批中 立项不通过 已立项 签约中 签约不通过 已签约 履约中 已完成 项目取消'.split(' ')
export const initiated = 3
export const signed = 6

/** The two approvals by their type: where a project keeps the application, and its status before, during and after. */
export const approvals = lookup({
  70: { key: 'applyId', name: '立项', before: 0, [underWay]: 1, [refused]: 2, [agreed]: initiated },
  71: { key: 'signApplyId', name: '签约', before: initiated, [underWay]: 4, [refused]: 5, [agreed]: signed },
} as const)

export type ApprovalType = keyof typeof approvals

/**
 * Open before the first application and again after a refusal: statuses 0 and 2 for type 70, 3 and
 * 5 for type 71.
 */
export const canApply = ({ status }: Project, type: ApprovalType) =>
  status === approvals[type].before || status === approvals[type][refused]

/**
 * Two decimals in either unit: 1536 bytes give 1.50KB and 1048576 give 1.00MB. Less than a
 * kilobyte is still shown in KB, 512 bytes as 0.50KB.
 */
export const sizeText = (bytes: number) =>
  bytes < 1024 ** 2 ? `${(bytes / 1024).toFixed(2)}KB` : `${(bytes / 1024 ** 2).toFixed(2)}MB`

export function newStore(company: Company) {
  const applications = applicationsOf(company)
  const counts: Record<string, number> = {}
  // Counts separately for each kind, from 1: two summaries become summary1 and summary2, whatever
  // else was numbered in between.
  const newId = (kind: string) => {
    counts[kind] = (counts[kind] ?? 0) + 1
    return `${kind}${counts[kind]}`
  }

  /** Lists have the newest first. */
  const store = {
    company,
    applications,
    newId,
    projects: [] as Project[],
    customers: [] as Customer[],
    summaries: [] as Summary[],
    teamworks: [] as Teamwork[],
    bindings: { 70: 'project', 71: 'signing' } as Record<ApprovalType, ProcessId>,

    project: (id: string) => store.projects.find(({ projectId }) => projectId === id),
    customer: (id: string) => store.customers.find(({ customId }) => customId === id),
    // Copies the contacts, so the given ones stay without an id, and keeps an id that is already
    // there.
    withIds: (contacts: Contact[]) => contacts.map(one => ({ ...one, contactId: one.contactId ?? newId('contact') })),

    addProject(fields: Omit<Customer, 'customId'> & Partial<Project>): Project {
      // Made anew in each call, so that projects do not share one empty fileList.
      const blank = { title: '', content: '', status: 0, fileList: [], applyId: '', signApplyId: '', createTime: now() }
      // The given fields come last and win over the defaults, even where a key is present with the
      // value undefined. A caller that wants a default has to leave the key out.
      const project = { ...blank, projectId: fields.projectId ?? newId('opportunity'), ...fields }
      store.projects.unshift(project)
      if (project.status >= initiated) store.linkCustomer(project)
      return project
    },

    /** The company of a project becomes a customer, unless it is one. */
    linkCustomer(project: Project) {
      const { customName, industry, address, business, contacts } = project
      // Two projects with exactly the same company name share one customer. A known customer is
      // left as it is: the project's address and contacts are not merged into it.
      const known = store.customers.find(one => one.customId === project.customId || one.customName === customName)
      const customer = known ?? {
        customId: newId('customer'),
        customName,
        industry,
        address,
        business,
        contacts: store.withIds(contacts),
      }
      if (!known) store.customers.unshift(customer)
      project.customId = customer.customId
    },

    /** Updates the status of an application's project. A withdrawal restores the previous status. */
    follow(a: Application) {
      // An archived application counts with the status it had before. If that is none of the three
      // outcomes, the project goes back to approval.before: 0 for an initiation, 3 for a signing.
      const outcome = a.status === archived ? a.before : a.status
      for (const approval of Object.values(approvals)) {
        const project = store.projects.find(one => one[approval.key] === a.id)
        // A project that has reached the agreed status or passed it is left alone. Without this,
        // following an old initiation again would pull a project from 4, in signing, back to 3.
        if (!project || project.status >= approval[agreed]) continue
        project.status =
          outcome === underWay || outcome === agreed || outcome === refused ? approval[outcome] : approval.before
        // Runs again at the later statuses too; the customId set the first time then finds the
        // same customer and adds none.
        if (project.status >= initiated) store.linkCustomer(project)
      }
    },

    /** A stored file as records carry it. */
    fileRecord(fileId: string, { base = '' }: Call) {
      // Needs an id that exists, as there is nothing to destructure otherwise; hasFiles tests this
      // before ids are stored.
      const { name, bytes } = company.files[Number(fileId) - 1]
      const size = bytes.length
      return { fileId, fileName: name, filePath: addressOf(base, fileId, name), size, fileSizeStr: sizeText(size) }
    },
    // An empty list passes. An id such as '0' or 'x' leads to an index without an entry and fails.
    hasFiles: (ids: string[]) => ids.every(id => company.files[Number(id) - 1]),
  }
  // follow can be handed over unbound because it refers to store and not to this.
  for (const outcome of ['filed', 'agreed', 'refused', 'withdrawn'] as const) applications.on(outcome, store.follow)
  return store
}

export type CrmStore = ReturnType<typeof newStore>
export type CrmPaths = Record<string, (store: CrmStore, call: Call, me: Person) => Envelope>

/**
 * Null, undefined and mere spaces are blank, while the number 0 is not, since it is tested as the
 * text '0'.
 */
export const isAnyBlank = (...texts: unknown[]) => texts.some(text => !String(text ?? '').trim())
