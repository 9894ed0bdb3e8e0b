/*
 * Checks the edit form of a demand: which people a save sends, when the plan and the versions are
 * requested, and what a refused photo permission does. The first test saves twice, once without
 * touching the developers and once after picking others, and compares both bodies.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { openScreen } from '../../../test/app'

const edit = 'v1/Demand/EditDemandPlan'

test('developers are sent only once they were picked, and the person in charge stays', async () => {
  const params = { id: 'demand5', planStage: 1, productId: 'product1' }
  const app = await openScreen('PM_EditWorkOrderDemand', params)
  await app.sees('陈思远,吴承宇')
  await app.answered()
  await app.press('负责人')
  await app.press('提交')
  await app.until(() => !app.stack().length, 'the form to close')

  app.push('PM_EditWorkOrderDemand', params)
  await app.sees('陈思远,吴承宇')
  // Waits for the loads to finish, so that a late answer can't overwrite what the test enters
  // next.
  await app.answered()
  await app.press('开发人员')
  await app.isGone('陈思远,吴承宇')
  await app.choose('优先级', '5')
  await app.press('提交')
  await app.answered()
  const [untouched, picked] = app.sent(edit)
  expect(app.sent('v1/Demand/DemandPlanDetails')[0]).toEqual({ id: 'demand5', planStage: 1 })
  expect(untouched).toMatchObject({ userId: 'u1', priority: 2, versionId: 'version1' })
  expect(untouched).not.toHaveProperty('userIdList')
  // The second body may differ in just these two fields. The priority is the number 2 as loaded
  // but the text "5" once chosen.
  expect(picked).toEqual({ ...untouched, priority: '5', userIdList: ['u4'] })
})

test('without a stage and a product neither the plan nor versions are requested', async () => {
  const app = await openScreen('PM_EditWorkOrderDemand', { id: 'demand5' })
  await app.press('所属版本')
  await app.sees('空数据')
  await app.answered()
  expect([app.sent('v1/Demand/DemandPlanDetails'), app.sent('v1/Demand/AllVersionList')]).toEqual([[], []])
})

test('a photo library that the user refuses stays closed', async () => {
  // The library opens by a click on a file input, so a spy on that click tells whether it was
  // reached.
  const library = vi.spyOn(HTMLInputElement.prototype, 'click')
  onTestFinished(() => library.mockRestore())
  const app = await openScreen('PM_EditWorkOrderDemand', { id: 'demand5' }, { os: 'ios' })
  app.host.answers['permission:photos'] = false
  await app.press('上传附件')
  await app.press('选取照片')
  await app.press('去授权')
  await app.sees('相册/sd卡权限不可用,请检查')
  expect(library).not.toHaveBeenCalled()
})
