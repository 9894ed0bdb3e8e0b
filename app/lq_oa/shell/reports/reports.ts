import dayjs from '../../core/text/dayjs'
import { dateText, dayText, today } from '../../core/text/formats'
import { listIn, parseJson } from '../../core/text/json'

/** What the report cards read out of the service's records. */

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

/** The ways in which one report differs from another. */
export interface Report {
  dailyType: number
  title: string
  label: string
  period(summary: WorkReportSummary): string
  /** The record of the present period. */
  find(list: WorkReportSummary[]): WorkReportSummary | undefined
  /** Nothing where there is no main text. */
  sections(summary: WorkReportSummary): Section[]
  /** Items have a column for what was reached, whose heading this is. */
  progress?: string
  funcNO: string
}

/** A text that can't be read counts as none. */
export const itemsOf = (json?: string | null) => listIn<WorkReportItem>(json)

/** A list without items is a report that has been written all the same. */
const isList = (json?: string | null) => Array.isArray(parseJson(json))

const section = (title: string, json?: string | null): Section[] =>
  isList(json) ? [{ title, items: itemsOf(json) }] : []

/** What was planned stands under the summary of the period, what was done under the next plan: so the service fills them. */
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
