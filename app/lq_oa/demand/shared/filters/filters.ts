import { given } from '../../../core/api/ask'
import type { AppEvent } from '../../../core/events'
import { type emptyFilters, GlobalCache } from '../../../core/globalCache'
import dayjs from '../../../core/text/dayjs'

/** The rows of the side filter panels, and what the lists send of the filter that they write into `GlobalCache`. */

type Cache = typeof GlobalCache

/** The fields of `GlobalCache` whose names end in these words. */
type Field<End extends string> = keyof Cache & `${string}${End}`

export type RangeRow = { as: 'range'; label: string; start: Field<'Date' | 'Time'>; end: Field<'Date' | 'Time'> }

/** A range with the shortcuts above it. */
export type TimeRow = Omit<RangeRow, 'as'> & { as: 'time'; type: Field<'dateType'> }

/** A wheel of fixed words with their codes, or of the product's versions or modules. "搜索" writes it into the filter. */
export type WheelRow = { as: 'wheel'; label: string; name: Field<'Name'>; id: Field<'Id'> } & (
  | { from: 'version' | 'module' }
  | { from: string[]; codeOf(word: string): number | undefined }
)

export type SideFilterRow =
  | RangeRow
  | TimeRow
  | WheelRow
  | { as: 'text'; label: string; field: Field<'title'> }
  | { as: 'person'; label: string; field: Field<'Dic' | 'informant'>; channel: AppEvent; arrow?: 'down' }

export const shortcuts = ['当天', '本周', '本月']

/** The date type of a range that was picked by hand; the shortcuts have theirs from 0 on. */
export const pickedRange = -1

/** The first and the last day of a shortcut's period. A week runs from Monday to Sunday. */
export function shortcutRange(shortcut: number, today = dayjs()): [string, string] {
  const unit = (['day', 'week', 'month'] as const)[shortcut]
  return [today.startOf(unit).format('YYYY-MM-DD'), today.endOf(unit).format('YYYY-MM-DD')]
}

/** The rows that the demand filter and the bug filter have in common. */
export const commonRows = (prefix: 'demand' | 'bug', sourceLabel: string) =>
  ({
    time: {
      as: 'time',
      label: '时间',
      type: `${prefix}_dateType`,
      start: `${prefix}_startDate`,
      end: `${prefix}_endDate`,
    },
    source: { as: 'person', label: sourceLabel, field: `${prefix}_sourceDic`, channel: 'DemandMainList_sourcePerson' },
    owner: { as: 'person', label: '负责人', field: `${prefix}_fzrDic`, channel: 'DemandMainList_Fzr' },
    version: { as: 'wheel', label: '版本', name: `${prefix}_versionName`, id: `${prefix}_versionId`, from: 'version' },
    module: { as: 'wheel', label: '模块', name: `${prefix}_moduleName`, id: `${prefix}_moduleId`, from: 'module' },
  }) satisfies Record<string, SideFilterRow>

type DemandFilterCache = ReturnType<typeof emptyFilters.demand>

type CodeOf = (word: string) => number | undefined

/** The demand filter's rows, with the status words of the pool or of a stage. */
export function demandFilterRows(statusWords: string[], codeOf: CodeOf): SideFilterRow[] {
  const { time, source, owner, version, module } = commonRows('demand', '来源人')
  return [
    time,
    { as: 'text', label: '申请标题', field: 'demand_title' },
    source,
    owner,
    { as: 'wheel', label: '状态', name: 'demand_statusName', id: 'demand_statusId', from: statusWords, codeOf },
    version,
    module,
  ]
}

export const idOf = (person: '' | { id: string }) => (person ? person.id : '')

/**
 * The demand filter as a list sends it. The pool and project management share it but number their statuses differently,
 * so each sends its own code of the chosen word, and none for a word that it doesn't have.
 */
export function demandFilterQuery(codeOf: CodeOf, filter: DemandFilterCache = GlobalCache) {
  const { demand_startDate: startTime, demand_endDate: endTime, demand_statusId, demand_statusName } = filter
  return given({
    ...(startTime && endTime && { startTime, endTime }),
    approvalName: filter.demand_title,
    submitUserId: idOf(filter.demand_sourceDic),
    userId: idOf(filter.demand_fzrDic),
    demandPlanStatus: demand_statusId !== '' && demand_statusName ? codeOf(demand_statusName[0]) : demand_statusId,
    versionId: filter.demand_versionId,
    moduleId: filter.demand_moduleId,
  })
}
