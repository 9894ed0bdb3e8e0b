import { expect, onTestFinished, test, vi } from 'vitest'
import { type App, openScreen } from '../../../../test/app'

const active = '上传附件后提交审批闪退'
const sent = (app: App, name: string) => app.sent(`v1/DemandBug/${name}`)

async function startAction(title: string, action: string, heading: string) {
  const app = await openScreen('Ev_bugManagement')
  await app.within(title).press(action)
  await app.sees(heading)
  expect(app.value('bug 标题:')).toBe(title)
  return app
}

async function saveAndSee(app: App, title: string, text: string) {
  await app.press('保存')
  await app.isOn('Ev_bugManagement')
  await app.within(title).sees(text)
}

test('an assignment without a person is left to the service, whose refusal keeps the remark', async () => {
  const app = await startAction(active, '指派', '指派bug|BUG1004')
  await app.type('请输入备注', '请尽快')
  await app.press('保存')
  await app.sees('请选择指派人')
  app.willPickPeople('吴承宇', '陈思远')
  await app.press('请选择人员')
  await app.sees('当前选项只能选择一人')
  await saveAndSee(app, active, '指派给:吴承宇')
  expect(sent(app, 'ChangeBugUser')).toEqual([
    { id: 'bug4', remark: '请尽快' },
    { id: 'bug4', userId: 'u8', remark: '请尽快' },
  ])
})

test('a bug that is resolved from its row goes back to its reporter', async () => {
  const app = await startAction(active, '解决', '解决|BUG1004')
  await app.choose('请选择方案:', '不予解决')
  await app.choose('请选择版本:', 'V2.3.0')
  await app.isGone('确定')
  await saveAndSee(app, active, '已解决')
  expect(app.sent('v1/Demand/AllVersionList')).toEqual([{ id: 'product1' }])
  expect(sent(app, 'ResolveDemandBug')).toEqual([
    {
      id: 'bug4',
      resolveScheme: 7,
      resolveVersion: 'version2',
      resolveTime: '',
      userId: 'u7',
      fileList: [],
      remark: '',
    },
  ])
})

test('a resolution needs scheme, version and person, in this order', async () => {
  const app = await openScreen('Ev_solveBug', { id: 'bug4', productId: 'product1' })
  const stopsAt = async (toast: string, count: number) => {
    await app.press('保存')
    // The first two toasts read like their rows' placeholders.
    await app.until(() => app.texts().filter(text => text === toast).length === count, toast)
  }
  await stopsAt('请选择方案', 2)
  await app.choose('请选择方案:', '设计如此')
  await stopsAt('请选择版本', 2)
  await app.choose('请选择版本:', 'V2.4.0')
  await stopsAt('请选择指派人', 1)
  await app.press('请选择人员')
  await app.sees('陈思远')
  await app.pickDate('解决日期', '2027-03-05 09:30')
  await app.sees('2027-03-05 09:30')
  await app.press('保存')
  await app.sees('解决成功')
  expect(sent(app, 'ResolveDemandBug')).toMatchObject([
    { resolveScheme: 1, resolveTime: '2027-03-05 09:30', userId: 'u4' },
  ])
})

test('a resolved bug is closed, and re-activated with a photo', async () => {
  const title = '审批详情的时间显示为英文'
  const app = await startAction(title, '关闭', '关闭|BUG1002')
  await saveAndSee(app, title, '已关闭')
  expect(sent(app, 'CloseDemandBug')).toEqual([{ id: 'bug2', remark: '' }])

  await app.within(title).press('激活')
  await app.sees('激活|BUG1002')
  await app.press('请选择人员')
  app.willPickPhotos('again.jpg')
  await app.press('附件:')
  await app.sees('again.jpg')
  await saveAndSee(app, title, '指派给:陈思远')
  const fileList = [String(app.office.company.files.length)]
  expect(sent(app, 'ActiveDemandBug')).toEqual([{ id: 'bug2', userId: 'u4', fileList, remark: '' }])
})

test('a photo library that the user refuses stays closed', async () => {
  const library = vi.spyOn(HTMLInputElement.prototype, 'click')
  onTestFinished(() => library.mockRestore())
  const app = await openScreen('Ev_activateBug', { id: 'bug2' }, { os: 'ios' })
  app.host.answers['permission:photos'] = false
  await app.press('附件:')
  await app.press('选取照片')
  await app.press('去授权')
  await app.sees('相册/sd卡权限不可用,请检查')
  expect(library).not.toHaveBeenCalled()
})
