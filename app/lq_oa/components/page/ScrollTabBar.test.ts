import { expect, test } from 'vitest'
import { offsetOf } from './ScrollTabBar'

test.each<[index: number, widths: (number | undefined)[], offset: number]>([
  [1, [80, 80, 80, 80], 0],
  [3, [80, 80, 80, 80], 80],
  [3, [50, 80, 90, 100], 120],
  [3, [80, undefined, 80, 80], Number.NaN],
])('for tab %i of %j a strip 400 wide scrolls to %d', (index, widths, offset) => {
  expect(offsetOf(index, widths as number[], 400)).toBe(offset)
})
