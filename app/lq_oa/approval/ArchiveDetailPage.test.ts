/*
 * Drives the detail page of an application through the running app as a user would: open it, press
 * words, wait for words on the screen, then compare the requests that were sent. `open` starts the
 * app on the page, and its third argument can replace single answers of the service. Several tests
 * press on without waiting for an answer, so the order of the steps is part of what they prove.
 */
import { expect, test } from 'vitest'
import { ok, refuse } from '../../../office/office'
import { openScreen, startApp } from '../../../test/app'
import { Constants } from '../core/constants'
import { listen } from '../core/events'
import { navigate } from '../core/navigation'

const { MY_APPLY, WAITING_MY_APPLY, MY_COMPLETED, DELETE } = Constants
/**
 * The same path serves as the key for replacing an answer and for looking up what was sent.
 */
const api = (name: string) => `v1/ApprovalApply/${name}`
const open = (archiveId: string, fromType?: number, start?: Parameters<typeof openScreen>[2]) =>
  openScreen('ArchiveDetailPage', { archiveId, fromType }, start)

test('news of another application shows that one, and whatever was begun for the first stays with it', async () => {
  const app = await open('my-purchase', MY_APPLY)
  await app.sees('林晓岚-办公用品采购')
  await app.press('更多')
  await app.press('撤回')
  // Comes right after "撤回", without waiting for its result, so the answer for the first
  // application has to be dealt with while the second is being opened.
  navigate('ArchiveDetailPage', { archiveId: 'my-regular', fromType: MY_APPLY })
  await app.sees('林晓岚-转正申请')
  expect(app.shows('林晓岚-办公用品采购')).toBe(false)
  await app.sees('操作成功')
  // The success of the first action must not close the page, which belongs to another application
  // by now.
  expect(app.shows('林晓岚-转正申请')).toBe(true)

  await app.press('更多')
  await app.press('归档')
  await app.isGone('审批详情')
  // Comparing the whole list proves two things: the request was sent once, and it carries the id
  // of the application it was begun for. The next check does the same for the archiving, which
  // does close the page.
  expect(app.sent(api('UpdateApplyStatus'))).toEqual([
    { operationType: 'revocation', id: 'my-purchase', remindWay: '' },
  ])
  expect(app.sent(api('AddApprovalArchive'))).toEqual([{ id: 'my-regular', remark: '' }])
})

test('restoring happens once and closes no other screen, however fast the user is; the recycle bin hears of it', async () => {
  const app = await open('my-leave', MY_APPLY)
  await app.sees('林晓岚-请假申请')
  let heard = 0
  const listening = listen('refresh_recycleList_page', () => heard++)
  // Pushed over the first application, which must still be there at the end.
  app.push('ArchiveDetailPage', { archiveId: 'my-rest', fromType: DELETE })
  await app.sees('林晓岚-调休申请')
  await app.press('还原')
  // The second press follows without waiting for a result and must send nothing more. "返回" then
  // leaves the page before the success is awaited.
  await app.press('还原')
  await app.press('返回')
  await app.sees('操作成功')
  await app.isGone('林晓岚-调休申请')
  listening.remove()
  expect(heard).toBe(1)
  expect(app.sent(api('RestoreApply'))).toEqual([{ id: 'my-rest' }])
  // Had the late success closed a screen once more after "返回", this application would be gone.
  expect(app.shows('林晓岚-请假申请')).toBe(true)
})

test('people are copied into the application that asked for them, once', async () => {
  const app = await open('leave', WAITING_MY_APPLY)
  await app.sees('王雨桐-请假申请')
  app.push('ArchiveDetailPage', { archiveId: 'out', fromType: WAITING_MY_APPLY })
  await app.sees('孙可欣-外出申请')
  await app.press('抄送')
  await app.sees('抄送人')
  // The event brings u5 after the people were asked for. The request expected below holds u4
  // alone, so the event must not lead to another one, from this page or from the one beneath it.
  app.host.emit('copy_user_page', '[{"id":"u5"}]')
  // A request that should not happen can't be waited for, so the test gives it some time to show
  // up.
  await app.pause(20)
  expect(app.sent(api('ApplyCopyTo'))).toEqual([{ userIds: ['u4'], id: 'out', remindWay: '' }])

  app.host.answers.selectUser = ''
  await app.press('抄送')
  await app.sees('数据错误')
  // Still the one request from before: after the changed answer of the picker, nothing was sent.
  expect(app.sent(api('ApplyCopyTo'))).toHaveLength(1)
})

test('a remark that was refused or lost stays as typed; a saved one shows', async () => {
  // Used up one by one: the first request is refused, the second is lost, and from the third on
  // shift() gives undefined, which leaves the ordinary answer in place.
  const troubles = [refuse('流程已锁定'), new Error('offline')]
  const app = await open('my-purchase', MY_APPLY, { answers: { [api('remarkapply')]: () => troubles.shift() } })
  await app.sees('林晓岚-办公用品采购')
  await app.press('更多')
  await app.press('增加备注')
  // Pressed with nothing typed. This must not send a request, as it would use up the refusal that
  // the loop below expects first.
  await app.press('确定')
  await app.sees('请输入你的意见')
  await app.type('请输入你的意见', '请先看第三页')
  for (const words of ['流程已锁定', '网络异常']) {
    await app.press('确定')
    await app.sees(words)
    // The field appears in texts() as its placeholder followed by what was typed, so this fails if
    // an unsuccessful attempt clears the remark.
    expect(app.texts()).toContain('[请输入你的意见: 请先看第三页]')
  }
  await app.press('确定')
  await app.sees('备注：请先看第三页')
  // The two failed attempts were sent as well, so only the last request is compared.
  expect(app.sent(api('remarkapply')).at(-1)).toEqual({
    processApplyId: 'my-purchase',
    remark: '请先看第三页',
    fileIds: [],
  })
})

test('the approver decides with what the service knows of the flow at that moment', async () => {
  const app = await open('leave', WAITING_MY_APPLY)
  await app.press('同意')
  await app.sees('审批处理')
  // The lists are asked for when the decision page opens, even though the application has just
  // been loaded.
  expect(app.sent(api('GetApprovalHandleList'))).toEqual([{ id: 'leave' }])
})

// Each case has a name, the fields that replace those of a sound record, and the words that must
// show in spite of them. An object where text is expected appears as its JSON, as in {"deep":[1]}.
test.each<[string, object, string[]]>([
  ['a form that is no JSON', { formsContent: '{"half', operating: '{"half' }, ['陈-请假', '李建国']],
  ['a form that is no list', { formsContent: '{"a":1}' }, ['陈-请假', '李建国']],
  [
    'entries that hold something else than expected',
    {
      formsContent: JSON.stringify([
        null,
        { controlType: 1, title: '事由', value: { deep: [1] } },
        { controlType: 14, sort: 1, value: 'text' },
        { controlType: 14, sort: 1, value: { timeList: 5, remark: { a: 1 } } },
        { controlType: 7, title: { a: 1 }, value: '2026-01-01' },
        { controlType: 16, value: '?' },
      ]),
    },
    ['{"deep":[1]}', '2026-01-01', '李建国'],
  ],
  [
    'lists that are none',
    {
      approvaRemarkList: 'x',
      fileRecordList: {},
      approvalStepList: [null, { approvaUserList: 'x', approvalStatus: 9 }],
    },
    ['陈-请假'],
  ],
])('%s cost only their own place', async (_what, fields, seen) => {
  // The case's fields are spread last and so replace the sound ones. The last case replaces
  // approvalStepList, which is why it doesn't expect the approver's name.
  const record = {
    id: 'x',
    realName: '陈',
    stepTitle: '请假',
    approvalStepList: [{ approvalStatus: 0, approvaUserList: [{ name: '李建国' }] }],
    ...fields,
  }
  const app = await open('x', MY_COMPLETED, { answers: { [api('GetApplyInfo')]: () => ok(record) } })
  for (const words of seen) await app.sees(words)
  // One unreadable field must not turn the whole page into an error.
  expect(app.shows('数据异常')).toBe(false)
})

test('texts of outside applications run nothing; addresses in them stand for pictures', async () => {
  // One text with markup and a script link, one with two picture addresses between words, and one
  // entry without a value.
  const rows = [
    { Key: '说明', Value: '**重要** <img src=x onerror=alert(1)> [点这里](javascript:alert(1))' },
    { Key: '照片', Value: '前 https://a.example/1.png 中 http://b.example/2.png 后' },
    { Key: '备注' },
  ]
  const record = { systemType: 90, appName: '采购', appEnterpriseName: '蓝图', formsContent: JSON.stringify(rows) }
  const app = await open('x', MY_COMPLETED, { answers: { [api('GetApplyInfo')]: () => ok(record) } })
  await app.sees('采购-蓝图')
  // The tag has to show as plain text. The next check makes sure that no element carries the
  // handler and no link the script.
  await app.sees('<img src=x onerror=alert(1)>')
  expect(document.querySelector('[onerror],[href^="javascript"]')).toBeNull()
  // The second address in the text becomes the second picture. The words around the addresses are
  // not shown.
  expect(app.shows('图片2')).toBe(true)
  expect(app.shows('前 ')).toBe(false)
  await app.press('图片2')
  await app.sees('预览')
})

test('a lost answer can be asked for again, and an application that is gone leaves nothing behind', async () => {
  // One answer for each load: the first is lost, undefined lets the ordinary one through for the
  // retry, and the last holds no application.
  const answers = [new Error('offline'), undefined, ok('null')]
  const app = await open('my-leave', MY_APPLY, { answers: { [api('GetApplyInfo')]: () => answers.shift() } })
  await app.press('点我重试')
  await app.sees('林晓岚-请假申请')
  // The same id again still has to load anew, which brings the third answer.
  navigate('ArchiveDetailPage', { archiveId: 'my-leave', fromType: MY_APPLY })
  await app.sees('当前数据为空哦')
  // What the earlier load showed must not stay on the screen beside the notice that there is no
  // data.
  expect(app.shows('林晓岚-请假申请')).toBe(false)
})

test('the application that the host asks for at the start opens over the home; the arrow goes back to the host', async () => {
  // No page is opened by the test itself: the approvalId among the start props has to lead there.
  const app = await startApp({ as: 'staff', props: { approvalId: 'leave' } })
  await app.sees('王雨桐-请假申请')
  expect(app.sent(api('GetApplyInfo'))).toEqual([{ id: 'leave' }])
  await app.press('返回')
  // Going back calls exitApp on the host, although the home lies beneath the page.
  expect(app.host.calls.some(({ name }) => name === 'exitApp')).toBe(true)
})
