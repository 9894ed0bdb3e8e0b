/*
 * Drives the follow-up list and detail screens as a user would, finding things by their visible
 * text, and then compares the shown texts and the bodies of the sent requests. A test that passes
 * `answers` takes over the replies for that path. Where such a function returns `undefined`, the
 * harness's own data is served, and a returned `Error` acts as a lost request.
 */
import { expect, test } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const listPath = 'v1/Demand/GetDemandFollowList'
const savePath = 'v1/Demand/AddUpdateDemandFollow'
const planOf = (demandPlanId: string, isProjectPrincipal = true) => ({ id: 'row', demandPlanId, isProjectPrincipal })

test('a follow-up is checked in order, added, edited and deleted', async () => {
  const app = await openScreen('Ev_FollowUpList', { dataDic: planOf('demand2') })
  await app.sees('当前数据为空哦')
  await app.press('新建跟进')
  await app.press('保存')
  await app.sees('请选择问题提出日期')
  await app.pickDate('问题提出日期', '2027-03-05')
  await app.sees('2027-03-05')
  await app.press('保存')
  await app.sees('请选择问题解决日期')
  await app.pickDate('问题解决日期', '2027-03-01')
  await app.sees('2027-03-01')
  await app.press('保存')
  // The toast has the same words that `type` uses to find the input, so the test waits for them
  // among the rendered texts.
  await app.until(() => app.texts().includes('请输入需求问题描述'), 'the toast')
  await app.type('请输入需求问题描述', '缺少空状态')
  await app.press('保存')
  await app.sees('提出日期：2027-03-05')

  await app.press('编辑')
  await app.sees('编辑跟进')
  await app.type('请输入需求问题描述', '已补充')
  await app.press('保存')
  await app.isOn('Ev_FollowUpList')
  await app.isGone('缺少空状态')
  await app.sees('已补充')
  const body = { demandPlanId: 'demand2', poseTime: '2027-03-05', resolveTime: '2027-03-01' }
  // Index 1 is the edit, since the first save added the follow-up. `toEqual` ignores undefined
  // fields, so the added body may carry an undefined `id`.
  const id = app.sent(savePath)[1].id
  expect(app.sent(savePath)).toEqual([
    { ...body, content: '缺少空状态' },
    { ...body, id, content: '已补充' },
  ])

  // Cancelling must send nothing: after both rounds there is exactly one delete request.
  await app.press('删除')
  await app.press('取消')
  await app.isGone('是否确认删除')
  await app.press('删除')
  await app.press('确定')
  await app.sees('当前数据为空哦')
  expect(app.sent('v1/Demand/DeleteDemandFollow')).toEqual([{ id }])
})

test('others add nothing, but have the buttons that a row grants, in its order', async () => {
  const rows = [{ id: 'f1', content: '第一条', buttonList: [6, 7, 8].map(value => ({ value, name: '别的' })) }]
  const answers = { [listPath]: () => ok(rows) }
  const app = await openScreen('Ev_FollowUpList', { dataDic: planOf('demand3', false) }, { answers })
  await app.sees('第一条')
  // Three granted values yield two buttons, labelled by the app and not with the row's own `name`.
  // There is no "新建跟进", because the user is not the project principal.
  expect(app.texts()).toEqual(['下发跟进', '提出日期：', '解决日期：', '第一条', '编辑', '删除'])
})

test('a refused list is not called empty, and a failed reload keeps the rows', async () => {
  // Each request takes one reply: the first load is refused, the first pull gets the harness's
  // rows, the second is refused and the third is lost. The retry finds the queue empty and gets
  // the rows again.
  const responses = [refuse('稍后再试'), undefined, refuse('无权查看'), new Error('offline')]
  const answers = { [listPath]: () => responses.shift() }
  const app = await openScreen('Ev_FollowUpList', { dataDic: planOf('demand3') }, { answers })
  await app.sees('稍后再试')
  await app.answered()
  expect(app.shows('当前数据为空哦')).toBe(false)
  await app.pullDown()
  await app.sees('调休余额')
  await app.pullDown()
  await app.sees('无权查看')
  expect(app.shows('调休余额')).toBe(true)
  await app.pullDown()
  await app.press('点我重试')
  await app.answered()
  expect([app.shows('调休余额'), app.shows('点我重试')]).toEqual([true, false])
})

test('the detail loads again after a lost request, and says when the follow-up is gone', async () => {
  const path = 'v1/Demand/GetDemandFollow'
  const responses = [new Error('offline')]
  const app = await openScreen('Ev_FollowDetail', { id: 'follow2' }, { answers: { [path]: () => responses.shift() } })
  await app.press('点我重试')
  await app.sees('原型缺少余额为零时的页面')
  expect(app.value('项目负责人:')).toBe('林晓岚')

  const { navigate } = await import('../../core/navigation/navigation')
  navigate('Ev_FollowDetail', { id: 'gone' })
  await app.sees('当前数据为空哦')
  expect(app.shows('原型缺少余额为零时的页面')).toBe(false)
  // The first request is lost, the retry repeats its `id`, and the second screen asks for its own.
  expect(app.sent(path)).toEqual([{ id: 'follow2' }, { id: 'follow2' }, { id: 'gone' }])
})
