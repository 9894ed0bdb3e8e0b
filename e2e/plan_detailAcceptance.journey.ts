import { expect, test } from './journey.ts'
import { pressAll } from './steps.ts'

const task = {
  route: 'Ev_demandDetail',
  params: { id: 'develop3', itemDic: { id: 'develop3', planStageName: { value: 3 } } },
}

test("The project's lead scores the code of a task and accepts its delivery, which others read", async ({
  newUser,
}) => {
  const lin = await newUser(task)
  await pressAll(lin, '代码审核', '批量编辑', '审批列表页开发', '列表筛选组件', '批量编辑(2)', 'S(满分)')
  await lin.type('逻辑匹配', '96')
  await pressAll(lin, '确定')
  await lin.sees('逻辑匹配度:96%#2')

  await pressAll(lin, '返回', '交付验收', '验收日期：', '确定', '可以交付', '验收人员', '陈思远', '选好了')
  await pressAll(lin, '实际交付日期：', '确定', '提前')
  await lin.type('提前天数', '2')
  await pressAll(lin, '保存')
  await lin.sees('任务详情')

  const wu = await newUser({ ...task, as: 'lead' })
  await pressAll(wu, '交付验收')
  expect(await wu.texts()).toEqual(expect.arrayContaining(['可以交付', '陈思远', '提前', '2天']))
  await pressAll(wu, '返回', '子任务', '列表筛选组件', '代码审核')
  await wu.sees('代码质量:S(满分)')
  expect(await wu.texts()).not.toContain('提交')
})
