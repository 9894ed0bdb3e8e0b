import { expect, test } from './journey.ts'

const photo = (name: string) => ({
  name,
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==',
    'base64',
  ),
})

test('A bug is reported from a test task with photos, assigned, resolved, re-activated, closed and copied', async ({
  newUser,
}) => {
  const itemDic = { id: 'test2', planStageName: { value: 4 } }
  const user = await newUser({ route: 'Ev_demandDetail', params: { id: 'test2', itemDic }, os: 'ios' })
  const title = '横屏时按钮被遮挡'
  async function pressAll(...texts: string[]) {
    for (const text of texts) {
      await user.press(text)
      await user.settled()
    }
  }
  const resolve = () => pressAll('解决', '请选择方案:', '确定', '请选择版本:', 'V2.4.0', '确定', '保存')

  await pressAll('同意', '测试反馈', '提bug', '所属产品:', '岚雀OA', '确定', '测试阶段:', '确定')
  await user.type('请输入bug标题', title)
  await user.type('请输入重现步骤', '旋转手机<script>document.title = "script ran"</script>')
  await pressAll('所属版本:', 'V2.4.0', '确定', '相关需求:', '移动端审批改版', '确定')
  await pressAll('测试任务:', '审批兼容性测试', '确定', '附件:')
  const [chooser] = await Promise.all([user.page.waitForEvent('filechooser'), user.press('选取照片')])
  await chooser.setFiles([photo('横屏.png'), photo('竖屏.png')])
  await user.sees('竖屏.png')
  await pressAll('保存', 'bug编号：BUG1005', '重现步骤:')
  await user.page.frameLocator('iframe').getByText('旋转手机').waitFor()
  for (const frame of user.page.frames()) expect(await frame.title()).not.toBe('script ran')
  // The browser reports the script that it refused.
  user.allowErrors(/Executing inline script violates/)

  await user.open({ route: 'Ev_bugManagement' })
  await user.type('请输入关键字', '横屏')
  await user.settled()
  await pressAll('指派', '请选择人员', '王雨桐', '选好了', '保存')
  await user.sees('指派给:王雨桐')
  await resolve()
  await user.sees('指派给:林晓岚')
  await pressAll(title, '更多', '激活', '请选择人员', '陈思远', '选好了', '保存', '返回')
  await resolve()
  await pressAll('关闭', '保存')
  await user.sees('已关闭')

  await pressAll(title, '记录')
  const steps = ['创建', '指派', '解决', '激活', '关闭']
  const record = (await user.texts()).filter(text => steps.includes(text)).reverse()
  expect(record).toEqual(['创建', '指派', '解决', '激活', '解决', '关闭'])

  await pressAll('返回', '返回', '更多', '复制', '复制', '保存')
  expect((await user.texts()).filter(text => text === title)).toHaveLength(2)
  const [reported, copy] = user.sent('v1/DemandBug/AddUpdateDemandBug')
  expect(reported).toHaveProperty('fileList.length', 2)
  expect(copy).toEqual({ ...reported, priority: 0 })
})
