/*
 * Runs the list, form and detail of plan suggestions against a simulated service and checks both
 * what the user sees and which bodies are sent. Each test opens a screen with its own route
 * parameters and may replace the answer of a path by a function. Such a function takes its replies
 * from a queue, so their order must match the order of the requests. When the queue is empty it
 * returns undefined, and the service gives its usual answer.
 */
import { expect, test } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const listPath = 'v1/Demand/GetDemandOptimizeList'
const savePath = 'v1/Demand/AddUpdateDemandOptimize'
/**
 * The list takes its plan from the route. The flag decides whether the button for a new suggestion
 * shows.
 */
const planOf = (demandPlanId: string, isPrincipal = true) => ({
  id: 'row',
  demandPlanId,
  planName: '视觉稿',
  isPrincipal,
})

test('a suggestion is checked in order, saved with its photo, read and deleted', async () => {
  const app = await openScreen('Ev_DesignProposalList', { dataDic: planOf('design2') })
  await app.sees('当前数据为空哦')
  await app.press('新建建议')
  await app.press('保存')
  await app.until(() => app.texts().includes('请输入方案建议内容'), 'the toast')
  await app.type('请输入方案建议内容', '按钮再大一些')
  await app.press('保存')
  await app.sees('请选择是否采纳')
  await app.press('否')
  app.willPickPhotos('按钮.jpg')
  await app.press('附件:')
  await app.sees('按钮.jpg')
  await app.press('保存')
  await app.sees('采纳：否')
  // The one entry shows that both stopped saves sent nothing. The choice "否" travels as 0.
  expect(app.sent(savePath)).toEqual([
    { demandPlanId: 'design2', content: '按钮再大一些', optimizeStatus: 0, fileList: [expect.any(String)] },
  ])

  await app.press('按钮再大一些')
  await app.sees('按钮.jpg')
  expect([app.value('任务名称:'), app.value('附件:')]).toEqual(['视觉稿', '1'])
  await app.press('返回')
  await app.isOn('Ev_DesignProposalList')
  await app.press('删除')
  await app.press('确定')
  await app.sees('当前数据为空哦')
})

test('everybody may try an edit; it keeps the choice and the files until they are removed', async () => {
  const responses = [refuse('稍后再试')]
  const answers = { [savePath]: () => responses.shift() }
  const app = await openScreen('Ev_DesignProposalList', { dataDic: planOf('design3', false) }, { answers })
  await app.sees('采纳：是')
  expect(app.shows('新建建议')).toBe(false)
  await app.within('采纳：是').press('编辑')
  // Two spaces get past the check for missing content and are sent untrimmed.
  await app.type('请输入方案建议内容', '  ')
  await app.press('保存')
  await app.sees('稍后再试')
  await app.press('删除')
  await app.isGone('卡片草图.png')
  await app.press('保存')
  await app.isOn('Ev_DesignProposalList')
  const body = { id: 'suggestion1', demandPlanId: 'design3', content: '  ', optimizeStatus: 1 }
  // The refused save leaves the form open with its values, so the second body differs just by the
  // removed file.
  expect(app.sent(savePath)).toEqual([{ ...body, fileList: [expect.any(String)] }, body])
})

test('a refused reload keeps the rows, an empty one clears them', async () => {
  // One reply for each load: the usual rows on opening, then a refusal, then an empty list.
  const responses = [undefined, refuse('服务繁忙'), ok([])]
  const answers = { [listPath]: () => responses.shift() }
  const app = await openScreen('Ev_DesignProposalList', { dataDic: planOf('design3') }, { answers })
  await app.sees('采纳：是')
  await app.pullDown()
  await app.sees('服务繁忙')
  expect(app.shows('采纳：是')).toBe(true)
  await app.pullDown()
  await app.sees('当前数据为空哦')
})

test('the detail is retried after a lost request, and counts no files as 0', async () => {
  const responses = [new Error('offline')]
  const answers = { 'v1/Demand/GetDemandOptimize': () => responses.shift() }
  const app = await openScreen('Ev_DesignProposalDetail', { id: 'suggestion2' }, { answers })
  await app.press('点我重试')
  await app.sees('两列排布')
  expect(app.value('附件:')).toBe('0')
})
