import { expect, test } from 'vitest'
import { ok } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const path = 'v1/Demand/DemandPlanDetails'
const plan = {
  planName: '改版',
  planTypeName: { value: 2, name: '优化' },
  productName: '门户',
  moduleName: '订单',
  priority: 2,
  versionName: 'V1',
  describe: '<p>见<b>原型</b></p>',
  rpExplainTime: '2026-03-05 00:00:00',
  hasDocName: { value: 1, name: '有' },
  svnUrl: 'svn://a',
  designPageCount: 7,
  debugStatusName: { value: 0, name: '0' },
  testCaseTime: '2026-03-06 00:00:00',
}
const common = '所属产品: 门户 所属模块: 订单 优先级: 2 所属版本: V1'
const ofDemand = `需求类型: 优化 ${common} 原型讲解日期: 2026-03-05 需求文档: 有 原型地址: svn://a`

test.each([
  [1, '需求', ofDemand],
  [2, '任务', `${common} 页面数量: 7 设计地址: svn://a`],
  [3, '任务', `${common} 联调情况:`],
  [4, '任务', `${common} 完成测试用例: 2026-03-06 完成功能测试: 自动化测试: 用例数量: 7`],
  [5, '需求', ofDemand],
])('stage %s shows its own rows, and no "编辑" to others', async (planStage, word, rows) => {
  const app = await openScreen('Ev_DemandContent', { id: 'p1', planStage }, { answers: { [path]: () => ok(plan) } })
  await app.sees('改版')
  expect(app.texts().join(' ')).toBe(`${word}内容 ${rows} ${word}标题: 改版 ${word}描述: 见原型 备注: 附件:`)
  expect(app.sent(path)).toEqual([{ id: 'p1', planStage }])
})

test('the person in charge edits, and the saved content is loaded', async () => {
  const app = await openScreen('Ev_DemandContent', { id: 'demand5', planStage: 1 })
  await app.sees('需求说明.pdf (')
  await app.press('编辑')
  const { callback, ...params } = await app.isOn('Ev_EditDemandContent')
  expect(params).toEqual({ id: 'demand5', productId: 'product1', planStage: 1 })
  await app.answered()
  const before = app.sent(path).length
  callback?.()
  await app.answered()
  expect(app.sent(path)).toHaveLength(before + 1)
})

test('a missing remark opens an empty page; without a stage nothing is requested', async () => {
  const app = await openScreen('Ev_DemandContent', { id: 'p1', planStage: 3 }, { answers: { [path]: () => ok(plan) } })
  await app.press('备注:')
  expect(await app.isOn('Ev_htmlPage')).toEqual({ html: '', title: '备注详情' })

  const blank = await openScreen('Ev_DemandContent', { id: 'demand5' })
  await blank.sees('任务内容')
  expect(blank.sent(path)).toEqual([])
})
