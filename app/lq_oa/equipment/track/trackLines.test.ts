import { expect, test } from 'vitest'
import { trackLines } from './trackLines'

const points = Array.from({ length: 10_000 }, (_point, i) => ({ latitude: i, longitude: 120 }))

test.each([1, 100, 101, 1000, 1001, 2345, 10_000])('a few pieces join into the first %i points', count => {
  const lines = trackLines(points).played(count)
  expect(lines.flatMap((line, i) => line.points.slice(i ? 1 : 0))).toEqual(points.slice(0, count))
  expect(lines.length).toBeLessThan(20)
})
