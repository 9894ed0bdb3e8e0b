import type { RouteName } from '../../app/lq_oa/core/navigation/routes.ts'
import type { Office } from '../../office/office.ts'
import { accountSamples } from './account.ts'
import { aiSamples } from './ai.ts'
import { approvalSamples } from './approval.ts'
import { approvalApplySamples } from './approval_apply.ts'
import { attendanceSamples } from './attendance.ts'
import { bugSamples } from './bug.ts'
import { componentsSamples } from './components.ts'
import { crmSamples } from './crm.ts'
import { demandSamples } from './demand.ts'
import { equipmentSamples } from './equipment.ts'
import { planDetailSamples } from './plan_detail.ts'
import { projectSamples } from './project.ts'
import { type Opening, requestAs, type Samples } from './sample.ts'
import { shellSamples } from './shell.ts'
import { trainingSamples } from './training.ts'

/** By the name of the feature's folder. */
const tables: Record<string, Samples> = {
  account: accountSamples,
  ai: aiSamples,
  approval: approvalSamples,
  approval_apply: approvalApplySamples,
  attendance: attendanceSamples,
  bug: bugSamples,
  components: componentsSamples,
  crm: crmSamples,
  demand: demandSamples,
  equipment: equipmentSamples,
  plan_detail: planDetailSamples,
  project: projectSamples,
  shell: shellSamples,
  training: trainingSamples,
}

export const features = Object.keys(tables)

export interface ReadySample extends Opening {
  params?: object
}

export type ReadySamples = Partial<Record<RouteName, ReadySample>>

/** The samples of one folder. Params that come from an office are requested when they are read. */
export function samplesOf(feature: string, office?: Office): ReadySamples {
  const ready = ({ as, requests, params }: ReadySample): ReadySample => ({
    as,
    requests,
    get params() {
      return typeof params === 'function' ? params(requestAs(!as || as === 'none' ? 'staff' : as, office)) : params
    },
  })
  return Object.fromEntries(Object.entries(tables[feature] ?? {}).map(([route, sample]) => [route, ready(sample)]))
}

/** One sample for every screen, by route name. */
export const samples: ReadySamples = Object.assign({}, ...features.map(feature => samplesOf(feature)))
