import { expect, test, vi } from 'vitest'
import { type Answer, ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'
import { copyOf, held, openForm, paths, refused, submitted } from '../../../../test/applicationForm'
import { requestAs } from '../../../../test/samples/sample'
import { FormTextInput } from '../../components/form/FormFields'

const offline = () => new Error('offline')

test('a purchase is filled in, filed, and reads the same in "我的申请"', async () => {
  const app = await openScreen('NewApprovalDetailPage', { processId: 'purchase' })
  await app.sees('由林晓岚发起')
  await refused(app, '请选择审批人')
  app.willPickPeople('吴承宇', '陈思远')
  await app.press('选择审批人')
  await app.sees('吴承宇，陈思远')
  await refused(app, '请检查必填项')

  await app.type('采购事项', '显示器')
  await app.type('预算金额', '1999')
  await app.choose('紧急程度', '紧急')
  await app.press('附带资料')
  await app.press('合同')
  await app.press('报价单')
  await app.press('确定#2')
  await app.pickDate('期望到货', '2031-03-05 09:30')
  await app.pickDate('试用期间', '2031-03-06 09:00', '2031-03-09 18:00')
  app.willPickPhotos('a.jpg', 'b.jpg')
  await app.press('报价附件')
  await app.sees('b.jpg')
  await app.answered()
  await app.press('微信')
  await app.press('邮件')

  const { formsContent, nowApprovalUser, ...rest } = await submitted(app)
  expect(rest).toEqual({ processId: 'purchase', remindWay: '2,4' })
  expect(nowApprovalUser.map(({ userType }) => userType)).toEqual([2, 2])
  expect(formsContent[0]).toEqual({ controlType: 1, sort: 1, title: '采购事项', value: '显示器' })
  expect(formsContent.slice(1).map(({ value }) => value)).toEqual([
    '',
    '1999',
    '紧急',
    '合同，报价单',
    '',
    '2031-03-05 09:30',
    { startDate: '2031-03-06 09:00', endDate: '2031-03-09 18:00' },
    expect.stringMatching(/^\d+,\d+$/),
  ])
  expect(app.stack()).toEqual([])

  app.push('MyApplyPage')
  await app.press('显示器')
  await app.sees('合同，报价单')
  await app.sees('b.jpg')
})

test.each(['purchase', 'leave', 'out', 'overtime', 'rest', 'punch', 'regular', 'resign', 'expense', 'travel', 'car'])(
  'a copy of the %s application goes out as it was filled in',
  async processId => {
    const dataDetail = requestAs('staff')('v1/ApprovalApply/GetApplyInfo', { id: `my-${processId}` })
    const answers = { [paths.overlap]: () => ok([]), [paths.add]: () => ok() }
    const app = await openScreen('NewApprovalDetailPage', { processId, type: 0, dataDetail }, { answers })
    await app.sees('注：确定后将会发起新的审批')
    const body = await submitted(app)
    expect(body).not.toHaveProperty('applyId')
    for (const { sort, controlType, title, value } of JSON.parse(dataDetail.formsContent)) {
      if (controlType === 9) continue
      // Durations and balances are requested anew.
      const { hour, leaveTimes, overTimes, ...kept } = value
      if (controlType === 32) delete kept.startDate
      // The first day of a probation is read from the applicant's profile.
      if (controlType === 21) kept.startDate = app.office.company.people[0].joinTime
      expect(body.formsContent[sort - 1]).toMatchObject({ title, value: typeof value === 'string' ? value : kept })
    }
  },
)

test('"修改" of a refused application files it anew under its id, and its detail and its box show it so', async () => {
  const app = await openScreen('MyApplyPage')
  await app.press('不同意')
  await app.press('外出申请')
  await app.sees('滨江区客户现场')
  await app.press('更多')
  await app.press('修改')
  await app.sees('注：修改并确定后会将原申请重新发起审批')
  expect([app.value('外出类型'), app.value('请输入外出地点')]).toEqual(['市内外出', '滨江区客户现场'])
  await app.pickDate('开始时间', '2031-03-05 09:00')
  await app.pickDate('结束时间', '2031-03-05 11:30')
  await app.sees('2.5小时')
  expect(await submitted(app, paths.update)).toMatchObject({
    applyId: 'my-out',
    formsContent: [{ value: { hour: 150 } }, {}],
  })
  await app.sees('提交成功')
  expect(app.sent(paths.add)).toEqual([])
  await app.isOn('ArchiveDetailPage')
  await app.sees('2031-03-05 11:30')
  await app.press('返回')
  await app.isOn('MyApplyPage')
  await app.isGone('外出申请')
})

test('a copy keeps reminders, approvers and files, and drops what the process no longer asks for', async () => {
  const { dataDetail } = copyOf(
    [1, '事项', '旧的'],
    [2, '已删除的', '不要了'],
    [9, '附件', '5'],
    [70, '立项', { title: '一期' }],
  )
  const fileRecordList = [{ id: '5', fileName: '单据.pdf', filePath: 'x.pdf', size: 12 }]
  const earlier = { ...dataDetail, fileRecordList, remindWay: '4', nowApprovalUser: 'u4,u5', stepInfo: '陈思远等' }
  const app = await openForm([[1, { title: '事项' }], [1, { title: '新的' }], [9], [-1, { title: '说明' }]], {
    isFree: true,
    params: { type: 0, dataDetail: earlier },
  })
  for (const text of ['陈思远等', '单据.pdf', '12.00KB']) await app.sees(text)
  expect(await submitted(app)).toEqual({
    remindWay: '4',
    processId: 'p7',
    nowApprovalUser: ['u4', 'u5'].map(userId => ({ userId, userType: 2 })),
    formsContent: [
      { controlType: 1, sort: 1, title: '事项', value: '旧的' },
      { controlType: 1, sort: 2, title: '新的', value: '' },
      { controlType: 9, sort: 3, value: '5' },
      { controlType: -1, sort: 4, title: '说明' },
    ],
  })
})

test.each([
  ['the files that their entries name', ['f1', 'f2'], ['f1', 'f2']],
  ['all files if no entry names them', [], ['f1,f2', 'f1,f2']],
  ['the file of a control that has left the process', ['f1', '', 'f2'], ['f1,f2', 'f2']],
])('two attachment controls of a copy start with %s', async (_what, filed, values) => {
  const { dataDetail } = copyOf(...filed.map((ids): [number, string, string] => [9, '附件', ids]))
  const fileRecordList = ['f1', 'f2'].map(id => ({ id, fileName: `${id}.png`, filePath: id, size: 1 }))
  const params = { type: 0 as const, dataDetail: { ...dataDetail, fileRecordList } }
  const app = await openForm([[9], [9]], { params })
  expect((await submitted(app)).formsContent.map(({ value }) => value)).toEqual(values)
})

test.each([9, 60])('control %i is not filed while any file of it is still being uploaded', async controlType => {
  const late = held<Answer | undefined>()
  const app = await openForm([[controlType, { title: '附件' }]], { answers: { 'v1/uploadsdb': late.respond } })
  if (controlType === 60) await app.pickDate('期望交付时间', '2031-03-05')
  for (const [i, name] of ['a.jpg', 'b.jpg'].entries()) {
    app.willPickPhotos(name)
    await app.press('附件')
    await app.until(() => late.waiting.length > i, 'the upload')
    // Hides the overlay, but doesn't stop the upload.
    await app.back()
  }
  late.waiting[0](undefined)
  await app.sees('a.jpg')
  await app.press('确定')
  await app.sees('附件上传中,请稍候')
  late.waiting[1](undefined)
  await app.sees('b.jpg')
  expect(JSON.stringify((await submitted(app)).formsContent)).toMatch(/"value":"\d+,\d+"|a\.jpg.*b\.jpg/)
})

test('a fixed flow sends its first step; a failed submission keeps the inputs', async () => {
  const responses = [offline(), refuse('流程已停用'), ok()]
  const app = await openForm([[1, { title: '事项' }]], { answers: { [paths.add]: () => responses.shift() } })
  expect(app.shows('选择审批人')).toBe(false)
  await app.press('流程说明')
  await app.press('先看说明')
  await app.isGone('先看说明')
  await app.type('事项', '写好的')
  await refused(app, '网络异常')
  await refused(app, '流程已停用')
  expect(await submitted(app)).toMatchObject({
    nowApprovalUser: [{ userId: '甲', userType: 3 }],
    formsContent: [{ value: '写好的' }],
  })
})

test('an empty reply of the picker clears the approvers', async () => {
  const app = await openForm([], { isFree: true })
  await app.press('选择审批人')
  await app.sees('陈思远')
  app.willPickPeople()
  await app.press('选择审批人')
  await app.isGone('陈思远')
  await refused(app, '请选择审批人')
})

test('a control that the app cannot fill in closes the form after a notice', async () => {
  const app = await openForm([[1], [15], [99]])
  await app.within('当前工单在App端尚未支持').press('确定')
  await app.until(() => !app.stack().length, 'the form to close')
  expect(app.sent(paths.add)).toEqual([])
})

test('a missing process and an unreadable earlier application are reported', async () => {
  const app = await openScreen('NewApprovalDetailPage', { processId: 0 })
  await app.sees('数据异常')
  expect(app.sent(paths.form)).toEqual([])
  const other = await openForm([[1, { title: '事项' }]], { params: { type: 0, dataDetail: { formsContent: '[{' } } })
  await other.sees('数据异常')
  await other.sees('事项')
})

test.each([
  ['', []],
  ['写到一半', ['NewApprovalDetailPage']],
])('when the balances fail late, a form that holds "%s" leaves %j open', async (typed, stack) => {
  const late = held<Error>()
  const app = await openScreen(
    'NewApprovalDetailPage',
    { processId: 'purchase' },
    { answers: { [paths.balances]: late.respond } },
  )
  await app.sees('采购事项')
  if (typed) await app.type('采购事项', typed)
  late.waiting[0](offline())
  await app.sees('网络异常')
  await app.answered()
  expect(app.stack()).toEqual(stack)
})

test('two open forms keep their own inputs, and a go-live form leads to the projects', async () => {
  const golive = (planName: string) => ({
    processId: 'golive',
    type: 'add' as const,
    itemDic: { planName, describe: '说明' },
  })
  const app = await openScreen('NewApprovalDetailPage', golive('甲计划'))
  await app.sees('甲计划')
  app.push('NewApprovalDetailPage', { ...golive('乙计划') })
  await app.sees('乙计划')
  await app.press('取消')
  await app.isGone('乙计划')
  expect((await submitted(app)).formsContent[0].value).toBe('甲计划\n说明')
  expect(app.stack()).toEqual(['ProjectManagementMainListPage'])
})

test('a go-live form whose success comes late closes alone, and leaves what was opened above it', async () => {
  const late = held<Answer>()
  const app = await openScreen('ProjectManagementMainListPage', undefined, { answers: { [paths.add]: late.respond } })
  app.push('NewApprovalDetailPage', { processId: 'golive', type: 'add', itemDic: { planName: '甲计划' } })
  await app.sees('甲计划')
  await app.press('确定')
  await app.until(() => late.waiting.length > 0, 'the submission')
  app.push('AddNewDemandPage', { id: '' })
  await app.type('请输入', '导出月报')
  late.waiting[0](ok(null, '提交成功'))
  await app.sees('提交成功')
  await app.answered()
  expect(app.stack()).toEqual(['ProjectManagementMainListPage', 'AddNewDemandPage'])
  expect(app.value('请输入')).toBe('导出月报')
})

test('opened again with other params, the form starts anew', async () => {
  const late = held<Answer>()
  const app = await openForm([[14]], {
    params: copyOf([14, '', { remark: '旧原因', timeList: ['2031-03-05 09:00'] }]),
    answers: { [paths.expires]: late.respond },
  })
  await app.press('确定')
  await app.until(() => late.waiting.length > 0, 'the time limit request')
  const { navigate } = await import('../../core/navigation/navigation')
  navigate('NewApprovalDetailPage', { processId: 'p7', ...copyOf([14, '', { remark: '新原因' }]) })
  await app.sees('新原因')
  late.waiting[0](ok(true))
  await app.answered()
  expect([app.shows('09:00'), app.sent(paths.add)]).toEqual([false, []])
})

test('a key stroke renders its own field only', async () => {
  const app = await openForm([[1, { title: '事项' }], [2], [43], [32]])
  const render = vi.spyOn(FormTextInput.prototype, 'render')
  await app.type('事项', '字')
  await app.type('出发地', '字')
  await app.answered()
  expect(render).toHaveBeenCalledTimes(2)
  render.mockRestore()
})
