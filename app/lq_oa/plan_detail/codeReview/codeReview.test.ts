import { expect, test, vi } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const listPath = 'v1/Demand/GetCodeAuditDemandPlanList'
const auditPath = 'v1/Demand/CodeAudit'
const plan = { id: 'row', demandPlanId: 'develop3', isProjectPrincipal: true }

test('ticked tasks get one score in the order of the list, and the next dialog starts empty', async () => {
  const responses = [refuse('请稍后再审')]
  const answers = { [auditPath]: () => responses.shift() }
  const app = await openScreen('Ev_CodeReviewList', { dataDic: plan }, { answers })
  await app.press('批量编辑')
  await app.sees('取消编辑')
  await app.press('列表筛选组件')
  await app.sees('批量编辑(1)')
  await app.press('审批列表页开发')
  await app.press('批量编辑(2)')
  await app.sees('个任务，批量操作代码审核：')
  await app.press('确定')
  await app.sees('请选择代码质量')
  await app.press('A(-10)')
  await app.press('确定')
  await app.sees('请输入逻辑匹配')
  await app.type('逻辑匹配', '080')
  await app.press('确定')
  await app.sees('请稍后再审')
  await app.press('确定')
  await app.within('审批列表页开发').sees('逻辑匹配度:80%')
  const body = { demandPlanIdList: ['develop3', 'sub2'], codeLevel: 1, matchDegree: '080' }
  expect(app.sent(auditPath)).toEqual([body, body])

  await app.answered()
  await app.within('列表空状态').press('编辑')
  await app.press('确定')
  await app.sees('请选择代码质量')
  expect([app.value('逻辑匹配:'), app.shows('批量操作')]).toEqual(['', false])
})

test('only a task that was scored shows a score, also when the codes come as texts', async () => {
  const rows = ['0', '1'].map(codeAuditStatus => {
    return { demandPlanId: codeAuditStatus, planName: `任务${codeAuditStatus}`, codeAuditStatus, matchDegree: 0 }
  })
  const app = await openScreen('Ev_CodeReviewList', { dataDic: plan }, { answers: { [listPath]: () => ok(rows) } })
  await app.sees('任务1')
  expect(['任务0', '任务1'].map(name => app.within(name).shows('逻辑匹配度:0%'))).toEqual([false, true])
})

test('leaving batch mode, a reload and a cancelled dialog clear the ticks', async () => {
  const rows = [
    { demandPlanId: 'a', planName: '甲任务', isProjectPrincipal: true },
    { demandPlanId: 'b', planName: '乙任务', isProjectPrincipal: false },
  ]
  const answers = { [listPath]: () => ok(rows), [auditPath]: () => ok() }
  const app = await openScreen('Ev_CodeReviewList', { dataDic: plan }, { answers })
  await app.within('甲任务').press('编辑')
  expect(app.within('乙任务').shows('编辑')).toBe(false)
  await app.press('S(满分)')
  await app.type('逻辑匹配', '0')
  await app.press('取消')
  await app.press('批量编辑')
  await app.sees('取消编辑')
  await app.press('乙任务')
  await app.sees('当前项不可选择')
  await app.press('批量编辑')
  await app.sees('请选择需要编辑的数据')

  await app.press('甲任务')
  await app.sees('批量编辑(1)')
  await app.pullDown()
  await app.isGone('批量编辑(1)')
  await app.answered()
  await app.press('甲任务')
  await app.sees('批量编辑(1)')
  await app.press('取消')
  await app.isGone('取消编辑')
  await app.press('批量编辑')
  await app.sees('未选择')

  // The score of the cancelled dialog is still there.
  await app.press('甲任务')
  await app.press('批量编辑(1)')
  await app.press('确定')
  await app.isGone('取消编辑')
  expect(app.sent(auditPath)).toEqual([{ demandPlanIdList: ['a'], codeLevel: 3, matchDegree: '0' }])
})

test.each([
  ['without the right', { ...plan, isProjectPrincipal: false }, undefined, '跟进人：陈思远'],
  ['without rows', plan, ok([]), '当前数据为空哦'],
])('there is no batch mode %s', async (_, dataDic, response, shown) => {
  const app = await openScreen('Ev_CodeReviewList', { dataDic }, { answers: { [listPath]: () => response } })
  await app.sees(shown)
  expect(app.shows('批量编辑')).toBe(false)
})

test("a sub task's form starts with its score and takes only a percentage", async () => {
  const callback = vi.fn()
  const dataDic = { ...plan, demandPlanId: 'sub2', codeLevelName: { value: 2 }, matchDegree: 85 }
  const app = await openScreen('Ev_CodeReviewSub', { dataDic, callback })
  for (const [typed, toast] of [
    ['101', '请输入0-100之间的值'],
    ['12a', '请输入数字'],
  ]) {
    await app.type('逻辑匹配', typed)
    await app.sees(toast)
    expect(app.value('逻辑匹配:')).toBe('85')
  }
  await app.type('逻辑匹配', '100')
  await app.press('提交')
  await app.until(() => callback.mock.calls.length === 1, 'the callback')
  expect(app.stack()).toEqual([])
  expect(app.sent(auditPath)).toEqual([{ demandPlanIdList: ['sub2'], codeLevel: 2, matchDegree: '100' }])
})

test('an unknown level counts as none', async () => {
  const app = await openScreen('Ev_CodeReviewSub', {
    dataDic: { ...plan, codeLevelName: { value: 9 }, matchDegree: 0 },
  })
  await app.press('提交')
  await app.sees('请选择代码质量')
  expect(app.value('逻辑匹配:')).toBe('')
})

test.each([
  [30, ['代码质量:B(-5)', '逻辑匹配度:85%']],
  [0, ['代码质量:', '逻辑匹配度:']],
])('others read the score of a sub task at %i percent', async (progress, score) => {
  const codeLevelName = { value: 2, description: 'B(-5)' }
  const dataDic = { id: 'sub2', planName: '筛选', userName: '陈思远', progress, codeLevelName, matchDegree: 85 }
  const app = await openScreen('Ev_CodeReviewSub', { dataDic })
  await app.sees('筛选')
  expect(app.texts()).toEqual(['代码审核', '筛选', `开发进度:${progress}%`, ...score, '跟进人：陈思远'])
})
