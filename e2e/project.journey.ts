import { expect, test } from './journey.ts'

const demand = '审批抄送人分组'

test('A demand passes through all five stages up to its filed go-live acceptance', async ({ user }) => {
  test.slow()
  async function tap(...words: string[]) {
    for (const word of words) {
      await user.press(word)
      await user.settled()
    }
  }
  // The dialogs open at today, and only their own "确定" can be pressed while they show.
  const today = (field: string) => tap(field, '确定')
  async function schedule(stage: string) {
    await tap(`${stage}排期`)
    await today('计划开始')
    await today('计划结束')
    await tap('确定')
  }
  async function finish(stage: string) {
    await tap(`启动${stage}`, '(50%)', '确定')
    await user.sees('50 %')
    await tap(`上报${stage}进度`, '(100%)')
    await today('实际完成时间')
    await tap('确定')
  }

  await user.open({ route: 'ProjectManagementMainListPage' })
  await user.type('请输入关键字', demand)
  await user.page.keyboard.press('Enter')
  await user.settled()
  await schedule('需求')
  await tap('变更时间')
  await user.type('请输入变更的原因', '等客户确认')
  await tap('确定')
  await user.sees('变更1次')
  await finish('需求')

  await tap('指派工单', '测试负责人', '陈思远', '选好了')
  await today('计划完成时间')
  await tap('确定')

  let shown = '需求'
  for (const stage of ['设计', '开发', '测试']) {
    await tap(shown, stage, '确定', '新增任务')
    await user.type('请输入', `${demand}的${stage}`)
    await tap('相关需求', '确定', '保存')
    await schedule(stage)
    await finish(stage)
    await user.sees('进度完成')
    shown = stage
  }

  await tap(shown, '上线', '确定')
  await schedule('上线')
  await finish('上线')
  await user.sees('上线清单功能')
  await tap('确定')
  await user.sees('已上线 1')
  expect(JSON.stringify(user.sent('approvalapply/add'))).toContain(demand)
  expect(user.sent('StartProgress').map(({ planStage }) => planStage)).toEqual([1, 2, 3, 4, 5])

  await tap('关联任务(3)')
  await user.sees(`${demand}的设计`)
  await user.sees('测试(1)')
})
