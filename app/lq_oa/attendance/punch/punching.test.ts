import { expect, test } from 'vitest'
import { calendarMonthOf, isOutside, markDot, periodsText, ruleText } from './punching'

const degreesOf = (metres: number) => (metres / 6371000) * (180 / Math.PI)

test.each([
  [149.9, false],
  [150.2, true],
])('%d metres from a place with a radius of 149 is outside: %s', (metres, expected) => {
  const place = { latitude: '30', longitude: '120', distance: 149 }
  expect(isOutside(place, { latitude: 30 + degreesOf(metres), longitude: 120 })).toBe(expected)
})

test('an application hides the red dot of its day, and a normal day has none', () => {
  const abnormal = [{ startTime: null }, { endTime: { colorJson: { value: 2 } } }]
  const marks = markDot([
    { date: '2025-01-06', times: abnormal },
    { date: '2025-01-07 00:00:00', times: abnormal, approvalCount: 1 },
    { date: '2025-01-08', times: [{ startTime: { colorJson: { value: 0 } } }], approvalCount: 0 },
    { date: '2025-01-09', times: null },
  ])
  expect(Object.entries(marks).map(([day, { dotColor }]) => [day, dotColor])).toEqual([
    ['2025-01-06', '#F4463D'],
    ['2025-01-07', '#7D8B9C'],
  ])
})

test('the calendar names September as a text and October as a number', () => {
  expect(['2025-09-30', '2025-10-01'].map(calendarMonthOf)).toEqual([
    { year: '2025', month: '09' },
    { year: '2025', month: 10 },
  ])
})

test.each([
  [1, 1, '您可以使用考勤机打卡,手机打卡'],
  [1, 0, '您可以使用考勤机打卡,'],
  [0, 1, '您可以使用手机打卡'],
  [0, 0, '您不能使用考勤机打卡，手机打卡'],
  [null, null, '您可以使用'],
])('the rule for machine %s and phone %s', (isMachine, isPhone, text) => {
  expect(ruleText({ isMachine, isPhone })).toBe(`根据考勤规则，${text}`)
})

test('periods are written one after another, and none as a bare tilde', () => {
  const morning = { startTime: { title: '09:00' }, endTime: { title: '12:00' } }
  expect([[morning, morning], [], null].map(periodsText)).toEqual(['09:00 ~ 12:00   09:00 ~ 12:00   ', ' ~ ', ' ~ '])
})
