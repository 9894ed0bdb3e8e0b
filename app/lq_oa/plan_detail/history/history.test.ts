/*
 * Opens the record and source screens with a plan in their params and checks what they show, where
 * a press leads and what the opener is told.
 */
import { expect, test, vi } from 'vitest'
import { openScreen } from '../../../../test/app'

test('the record breaks lines and shows entries with missing fields', async () => {
  const record = [
    { userName: '欧阳思远', typeName: { name: '变更' }, instructions: '改期<br/>原因' },
    { createTime: '03-05' },
  ]
  const app = await openScreen('Ev_record', { dataDic: { id: 'demand5', record } })
  await app.sees('变更')
  // The second entry has nothing but a time, and its missing fields leave no blank texts behind.
  expect(app.texts()).toEqual(['记录', '欧阳思远', '变更', '改期\n原因', '03-05'])
})

const related = [
  { id: 'demand1', name: '抄送人分组', demandPlanStatusName: { name: '待规划' } },
  { id: 'demand2', name: '批量处理' },
]
const dataDic = { id: 'demand5', sourceUserName: '郑文博', demandOrderName: '审批体验优化', related }

test('related plans are numbered and open their detail', async () => {
  const app = await openScreen('Ev_demandSourcePage', { id: 'demand5', dataDic })
  await app.sees('相关需求')
  // The second plan has no status, so its name is not followed by angle brackets.
  expect(app.texts().slice(-5)).toEqual(['1.', '抄送人分组', '<待规划>', '2.', '批量处理'])
  await app.press('批量处理')
  expect(await app.isOn('Ev_demandDetail')).toEqual({ id: 'demand2', itemDic: related[1] })
})

test('a changed work order closes the source page too and tells its opener', async () => {
  const callback = vi.fn()
  const app = await openScreen('Ev_demandSourcePage', { id: 'demand5', dataDic, callback })
  await app.press('变更')
  await app.sees('变更来源工单')
  await app.answered()
  await app.choose('变更工单', '外勤轨迹支持导出')
  await app.press('保存')
  // An empty stack proves that saving closed the source page along with the form. The opener's
  // callback must run once, though two screens closed.
  await app.until(() => !app.stack().length, 'both screens to close')
  expect(callback).toHaveBeenCalledOnce()
  expect(app.sent('v1/Demand/EditDemandPlanRelationOrder')).toMatchObject([{ id: 'demand5', demandOrderId: 'order1' }])
})
