import { accountPaths } from './accounts.ts'
import { aiPaths } from './ai.ts'
import { approvalApplyPaths } from './approvalApply.ts'
import { approvalPaths } from './approvals.ts'
import { attendancePaths } from './attendance.ts'
import { bugPaths } from './bug.ts'
import { cataloguePaths } from './catalogue.ts'
import { type Company, newCompany, type Person } from './company.ts'
import { contactPaths } from './contacts.ts'
import { crmPaths } from './crm.ts'
import { demandPaths } from './demand.ts'
import { enumPaths } from './enums.ts'
import { equipmentPaths } from './equipment.ts'
import { filePaths } from './files.ts'
import { leavePaths } from './leave.ts'
import { messagePaths } from './messages.ts'
import { noticePaths } from './notices.ts'
import { planDetailPaths } from './planDetail.ts'
import { projectPaths } from './project.ts'
import { type Answer, type Call, lookup, type Paths, refuse } from './protocol.ts'
import { reportPaths } from './reports.ts'
import { trainingPaths } from './training.ts'
import { workbenchPaths } from './workbench.ts'

/** Every feature adds its paths here. */
const features: ((company: Company) => { open?: Paths; paths?: Paths })[] = [
  accountPaths,
  // Before the applications, since the agreed ones draw on the balances.
  leavePaths,
  approvalPaths,
  contactPaths,
  enumPaths,
  filePaths,
  messagePaths,
  noticePaths,
  reportPaths,
  workbenchPaths,
  approvalApplyPaths,
  attendancePaths,
  demandPaths,
  projectPaths,
  planDetailPaths,
  bugPaths,
  cataloguePaths,
  trainingPaths,
  aiPaths,
  crmPaths,
  equipmentPaths,
]

/** Two files that answer one path would hide each other. */
function merged(tables: (Paths | undefined)[]): Paths {
  const all: Paths = lookup({})
  for (const [path, handler] of tables.flatMap(table => Object.entries(table ?? {}))) {
    if (path in all) throw new Error(`Two files of the office answer ${path}`)
    all[path] = handler
  }
  return all
}

/**
 * The stand-in for the office service: one small company held in memory, from request to answer. It keeps what is saved
 * and refuses what the service would refuse, in the plainest way that lets every screen be used.
 */
export function createOffice() {
  const company = newCompany()
  const built = features.map(feature => feature(company))
  const open = merged(built.map(feature => feature.open))
  const paths = merged([open, ...built.map(feature => feature.paths)])

  return {
    company,
    answer(asked: Call): Answer {
      // These two paths end in a parameter: the names of enumerations, or the id of a file.
      const [, before, rest] = /^(v1\/utils\/enumlist|files)\/(.+)$/.exec(asked.path) ?? []
      const call = before ? { ...asked, path: before, query: { ...asked.query, rest } } : asked
      const me = company.signedIn(call.headers.authorization ?? call.query.token)
      const path = paths[call.path]
      if (!path) return refuse(`办公服务没有这个接口：${call.path}`)
      if (!me && !open[call.path]) return { status: 5, message: '登录已失效，请重新登录', data: null }
      return path(call, me as Person)
    },
  }
}

export type Office = ReturnType<typeof createOffice>
