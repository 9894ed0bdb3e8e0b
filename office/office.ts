import { accountPaths } from './accounts.ts'
import { approvalPaths } from './approvals.ts'
import { type Company, newCompany, type Person } from './company.ts'
import { contactPaths } from './contacts.ts'
import { enumPaths } from './enums.ts'
import { filePaths } from './files.ts'
import { leavePaths } from './leave.ts'
import { messagePaths } from './messages.ts'
import { noticePaths } from './notices.ts'
import { reportPaths } from './reports.ts'
import { workbenchPaths } from './workbench.ts'

/** A request as it reaches the office service: the path without its base, the query and body already read. */
export interface Call {
  method: string
  path: string
  /** What stands before the path: with it a stored file gets its whole address. */
  base?: string
  query: Record<string, string>
  headers: Record<string, string | undefined>
  // biome-ignore lint/suspicious/noExplicitAny: each path knows its own body
  body: any
  /** Uploaded files. */
  files?: { name: string; type: string; bytes: Uint8Array }[]
}

export interface Envelope {
  status: number
  message: string
  data: unknown
}

/** Some paths answer with a picture or a web page instead of a record. */
export interface Raw {
  type: string
  raw: string | Uint8Array
}

export type Answer = Envelope | Raw

/** What a feature's file gives: its paths, each from request to answer. `me` is the person who is signed in. */
export type Paths = Record<string, (call: Call, me: Person) => Answer>

export const ok = (data: unknown = null, message = '操作成功'): Envelope => ({ status: 1, message, data })
export const refuse = (message: string): Envelope => ({ status: 0, message, data: null })

/** One page of a list, by the paging fields at the top of the body or in a record `pager`. */
export function pageOf<T>(
  rows: T[],
  body: { pageIndex?: number; pageSize?: number; pager?: { pageIndex: number; pageSize: number } },
) {
  const { pageIndex = 0, pageSize = 10 } = body.pager ?? body
  return ok({ list: rows.slice(pageIndex * pageSize, (pageIndex + 1) * pageSize), total: rows.length })
}

/** Every feature adds its paths here. */
const features: ((company: Company) => { open?: Paths; paths?: Paths })[] = [
  accountPaths,
  approvalPaths,
  contactPaths,
  enumPaths,
  filePaths,
  leavePaths,
  messagePaths,
  noticePaths,
  reportPaths,
  workbenchPaths,
]

/**
 * The stand-in for the office service: one small company held in memory, from request to answer. It keeps what is saved
 * and refuses what the service would refuse, in the plainest way that lets every screen be used.
 */
export function createOffice() {
  const company = newCompany()
  const built = features.map(feature => feature(company))
  const open: Paths = Object.assign({}, ...built.map(feature => feature.open))
  const paths: Paths = Object.assign({}, ...built.map(feature => feature.paths))

  return {
    company,
    answer(asked: Call): Answer {
      // The wanted enumerations, and the id of a stored file, stand behind their paths.
      const [, before, rest] = /^(v1\/utils\/enumlist|files)\/(.+)$/.exec(asked.path) ?? []
      const call = before ? { ...asked, path: before, query: { ...asked.query, rest } } : asked
      const me = company.signedIn(call.headers.authorization ?? call.query.token)
      const path = open[call.path] ?? paths[call.path]
      if (!path) return refuse(`办公服务没有这个接口：${call.path}`)
      if (!me && !open[call.path]) return { status: 5, message: '登录已失效，请重新登录', data: null }
      return path(call, me as Person)
    },
  }
}

export type Office = ReturnType<typeof createOffice>
