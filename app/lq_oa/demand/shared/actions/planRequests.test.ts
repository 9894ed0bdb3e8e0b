import { expect, test } from 'vitest'
import {
  getClosePlan,
  getEditPlan,
  getSchedulingDevelop,
  getStartPlan,
  getStartProgress,
  noInput,
  type PlanActionValues,
  type PlanRequest,
  startingProgress,
} from './planRequests'

const days = { startDate: '2024-03-02', endDate: '2024-03-02' }
const finished = { ...days, demandProgress: 100 }

test.each<[PlanRequest, Partial<PlanActionValues>, string | undefined]>([
  [getStartPlan, { demandProgress: 100 }, '请选择开始时间'],
  [getStartPlan, { startDate: '2024-03-02' }, '请选择结束时间'],
  [getStartPlan, finished, '请选择实际完成时间'],
  [getStartPlan, { ...finished, finishDate: '2024-03-01' }, '实际完成时间不能早于开始时间'],
  [getStartPlan, { ...finished, finishDate: '2024-03-02' }, undefined],
  [getStartPlan, { ...days, demandProgress: 99, finishDate: '2024-03-01' }, undefined],
  [getStartProgress, { demandProgress: 100 }, '请选择实际完成时间'],
  [getEditPlan, { ...days, endDate: '2024-03-01' }, '结束时间不能早于开始时间'],
  [getEditPlan, days, '请填写变更原因'],
  [getEditPlan, { ...days, remark: '   ' }, undefined],
  [getClosePlan, {}, '请填写关闭原因'],
  [getClosePlan, { remark: ' ' }, undefined],
  [getSchedulingDevelop, days, '请选择开发人员'],
  [getSchedulingDevelop, { ...days, developers: [{ id: 'u4', name: '陈思远' }] }, '请选择所属版本'],
])('the first failing check, case %#', (request, input, toast) => {
  const { check } = request({ id: 1 }, { ...noInput, ...input })
  expect(check.find(([isBad]) => isBad)?.[1]).toBe(toast)
})

test('a report starts from a progress between 0 and 100', () => {
  expect([undefined, -5, 60, 130].map(progress => startingProgress(progress).demandProgress)).toEqual([0, 0, 60, 100])
})
