import { expect, test } from 'vitest'
import dayjs from '../../../core/text/dayjs'
import { shortcutRange } from './filters'

test.each([
  ['today', 0, '2026-12-16', '2026-12-16', '2026-12-16'],
  ['this week on a Monday', 1, '2026-12-14', '2026-12-14', '2026-12-20'],
  ['this week on a Sunday', 1, '2026-12-20', '2026-12-14', '2026-12-20'],
  ['a week that runs into the next year', 1, '2026-12-30', '2026-12-28', '2027-01-03'],
  ['a leap February', 2, '2028-02-10', '2028-02-01', '2028-02-29'],
])('the period of %s', (_what, shortcut, today, start, end) => {
  expect(shortcutRange(shortcut, dayjs(today))).toEqual([start, end])
})
