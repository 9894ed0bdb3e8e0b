import { expect, test } from 'vitest'
import { applicationsOf, type Entry } from '../../../../office/applications'
import { ok } from '../../../../office/protocol'
import { type App, openScreen } from '../../../../test/app'
import { paths, refused, submitted } from '../../../../test/applicationForm'
import { requestAs } from '../../../../test/samples/sample'

/** Submits the form, and opens the new application's detail. */
async function fileAndOpen(app: App, fileName: string) {
  await app.sees(fileName)
  await app.answered()
  const { formsContent } = await submitted(app)
  await app.sees('提交成功')
  app.push('ArchiveDetailPage', { archiveId: applicationId(app), fromType: 1 })
  await app.sees(fileName)
  return formsContent[0].value
}

const applicationId = (app: App) => applicationsOf(app.office.company).all[0].id

test.each([
  ['demand', '需求附件', { 申请标题: 'title', 需求内容: 'content', 需求背景: 'background' }],
  ['project', '立项材料', { 项目名称: 'title', 客户名称: 'customName', 项目内容: 'content' }],
  ['signing', '合同附件', { 签约名称: 'title', 客户名称: 'customName', 签约内容: 'content' }],
])('a %s application is filled in, filed, and reads the same in its detail', async (processId, filesLabel, fields) => {
  const app = await openScreen('NewApprovalDetailPage', { processId })
  const labels = Object.keys(fields)
  for (const label of labels) await app.type(label, `填写的${label}`)
  if (processId === 'demand') await app.pickDate('期望交付时间', '2031-03-05')
  else {
    await app.press('选择审批人')
    await app.sees('陈思远')
  }
  app.willPickPhotos('a.jpg')
  await app.press(filesLabel)

  expect(await fileAndOpen(app, 'a.jpg')).toEqual({
    ...Object.fromEntries(Object.entries(fields).map(([label, key]) => [key, `填写的${label}`])),
    ...(processId === 'demand' && { expectTime: '2031-03-05' }),
    fileList: [expect.objectContaining({ name: 'a.jpg' })],
  })
  const texts = app.texts()
  expect(labels.map(label => texts[texts.indexOf(label) + 1])).toEqual(labels.map(label => `填写的${label}`))
})

async function openModified(processId: string) {
  const applyId = `my-${processId}`
  const dataDetail = requestAs('staff')('v1/ApprovalApply/GetApplyInfo', { id: applyId })
  const answers = {
    [paths.overlap]: () => ok([]),
    [paths.update]: () => ok(),
    // The present balances never arrive.
    'v1/leavemanage/getleavetime': () => ok(),
    'v1/attendance/monthOvertime': () => ok(),
  }
  const app = await openScreen('NewApprovalDetailPage', { processId, type: 1, applyId, dataDetail }, { answers })
  await app.sees('注：修改并确定后会将原申请重新发起审批')
  return { app, applyId, dataDetail }
}

test.each([
  ...['purchase', 'leave', 'out', 'overtime', 'rest', 'punch', 'regular'],
  ...['resign', 'expense', 'travel', 'car', 'demand', 'project', 'signing'],
])('a modified %s application goes out under its id as it was filed', async processId => {
  const { app, applyId, dataDetail } = await openModified(processId)
  const entries: Entry[] = JSON.parse(dataDetail.formsContent)
  const values = entries.filter(({ controlType }) => controlType !== 9).map(({ value }) => value)
  const files = dataDetail.fileRecordList.map(({ id }: { id: string }) => id).join(',')
  const body = await submitted(app, paths.update)
  expect([body.applyId, body.formsContent[0].title]).toEqual([applyId, entries[0].title])
  expect(body.formsContent.map(({ value }) => value)).toMatchObject(files ? [...values, files] : values)
  expect(app.sent(paths.add)).toEqual([])
})

test('in a modified demand only what was changed changes', async () => {
  const { app, dataDetail } = await openModified('demand')
  const [{ value }] = JSON.parse(dataDetail.formsContent)
  expect(app.value('期望交付时间')).toBe(value.expectTime.slice(0, 10))
  await app.type('申请标题', '改过的')
  await app.press('删除')
  expect((await submitted(app, paths.update)).formsContent[0].value).toEqual({
    ...value,
    title: '改过的',
    fileList: [],
  })
})

test.each([
  ['demand', '请选择期望交付时间'],
  ['project', '请输入项目名称'],
  ['signing', '请输入签约名称'],
])('a copied %s application starts empty', async (processId, toast) => {
  const dataDetail = requestAs('staff')('v1/ApprovalApply/GetApplyInfo', { id: `my-${processId}` })
  const app = await openScreen('NewApprovalDetailPage', { processId, type: 0, dataDetail })
  await refused(app, toast)
  expect(app.shows('预览')).toBe(false)
})
