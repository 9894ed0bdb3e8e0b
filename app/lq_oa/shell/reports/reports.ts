import dayjs from '../../core/text/dayjs'
import { dateText, dayText, today } from '../../core/text/formats'
import { listIn, parseJson } from '../../core/text/json'

/** What the report cards show of the service's records. */

export interface WorkReportSummary {
  /** The day, or the first one of a week; of a month any day. */
  date?: string
  endDate?: string
  /** Both are JSON lists of items, or empty. */
  planJson?: string | null
  actualJson?: string | null
  abnormalName?: { name: string; bgColor: string }[] | null
}

export interface WorkReportItem {
  content?: string
  progress?: number | null
}

interface Section {
  title: string
  items: WorkReportItem[]
}

/** The settings of one kind of report. */
export interface Report {
  dailyType: number
  title: string
  label: string
  period(summary: WorkReportSummary): string
  /** The record of the current period. */
  find(list: WorkReportSummary[]): WorkReportSummary | undefined
  /** Empty if the report has no main text. */
  sections(summary: WorkReportSummary): Section[]
  /** The heading of the items' progress column, if there is one. */
  progress?: string
  funcNO: string
}

/** Invalid JSON gives an empty list. */
export const itemsOf = (json?: string | null) => listIn<WorkReportItem>(json)

/** Also an empty list means that the report has been written. */
const isList = (json?: string | null) => Array.isArray(parseJson(json))

const section = (title: string, json?: string | null): Section[] =>
  isList(json) ? [{ title, items: itemsOf(json) }] : []

/** The service has the summary of the period in `planJson` and the next plan in `actualJson`, against their names. */
const planned = (first: string, second: string) => (summary: WorkReportSummary) => {
  const { planJson, actualJson } = summary
  return isList(planJson) ? [...section(first, planJson), ...section(second, actualJson)] : []
}

export const daily: Report = {
  dailyType: 0,
  title: '日报',
  label: '[今日]',
  period: () => dayjs().format('MM月DD日 dddd'),
  find: list => list.find(({ date }) => date === today()),
  sections({ planJson, actualJson }) {
    const done = itemsOf(actualJson)
    const isWritten = !!done[0]?.content && (done[0].progress ?? null) !== null
    return section('计划', isWritten ? actualJson : planJson)
  },
  progress: '总结',
  funcNO: 'WR-Day',
}

export const weekly: Report = {
  dailyType: 1,
  title: '周报',
  label: '[本周]',
  period: ({ date, endDate }) => `${dateText('MM月DD日', date)} - ${dateText('MM月DD日', endDate)}`,
  find: list =>
    list.find(({ date, endDate }) => dayText(date) && dayText(date) <= today() && today() <= dayText(endDate)) ?? {
      date: dayjs().startOf('week').format('YYYY-MM-DD'),
      endDate: dayjs().endOf('week').format('YYYY-MM-DD'),
    },
  sections: planned('本周总结', '下周计划'),
  funcNO: 'WR-Week',
}

export const monthly: Report = {
  dailyType: 2,
  title: '月报',
  label: '[本月]',
  period: ({ date }) => dateText('YYYY年MM月', date),
  find: list => list.find(({ date }) => dateText('YYYY-MM', date) === dayjs().format('YYYY-MM')),
  sections: planned('本月总结', '下月计划'),
  funcNO: 'WR-Month',
}
