import { expect, test } from 'vitest'
import { GlobalCache } from '../globalCache'
import { appUtils } from '../host/appUtils'
import { images } from '../images'

const group = { first: ['#397EFF', '#4E8CFF'], approvals: ['#FF700B', '#FF8128'], reports: ['#00C9AD', '#0BD2B6'] }

test.each<[keyof typeof appUtils, unknown[], unknown]>([
  ['statusValue', ['待规划'], 8],
  ['statusValue', ['没有这个'], 1],
  ['statusValue_PM', ['待规划'], 1],
  ['statusValue_PM', [['开发中']], 3],
  ['statusValue_PM', ['没有这个'], undefined],
  ['clueStatus', [0, true], '待立项'],
  ['clueStatus', [0, false], '待分配'],
  ['clueStatus', ['1', false], undefined],
  ['typeName', [{ planStageName: { value: '3' } }], '开发'],
  ['typeName', [{}], ''],
  ['priorityColor', ['1'], '#E94141'],
  ['signalStatusColor', [2], '#EA574C'],
  ['signalStatusColor', ['2'], '#43BB7B'],
  ['statusName_2', ['上线'], '待验收'],
  ['statusName_3', ['设计'], '设计中'],
  ['radColor', ['10'], { color1: '#2D8CF0', color2: '#F2F6FA' }],
  ['radColor', ['a87'], { color1: '#A470DE', color2: '#F6F4F9' }],
  ['lgBgColor', ['WR-Day'], group.reports],
  ['lgBgColor', ['OA'], group.first],
  ['lgBgColor', [''], group.first],
  ['msgBgColor', ['审批'], group.approvals],
  ['msgBgColor', ['审批提醒'], group.first],
  ['holidayImage', [13], images.tiaoxiu_jq()],
  ['holidayImage', ['13'], images.nianjia_jq()],
])('%s%j is %j', (name, args, expected) => {
  expect((appUtils[name] as (...args: unknown[]) => unknown)(...args)).toEqual(expected)
})

test('a leave form draws on the chosen type, and on a name in its title only while nothing was chosen', () => {
  const [annual, sick] = [
    { id: 'a', type: 3, typeJson: { name: '年假' } },
    { id: 's', type: 1, typeJson: { name: '病假' } },
  ]
  GlobalCache.holidayList = [annual, sick]
  const form = (...controls: [controlType: number, title: unknown, label?: string][]) => ({
    formsSet: controls.map(([controlType, title, label]) => ({ controlType, title, controlValue: { title: label } })),
  })
  expect(appUtils.getleaves()).toBe('')
  expect(appUtils.getleaves(form([9, 1], [15, 1]))).toBe('')
  expect(appUtils.getleaves(form([13, undefined, '申请病假']))).toBe(sick)
  expect(appUtils.getleaves(form([10, 3], [13, undefined, '申请病假']))).toBe(annual)
  expect(appUtils.getleaves(form([10, 3], [11, 1]))).toBe(sick)
})
