import { expect, test } from 'vitest'
import { openScreen } from '../../../../test/app'

const listPath = 'v1/Demand/SubTaskDemandPlanDetails'
const dataDic = { id: 'row', demandPlanId: 'develop3', title: '上级需求', isPrincipal: true }
const itemDic = { id: 'develop3', planStageName: { value: 3 } }

test("a sub task is deleted without a question, and opens under its plan's title", async () => {
  const app = await openScreen('Ev_subTask', { dataDic, itemDic })
  await app.within('列表空状态').press('删除')
  await app.isGone('列表空状态')
  expect(app.sent('v1/Demand/DelPlan')).toEqual([{ id: 'sub1' }])
  expect(app.sent(listPath)).toEqual([{ demandPlanId: 'develop3' }, { demandPlanId: 'develop3' }])
  await app.press('列表筛选组件')
  expect(await app.isOn('Ev_demandDetail')).toMatchObject({
    id: 'sub2',
    hideSubTask: true,
    itemDic: { demandOrderName: '上级需求' },
  })
})

test('the form for a new sub task gets the list row, and its callback reloads', async () => {
  const app = await openScreen('Ev_subTask', { dataDic, itemDic })
  await app.sees('列表空状态')
  await app.press('新增子任务')
  const params = await app.isOn('AddSubTask')
  expect(params.itemDic).toEqual(itemDic)
  params.callback?.()
  await app.until(() => app.sent(listPath).length === 2, 'the reload')
})

test('others cannot add one, and a reload that fails keeps the rows visible', async () => {
  const responses = [undefined, new Error('offline')]
  const answers = { [listPath]: () => responses.shift() }
  const app = await openScreen('Ev_subTask', { dataDic: { ...dataDic, isPrincipal: false }, itemDic }, { answers })
  await app.sees('列表空状态')
  await app.pullDown()
  await app.until(() => !responses.length, 'the reload')
  await app.answered()
  expect(['列表空状态', '点我重试', '新增子任务'].map(app.shows)).toEqual([true, false, false])
})
