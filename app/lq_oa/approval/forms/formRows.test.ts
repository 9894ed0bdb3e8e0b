import { expect, test } from 'vitest'
import { typecheck } from './formRows'

test.each([
  [{ startDate: null, endDate: null }, '无'],
  [{ startDate: '2031-03-05 09:00', endDate: null }, '2031-03-05 09:00\n'],
])('a period with missing dates never shows as JSON: %j', (period, text) => {
  expect(typecheck(period)).toBe(text)
})
