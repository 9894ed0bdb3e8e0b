import { expect, test } from 'vitest'
import { applicationsOf } from '../../../../office/applications'
import { refuse } from '../../../../office/protocol'
import { openScreen, type Start } from '../../../../test/app'

test('a signing starts on the process that was bound to it', async () => {
  const bind = 'v1/Approval/AddApprovalSet'
  const troubles = [refuse('没有权限'), new Error('offline')]
  const app = await openScreen('CustomerManagementSetProgrePage', {}, { answers: { [bind]: () => troubles.shift() } })
  await app.sees('合同签约')
  await app.answered()
  await app.press('签约流程')
  await app.within('确定').press('项目')
  await app.press('上线验收')
  await app.within('确定').press('人事')
  for (const toast of ['没有权限', '网络异常', '设置成功']) {
    await app.press('确定')
    await app.sees(toast)
  }
  await app.isGone('确定')
  await app.sees('上线验收')
  expect(app.sent(bind).at(-1)).toEqual({ processId: 'golive', approvalType: 71, ModuleType: 2 })

  app.push('ProjectDetailPage', { id: 'project1' })
  await app.press('签约')
  await app.isOn('ProjectSign')
  await app.press('提交')
  await app.sees('查看审批')
  expect(app.sent('v1/Crm/ProjectSign')).toMatchObject([
    { projectId: 'project1', title: '华南精密售后工单', fileList: [expect.any(String)] },
  ])
  expect(applicationsOf(app.office.company).all[0].processId).toBe('golive')
})

test('without a binding or processes the sheet opens empty and saves nothing', async () => {
  const app = await openScreen('CustomerManagementSetProgrePage', {}, { answers: { '*': () => new Error('offline') } })
  await app.sees('网络异常')
  await app.press('立项流程')
  await app.press('确定')
  await app.sees('请选择流程')
  await app.press('关闭')
  await app.isGone('确定')
  expect(app.sent('v1/Approval/AddApprovalSet')).toEqual([])
})

test('a change of status needs no remark, and moves the project to its new tab', async () => {
  const app = await openScreen('CustomerManagementMainPage')
  await app.press('项目')
  await app.press('已签约')
  await app.within('明德教育集团').press('变更状态')
  await app.press('项目取消')
  await app.press('提交')
  await app.sees('当前数据为空哦')
  expect(app.sent('v1/Crm/ProjectStatus')).toEqual([{ projectId: 'signed1', projectStatus: 9, content: '' }])
  await app.press('已完成')
  await app.within('明德教育集团').sees('项目取消')
})

test.each([
  ['SummaryDetailPage', '删除此纪要'],
  ['CollaborativeDetailPage', '删除此协同'],
  ['CustomerDetailPage', '新建项目'],
] as const)('%s opens no form while its record is missing', async (name, button) => {
  const app = await openScreen(name, { id: 'x', itemDic: {} }, { answers: { '*': () => new Error('offline') } })
  await app.sees('网络异常')
  await app.press('编辑')
  expect(app.stack()).toEqual([name])
  expect(app.shows(button)).toBe(false)
})

test('a project that could not be loaded again keeps its actions, and the first press loads it', async () => {
  const answers: Start['answers'] = {}
  const app = await openScreen('ProjectDetailPage', { id: 'project1' }, { answers })
  await app.press('郑文博')
  await app.sees('12.5%')
  await app.press('编辑')
  await app.type('协同事项', '只管合同')
  answers['v1/Crm/ProjectInfo'] = () => refuse('系统繁忙')
  await app.press('提交')
  await app.sees('系统繁忙')
  await app.press('返回')
  await app.isOn('ProjectDetailPage')
  delete answers['v1/Crm/ProjectInfo']
  await app.press('写纪要')
  await app.answered()
  expect(app.sent('v1/Crm/ProjectInfo')).toHaveLength(3)
  await app.press('写纪要')
  await app.isOn('AddSummaryPage')
})

test('who decides on an application from its project comes back to the new status, there and in the list', async () => {
  const app = await openScreen('CustomerManagementMainPage')
  await app.press('项目')
  await app.press('海纳水产有限公司')
  await app.sees('签约中')
  app.push('ArchiveDetailPage', { archiveId: 'signing' })
  await app.press('不同意')
  await app.type('请输入', '价格要再谈')
  await app.press('确定')
  await app.isOn('ProjectDetailPage')
  await app.sees('签约不通过')
  await app.press('返回')
  await app.within('海纳水产有限公司').sees('签约不通过')
})
