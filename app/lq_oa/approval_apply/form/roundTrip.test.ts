import { expect, test } from 'vitest'
import { applicationsOf } from '../../../../office/applications'
import { ok } from '../../../../office/protocol'
import { type App, openScreen } from '../../../../test/app'
import { paths, submitted } from '../../../../test/applicationForm'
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

test.each(['purchase', 'leave', 'out', 'overtime', 'rest', 'punch', 'regular', 'resign', 'expense', 'travel', 'car'])(
  'a modified %s application is refilled and goes out under its id',
  async processId => {
    const applyId = `my-${processId}`
    const dataDetail = requestAs('staff')('v1/ApprovalApply/GetApplyInfo', { id: applyId })
    const answers = { [paths.overlap]: () => ok([]), [paths.update]: () => ok() }
    const app = await openScreen('NewApprovalDetailPage', { processId, type: 1, applyId, dataDetail }, { answers })
    await app.sees('注：修改并确定后会将原申请重新发起审批')
    const body = await submitted(app, paths.update)
    const [{ controlType, title }] = JSON.parse(dataDetail.formsContent)
    expect([body.applyId, body.formsContent[0]]).toMatchObject([applyId, { controlType, title }])
    expect(app.sent(paths.add)).toEqual([])
  },
)
