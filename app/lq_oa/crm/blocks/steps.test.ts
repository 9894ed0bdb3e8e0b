import { expect, test } from 'vitest'
import { clueSteps, type ProgressStep, projectSteps } from './steps'

/** The line before the first step isn't rendered. */
const lit = (steps: ProgressStep[]) => [
  steps.filter(step => step.isDotLit).length,
  steps.slice(1).filter(step => step.isLineLit).length,
  steps.filter(step => step.isLabelLit).length,
]

test.each([
  [null, [0, 0, 0], '已立项'],
  [0, [1, 0, 1], '待立项'],
  [1, [2, 1, 2], '审批中'],
  [2, [2, 2, 3], '立项不通过'],
  [3, [3, 2, 3], '已立项'],
  [4, [4, 3, 4], '已签约'],
  [5, [4, 3, 4], '签约不通过'],
  [6, [5, 4, 5], '已签约'],
  [7, [6, 5, 6], '履约中'],
  [8, [7, 6, 7], '已完成'],
  [9, [7, 6, 7], '项目取消'],
])('a project in status %s has %j dots, lines and labels lit, and a step %s', (status, counts, label) => {
  expect(lit(projectSteps(status))).toEqual(counts)
  expect(projectSteps(status).map(step => step.label)).toContain(label)
})

test.each([
  [undefined, [0, 0, 0], '已立项'],
  [1, [2, 1, 2], '已立项'],
  [2, [3, 2, 3], '立项不通过'],
  [6, [3, 2, 3], '已立项'],
])('a clue in status %s has %j lit and ends in %s', (status, counts, label) => {
  expect(lit(clueSteps(status))).toEqual(counts)
  expect(clueSteps(status)[2].label).toBe(label)
})
