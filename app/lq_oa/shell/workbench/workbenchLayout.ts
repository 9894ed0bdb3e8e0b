import { type Asker, ask } from '../../core/api/ask'
import { GlobalCache } from '../../core/globalCache'
import { resetWorkbencher } from '../../core/listFilters'
import { parseJson } from '../../core/text/json'
import type { QuickAction, WorkbenchSection } from '../../core/types'
import type { WorkbenchFunction } from './functions'

/** The user's layout of the workbench. The service stores it; `GlobalCache` has the last response. */
export interface WorkbenchLayout {
  themeColor: string
  themeContainer: WorkbenchSection[]
  /** An empty text until the user selects some. */
  commonFunctionsView: WorkbenchFunction[] | ''
  quickActions: QuickAction[]
}

/** The key under which the service stores it. */
export const layoutEntry = { dictType: 90, tag: 'lq_oa_app_user_workbenches' }

/** False while `GlobalCache` has only the defaults, because the user's layout hasn't loaded. */
export let isLayoutKnown = false

export function forgetLayout() {
  resetWorkbencher()
  isLayoutKnown = false
}

export function currentLayout(): WorkbenchLayout {
  const { themeColor, themeContainer, commonFunctionsView, quickActions } = GlobalCache
  return {
    themeColor,
    themeContainer,
    commonFunctionsView: commonFunctionsView as WorkbenchLayout['commonFunctionsView'],
    quickActions,
  }
}

/** Loads the user's layout into `GlobalCache`. */
export const GetCommonDictCode = (page: Asker, read: () => void, failed?: () => void) =>
  ask<{ dictValue?: string | null } | null>(page, {
    url: 'GetCommonDictCode',
    body: layoutEntry,
    onSuccess(entry) {
      takeLayout(parseJson(entry?.dictValue))
      isLayoutKnown = true
      read()
    },
    onFail: failed,
    onNetworkError: failed,
  })

/** A missing or invalid field keeps its value. */
function takeLayout(record: unknown) {
  if (!record || typeof record !== 'object') return resetWorkbencher()
  const { themeColor, ...lists } = record as Record<string, unknown>
  if (themeColor && typeof themeColor === 'string') GlobalCache.themeColor = themeColor
  for (const name of ['themeContainer', 'commonFunctionsView', 'quickActions'] as const)
    if (Array.isArray(lists[name])) Object.assign(GlobalCache, { [name]: (lists[name] as unknown[]).filter(Boolean) })
}
