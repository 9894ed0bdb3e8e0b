import type { TravelExpenseLine } from '../../core/approvalForm'
import dayjs from '../../core/text/dayjs'
import { stringUtils } from '../../core/text/stringUtils'
import type { Amount, TravelCost, TravelLine } from '../form/types'

/** Yuan with two decimals; whatever is no number counts as 0. */
export const sumOf = (amounts: Amount[]) =>
  amounts.reduce<number>((sum, amount) => sum + stringUtils.parseFloat(amount), 0).toFixed(2)

/** Numbers are not closed up after a deletion: a new line counts on from the last one. */
export const numberAfter = (last?: { indexs?: number }) => (last?.indexs ?? 0) + 1

/** The `type` of the line screen for a line that is added; otherwise it is the position of the edited one. */
export const newLine = -1

/** The costs of a line in the order of the screen: the field, its name at the service, and its label. */
export const costs: [TravelCost, keyof TravelExpenseLine, string][] = [
  ['jpf', 'airfare', '机票费'],
  ['ccf', 'transport', '车船费'],
  ['snjtf', 'trafficCity', '市内交通'],
  ['zsf', 'accommodation', '住宿费'],
  ['ccbz', 'business', '出差补助'],
  ['zsjybz', 'saving', '住宿节约补助'],
  ['qt', 'other', '其他'],
]

export const subtotal = (line: Record<TravelCost, Amount>) => sumOf(costs.map(([cost]) => line[cost]))

/** A line as the service stores it, made ready to be edited. */
export function travelLine(stored: TravelExpenseLine, indexs: number): TravelLine {
  const { date, place, numberDays } = stored
  const amounts = Object.fromEntries(costs.map(([cost, name]) => [cost, stored[name] ?? 0])) as Record<
    TravelCost,
    Amount
  >
  return { indexs, dateTime: date ?? '', qqdd: place ?? '', ts: numberDays ?? '', ...amounts, xj: subtotal(amounts) }
}

export const storedLine = (line: TravelLine): TravelExpenseLine => ({
  date: line.dateTime,
  place: line.qqdd,
  numberDays: line.ts,
  ...Object.fromEntries(costs.map(([cost, name]) => [name, line[cost]])),
})

/** Whole spans of 24 hours. */
export const tripDays = (start: string, end: string) => Math.floor(dayjs(end).diff(start, 'hour') / 24)
