/*
 * Checks the list of sub tasks through the test app: deleting, opening and adding a task, and a
 * reload that fails. The requests sent to `listPath` are counted to prove that a change reloads
 * the list exactly once.
 */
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
  // One request for opening the screen and one for the reload after the deletion.
  expect(app.sent(listPath)).toEqual([{ demandPlanId: 'develop3' }, { demandPlanId: 'develop3' }])
  await app.press('列表筛选组件')
  // '上级需求' is the title from `dataDic`, which the list puts on the row as `demandOrderName`.
  expect(await app.isOn('Ev_demandDetail')).toMatchObject({
    id: 'sub2',
    hideSubTask: true,
    itemDic: { demandOrderName: '上级需求' },
  })
})

test('a new sub task shows in the list, which loads once more', async () => {
  const app = await openScreen('Ev_subTask', { dataDic, itemDic })
  await app.sees('列表空状态')
  await app.press('新增子任务')
  expect((await app.isOn('AddSubTask')).itemDic).toEqual(itemDic)
  await app.type('请输入', '列表骨架屏')
  await app.press('保存')
  await app.isOn('Ev_subTask')
  await app.sees('列表骨架屏')
  // Waits for outstanding answers, so that a surplus reload would be counted too.
  await app.answered()
  expect(app.sent(listPath)).toHaveLength(2)
})

test('others cannot add one, and a reload that fails keeps the rows visible', async () => {
  // The first load gets `undefined`, which leaves the usual rows in place; the second one fails.
  const responses = [undefined, new Error('offline')]
  const answers = { [listPath]: () => responses.shift() }
  const app = await openScreen('Ev_subTask', { dataDic: { ...dataDic, isPrincipal: false }, itemDic }, { answers })
  await app.sees('列表空状态')
  await app.pullDown()
  await app.until(() => !responses.length, 'the reload')
  await app.answered()
  expect(['列表空状态', '点我重试', '新增子任务'].map(app.shows)).toEqual([true, false, false])
})
