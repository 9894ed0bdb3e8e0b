import { expect, test } from 'vitest'
import { idOf, planBody, planValuesOf } from './planValues'

test('what came with the plan keeps its id while the list has it or its name, which also gives an id that is lacking', () => {
  const list = [1, 2].map(id => ({ id, name: '审批' }))
  const stored = { name: '审批', isStored: true }
  expect(idOf(list[1], list)).toBe(2)
  expect(idOf(stored, list)).toBe(1)
  expect(idOf({ ...stored, id: '2', name: '旧名称' }, list)).toBe('2')
  // A module below another one can share the name of one that is offered.
  expect(idOf({ ...stored, id: 3 }, list)).toBe(3)
  expect(idOf({ ...stored, id: 3, name: '已删除' }, list)).toBeUndefined()
})

test('type, priority, people and dates that a plan lacks are not sent', () => {
  const values = planValuesOf({
    id: 1,
    planName: '甲',
    planTypeName: { name: '0' },
    priority: 0,
    progressNote: '旧备注',
  })
  expect(values.planTypeName).toBe('')
  expect(planBody(values, {})).toEqual({ planName: '甲', describe: '', startTime: '', endTime: '' })
})
