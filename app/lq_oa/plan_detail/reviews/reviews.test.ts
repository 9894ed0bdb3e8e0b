/*
 * Drives the review screens through the test app and checks both what they show and the exact
 * bodies they send. The cases follow a review from the list through submission, editing and audit
 * to the detail page. Fixed `answers` replace the usual responses where a test needs certain rows,
 * a refusal or a certain record. Several tests run the same steps for a demand and a design,
 * because the stage decides the fields.
 */
import { expect, test, vi } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const listPath = 'v1/Demand/GetDemandReviewList'
const savePath = 'v1/Demand/AddUpdateDemandReview'
const loadPath = 'v1/Demand/GetDemandReview'
const auditPath = 'v1/Demand/AuditDemandReview'

/**
 * The two plans carry their stage in different forms, `planStage` here and `planStageName` below,
 * so the tests cover both ways of reading it.
 */
const demand = { id: 'row', demandPlanId: 'demand3', planStage: 1, isPrincipal: true }
// Some responses name the stage only so.
const design = { id: 'row', demandPlanId: 'design3', planStageName: { value: 2 }, svnUrl: 'svn://design' }
const itemDic = { id: 'row', planStageName: { value: 1 } }

test('a card offers the audit to its reviewer, else the granted buttons, and nothing once audited', async () => {
  // One value is a string and the other a number; both must lead to a button.
  const buttonList = ['8', 6].map(value => ({ value, name: '' }))
  const pending = { auditStatusName: { value: 0 }, buttonList }
  const audited = { auditStatusName: { value: 2, name: '不通过' }, actualTime: '2026-03-05 10:00:00' }
  // In the last row `audited` is spread after `pending`, so its status wins while the granted
  // buttons remain. With `isAuditPrincipal` set as well, the row proves that an audited card drops
  // both sources of buttons.
  const rows = [
    { id: 1, applyUserName: '甲', ...pending, isAuditPrincipal: true },
    { id: 2, applyUserName: '乙', ...pending },
    { id: 3, applyUserName: '丙', ...pending, buttonList: [] },
    { id: 4, applyUserName: '丁', ...pending, ...audited, isAuditPrincipal: true },
  ]
  // The stages differ on purpose, 1 in `dataDic` and 2 in `itemDic`. The query expected at the end
  // has 2, so the list must take the stage from `itemDic`.
  const params = { dataDic: { ...demand, isPrincipal: false }, itemDic: { id: 'row', planStageName: { value: 2 } } }
  const app = await openScreen('Ev_reviewPage', params, { answers: { [listPath]: () => ok(rows) } })
  await app.sees('丁')
  // Takes the card's text after the first step of the flow. The rows have no `realName`, so no
  // reviewer's name gets in between, and what remains is the second step and the footer.
  const belowFlow = (name: string) => app.within(name).texts().join(' ').split('提交申请')[1].trim()
  expect(['甲', '乙', '丙', '丁'].map(belowFlow)).toEqual([
    '审核',
    '删除 编辑',
    '',
    '已经审核 实际评审时间：2026-03-05 不通过',
  ])
  expect(app.shows('新建评审')).toBe(false)
  expect(app.sent(listPath)).toEqual([{ demandPlanId: 'demand3', planStage: 2 }])
})

test("a demand's review needs a day and one reviewer, and then shows in the list", async () => {
  const app = await openScreen('Ev_reviewPage', { dataDic: demand, itemDic })
  await app.press('新建评审')
  await app.press('提交')
  await app.sees('请选择计划评审日期')
  await app.pickDate('计划评审日期', '2027-03-05')
  await app.sees('2027-03-05')
  await app.press('提交')
  // The field's placeholder has the same words as the toast, so only a second occurrence proves
  // that the toast appeared.
  await app.until(() => app.texts().filter(text => text === '请选择评审人').length === 2, 'the toast')
  // Two people are offered although a review takes one. The form reports the limit, and the body
  // below has only the first, `u4`.
  app.willPickPeople('陈思远', '吴承宇')
  await app.press('评审人')
  await app.sees('当前选项只能选择一人')
  await app.press('提交')
  await app.isOn('Ev_reviewPage')
  await app.sees('陈思远')
  expect(app.sent(savePath)).toEqual([
    { demandPlanId: 'demand3', planTime: '2027-03-05', userId: 'u4', playerIds: '', bug1: '' },
  ])
})

/**
 * Both findings are filled whatever the stage, so the edit test can tell which of them a stage
 * really sends.
 */
const written = {
  id: 'r1',
  planTime: '2026-03-05 00:00:00',
  userId: 'u5',
  realName: '王雨桐',
  userList: [{ userId: 'u4', realName: '陈思远' }],
  bug1: '其一',
  bug2: '其二',
  attachFiles: [{ fileId: 'f1', fileName: '原型.pdf', filePath: 'files/f1.pdf' }],
}

// Stage 5 is neither demand nor design: it gets the address label of a design, but sends no
// participants and no findings.
test.each([
  [demand, '需求名称:', '原型地址:', { playerIds: ['u4'], bug1: '其一' }],
  [design, '任务名称:', '设计地址:', { bug1: '其一', bug2: '其二' }],
  [{ ...demand, planStage: 5 }, '需求名称:', '设计地址:', {}],
])("an edit sends its stage's fields, also after a refusal (%#)", async (dataDic, name, address, fields) => {
  // The refusal keeps the form open with its values, which is what makes a second submission
  // possible.
  const answers = { [savePath]: () => refuse('评审已审核') }
  const app = await openScreen('Ev_addNewReviewPage', { dataDic, itemDic: written }, { answers })
  await app.sees('编辑评审')
  expect(app.texts()).toEqual(expect.arrayContaining([name, address, '原型.pdf (0KB)']))
  await app.press('提交')
  await app.sees('评审已审核')
  await app.press('删除')
  await app.isGone('原型.pdf')
  await app.press('提交')
  await app.answered()
  // The time of day is cut from the stored `planTime`. The first body adds the file's id; the
  // second, sent after the file was deleted, has no `fileList` at all.
  const body = { id: 'r1', demandPlanId: dataDic.demandPlanId, planTime: '2026-03-05', userId: 'u5', ...fields }
  expect(app.sent(savePath)).toEqual([{ ...body, fileList: ['f1'] }, body])
})

test("failing a demand's review needs a grade and the defects; the detail then shows the audit", async () => {
  const callback = vi.fn()
  const app = await openScreen('Ev_reviewExamine', { id: 'review2', dataDic: demand, callback })
  await app.press('不通过')
  await app.sees('请选择缺陷等级')
  // Confirming the picker without moving it takes the first grade, hence the 'A' in the body.
  await app.press('缺陷等级:')
  await app.press('确定')
  await app.isGone('请选择等级')
  await app.press('不通过')
  await app.until(() => app.texts().includes('请输入需求设计缺陷'), 'the toast')
  await app.type('请输入需求设计缺陷', '缺少异常流程')
  await app.pickDate('实际评审日期', '2027-03-05')
  await app.sees('2027-03-05')
  await app.press('不通过')
  await app.sees('审核成功')
  expect(app.sent(auditPath)).toEqual([
    { id: 'review2', actualTime: '2027-03-05', auditStatus: 2, bugLevel: 'A', bug1: '缺少异常流程' },
  ])
  // Success leaves the screen, which was the only one open, and calls the callback once without
  // arguments.
  expect([app.stack(), callback.mock.calls]).toEqual([[], [[]]])

  // The detail page loads the review anew, so these values come from the service and not from the
  // form that was just left.
  app.push('Ev_reviewDetail', { id: 'review2', dataDic: demand })
  await app.sees('审核不通过')
  const shown = ['评审结果:', '参与人:', '缺陷等级:', '需求设计缺陷:'].map(app.value)
  expect(shown).toEqual(['不通过', '陈思远,孙可欣', 'A', '缺少异常流程'])
})

// Goes back through the list to the plan without opening the plan again, so its record must pick
// up the audit by itself.
test("an audit shows in the plan's 记录 at once", async () => {
  const app = await openScreen('Ev_demandDetail', { id: 'demand3', itemDic: { ...itemDic, id: 'demand3' } })
  await app.press('评审')
  await app.press('审核')
  await app.choose('缺陷等级:', 'B')
  await app.type('请输入需求设计缺陷', '无')
  await app.press('通过')
  await app.isOn('Ev_reviewPage')
  await app.answered()
  await app.press('返回')
  await app.press('记录')
  await app.sees('评审通过')
})

// `written` is planned for '2026-03-05 00:00:00', and the audit sends '2026-03-05' without any day
// having been picked.
test("an audit starts on the planned day, with a design's texts but not a demand's", async () => {
  const answers = { [loadPath]: () => ok(written), [auditPath]: () => ok() }
  const app = await openScreen('Ev_reviewExamine', { id: 'r1', dataDic: design }, { answers })
  await app.sees('原型地址:')
  await app.press('通过')
  await app.answered()
  expect(app.sent(auditPath)).toEqual([
    { id: 'r1', actualTime: '2026-03-05', auditStatus: 1, bug1: '其一', bug2: '其二' },
  ])

  // The same record under a demand: its `bug1` is '其一', yet the field must start empty.
  app.push('Ev_reviewExamine', { id: 'r1', dataDic: demand })
  await app.sees('缺陷等级:')
  expect(app.value('请输入需求设计缺陷')).toBe('')
})

test('a pending review shows no audit; one that is gone offers none', async () => {
  const app = await openScreen('Ev_reviewDetail', { id: 'review4', dataDic: design })
  await app.sees('待审核')
  expect([app.shows('设计地址:'), app.shows('审核信息')]).toEqual([true, false])

  // When the record can't be found, the empty view has to take the buttons away too, or an audit
  // could be sent for nothing.
  app.push('Ev_reviewExamine', { id: 'gone', dataDic: design })
  await app.sees('当前数据为空哦')
  expect(app.shows('通过')).toBe(false)
})
