import type { Company } from './company.ts'
import { customerPaths } from './crm/customers.ts'
import { fileServerPaths } from './crm/fileServer.ts'
import { followUpPaths } from './crm/followUps.ts'
import { opportunityPaths } from './crm/opportunities.ts'
import { seed } from './crm/seed.ts'
import { type CrmStore, newStore } from './crm/store.ts'
import type { Paths } from './protocol.ts'

/** Customer management, and the file server that takes its recordings. */
export function crmPaths(company: Company): { open: Paths; paths: Paths } {
  // Created at the first request, because generating the sample recordings takes time.
  let store: CrmStore | undefined
  const storeOf = () => (store ??= seed(newStore(company)))
  const areas = { ...opportunityPaths, ...customerPaths, ...followUpPaths }
  const paths: Paths = {}
  for (const [path, answer] of Object.entries(areas)) paths[path] = (call, me) => answer(storeOf(), call, me)

  const fileServer = fileServerPaths(company)
  return { open: fileServer.open, paths: { ...paths, ...fileServer.paths } }
}
