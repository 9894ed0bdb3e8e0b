import type { Dayjs } from 'dayjs'
import dayjs from './dayjs'

/** The values that the wheels of a date picker offer. */

export type Unit = 'year' | 'month' | 'date' | 'hour' | 'minute'

const day: Unit[] = ['year', 'month', 'date']
const modes: Record<string, Unit[]> = {
  YYYY: ['year'],
  'YYYY-MM': ['year', 'month'],
  'YYYY-MM-DD': day,
  date: day,
  'HH-MM': ['hour', 'minute'],
}

/** The wheels of a mode, from left to right; a date with its time unless the mode says less. */
export const unitsOf = (mode = ''): Unit[] => modes[mode] ?? [...day, 'hour', 'minute']

export type DayRange = [first: Dayjs, last: Dayjs]

export const yearsAround = (years: number): DayRange => [dayjs().subtract(years, 'year'), dayjs().add(years, 'year')]

/** The first and last row of one wheel: a month ends with its days, and the range cuts its first and last month. */
export function limitsOf(unit: Unit, at: Dayjs, [first, last]: DayRange): [number, number] {
  if (unit === 'hour') return [0, 23]
  if (unit === 'minute') return [0, 59]
  if (unit === 'year') return [first.year(), last.year()]
  const around = unit === 'month' ? 'year' : 'month'
  const [from, to] = unit === 'month' ? [0, 11] : [1, at.daysInMonth()]
  return [at.isSame(first, around) ? first.get(unit) : from, at.isSame(last, around) ? last.get(unit) : to]
}

/** Turns one wheel: the day stays within its month and the date within the range. */
export function turned(at: Dayjs, unit: Unit, value: number, [first, last]: DayRange): Dayjs {
  const next = at.set(unit, value)
  const end = next.isBefore(first, 'day') ? first : next.isAfter(last, 'day') ? last : undefined
  return end ? end.hour(next.hour()).minute(next.minute()) : next
}
