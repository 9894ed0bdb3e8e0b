import { type Asker, ask } from '../../core/api/ask'
import { GlobalCache } from '../../core/globalCache'
import { resetWorkbencher } from '../../core/navigation/redirects'
import { parseJson } from '../../core/text/json'
import type { QuickAction, WorkbenchSection } from '../../core/types'
import type { WorkbenchFunction } from './functions'

/** How a user has arranged the workbench. The service keeps it; `GlobalCache` holds what was last read. */
export interface WorkbenchLayout {
  themeColor: string
  themeContainer: WorkbenchSection[]
  /** The empty text until the user chooses some. */
  commonFunctionsView: WorkbenchFunction[] | ''
  quickActions: QuickAction[]
}

/** Where the service keeps it. */
export const layoutEntry = { dictType: 90, tag: 'lq_oa_app_user_workbenches' }

/** False while `GlobalCache` holds only the defaults because the user's own layout hasn't been read. */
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

/** Reads the user's layout into `GlobalCache`. */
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

/** A field that is missing or makes no sense keeps its value. */
function takeLayout(record: unknown) {
  if (!record || typeof record !== 'object') return resetWorkbencher()
  const { themeColor, ...lists } = record as Record<string, unknown>
  if (themeColor && typeof themeColor === 'string') GlobalCache.themeColor = themeColor
  for (const name of ['themeContainer', 'commonFunctionsView', 'quickActions'] as const)
    if (Array.isArray(lists[name])) Object.assign(GlobalCache, { [name]: (lists[name] as unknown[]).filter(Boolean) })
}
