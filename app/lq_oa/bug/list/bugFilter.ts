import { given } from '../../core/api/ask'
import { emptyFilters, GlobalCache } from '../../core/globalCache'
import type { Id } from '../../core/types'
import { idOf } from '../../demand/shared/filters/filters'

/** The fields of `GlobalCache` that the panel and the keyword box write. They outlive the list. */
export type BugListFilter = ReturnType<typeof emptyFilters.bug>

export const resetBugFilter = () => void Object.assign(GlobalCache, emptyFilters.bug())

export const isBugFilterSet = () =>
  Object.entries(emptyFilters.bug()).some(([field, empty]) => GlobalCache[field as keyof BugListFilter] !== empty)

/** The service has no field for a creator: it only knows "created by me" (1) and "assigned to me" (2). */
export function bugFilterQuery(filter: BugListFilter, myId?: Id) {
  const userId = idOf(filter.bug_fzrDic)
  const isMe = (id: string) => !!id && String(id) === String(myId)
  return given({
    queryUType: isMe(idOf(filter.bug_sourceDic)) ? 1 : isMe(userId) ? 2 : 0,
    startTime: filter.bug_startDate,
    endTime: filter.bug_endDate,
    title: filter.bug_title,
    moduleId: filter.bug_moduleId,
    versionId: filter.bug_versionId,
    userId,
  })
}
