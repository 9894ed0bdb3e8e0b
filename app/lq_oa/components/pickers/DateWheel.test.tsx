import dayjs from 'dayjs'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openBlock } from '../../../../test/app'
import { limitsOf, turned, type Unit, unitsOf, yearsAround } from '../../core/text/dates'
import { DateTimePickerSheet, TimeRangePickerDialog } from './datePickers'

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 0, 31, 9, 5, 42) }))
afterEach(() => void vi.useRealTimers())

test.each<[at: string, unit: Unit, value: number, next: string]>([
  ['2024-01-31', 'month', 1, '2024-02-29'],
  ['2024-02-29', 'year', 2025, '2025-02-28'],
  ['2024-03-31', 'month', 3, '2024-04-30'],
  ['2025-12-31', 'year', 2026, '2026-01-31'],
  ['2022-03-05', 'month', 0, '2022-01-31'],
  ['2024-05-05', 'date', 6, '2024-05-06'],
])('on %s the %s turned to %i gives %s', (at, unit, value, next) => {
  expect(turned(dayjs(`${at} 08:30`), unit, value, yearsAround(2)).format('YYYY-MM-DD HH:mm')).toBe(`${next} 08:30`)
})

test.each([
  ['YYYY', '2024', 'year 2022-2026'],
  ['YYYY-MM', '2022-05', 'year 2022-2026, month 0-11'],
  ['YYYY-MM-DD', '2022-01-31', 'year 2022-2026, month 0-11, date 31-31'],
  ['date', '2026-01-02', 'year 2022-2026, month 0-0, date 1-31'],
  ['YYYY-MM-DD-HH-MM', '2024-02-10', 'year 2022-2026, month 0-11, date 1-29, hour 0-23, minute 0-59'],
  ['HH-MM', '2024-02-10', 'hour 0-23, minute 0-59'],
])('mode %s on %s offers %s', (mode, at, wheels) => {
  const limits = (unit: Unit) => limitsOf(unit, dayjs(at), yearsAround(2)).join('-')
  expect(
    unitsOf(mode)
      .map(unit => `${unit} ${limits(unit)}`)
      .join(', '),
  ).toBe(wheels)
})

const opened = '2024-01-31 09:05:00'

test.each<[what: string, presses: string[], expected: unknown[]]>([
  ['the moment of opening for both ends', ['确定'], [opened, opened]],
  [
    'the end turned from where the wheels stand',
    ['2月', '结束时间', '10时', '确定'],
    ['2024-02-29 09:05:00', '2024-02-29 10:05:00'],
  ],
  ['nothing when it is left', ['3月', '取消'], []],
])('a range gives %s', async (_what, presses, expected) => {
  const callback = vi.fn()
  const cancle = vi.fn()
  const app = await openBlock(() => <TimeRangePickerDialog mutil callback={callback} cancle={cancle} />)
  for (const press of presses) await app.press(press)
  expect(callback.mock.calls).toEqual(expected.length ? [expected] : [])
  expect(cancle).toHaveBeenCalledTimes(expected.length ? 0 : 1)
})

test('the sheet shows a start and an end in its format, and the back button leaves it', async () => {
  const cancle = vi.fn()
  const app = await openBlock(() => <DateTimePickerSheet mutil mode="YYYY-MM" timeFormat="YYYY年M月" cancle={cancle} />)
  await app.press('2月')
  await app.sees('2024年2月')
  await app.sees('2024年1月')
  app.host.emit('hardwareBackPress')
  expect(cancle).toHaveBeenCalledOnce()
})
