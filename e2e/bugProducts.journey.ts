import { expect, test } from './journey.ts'
import { pressAll } from './steps.ts'

test('A product gets a version and three levels of modules, and a bug can name them', async ({ newUser }) => {
  const user = await newUser({ route: 'Ev_productManagement' })
  async function add(button: string, field: string, name: string) {
    await pressAll(user, button)
    await user.type(field, name)
    await pressAll(user, '保存')
  }
  await pressAll(user, '新增产品', '项目负责人:', '陈思远', '选好了', '产品负责人:', '吴承宇', '选好了')
  await user.type('请输入产品名称', '访客系统')
  await pressAll(user, '保存', '版本')
  await add('新增版本', '请输入本期版本号', 'V0.1')
  await user.sees('访客系统V0.1')

  await pressAll(user, '返回', '模块')
  await add('新增模块', '请输入模块名称', '预约')
  await add('添加子模块', '请输入模块名称', '邀请函')
  await add('添加子模块#2', '请输入模块名称', '二维码')
  await user.sees('二维码')
  const shown = (await user.texts()).filter(text => ['预约', '邀请函', '二维码', '添加子模块'].includes(text))
  expect(shown).toEqual(['预约', '添加子模块', '邀请函', '添加子模块', '二维码'])

  await user.open({ route: 'Ev_submitBug' })
  await pressAll(user, '所属产品:', '访客系统', '确定', '所属版本:', 'V0.1', '确定')
  expect(await user.texts()).toEqual(expect.arrayContaining(['访客系统', 'V0.1']))
  for (const text of ['所属模块:', '预约', '确定']) await user.press(text)
  await user.settled()
  expect(await user.texts()).toContain('预约')
})
