import { expect, test } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen, type Start } from '../../../../test/app'

const list = 'v1/Demand/GetDemandFeedbackList'
const detail = 'v1/DemandBug/DemandBugDetail'
const dataDic = { id: 'other', demandPlanId: 'test3' }

test('the rows stay through a refused reload, and open their bug', async () => {
  const answers: Start['answers'] = {}
  const app = await openScreen('Ev_TestFeedBackList', { dataDic }, { answers })
  await app.sees('bug编号：BUG1004')
  expect(app.within('BUG1004').shows('完成时间：')).toBe(false)
  expect(app.within('BUG1001').texts()[1]).toMatch(/^完成时间：\d{4}-\d\d-\d\d$/)

  answers[list] = () => refuse('系统繁忙')
  await app.pullDown()
  await app.sees('系统繁忙')
  await app.press('BUG1002')
  expect(await app.isOn('Ev_bugDetail')).toEqual({ id: 'bug2', isFormRn: 1 })
  expect(app.sent(list)).toEqual([{ demandPlanId: 'test3' }, { demandPlanId: 'test3' }])
})

test('a bug that is reported from an empty list reloads it once', async () => {
  const answers: Start['answers'] = { [list]: () => ok([]) }
  const app = await openScreen('Ev_TestFeedBackList', { dataDic }, { answers })
  await app.sees('当前数据为空哦')
  delete answers[list]
  await app.press('提bug')
  await app.choose('所属产品:', '岚雀OA')
  await app.isGone('确定')
  await app.choose('测试阶段:', '内部测试')
  await app.type('请输入bug标题', '白屏')
  await app.press('保存')
  await app.sees('bug编号：BUG1004')
  await app.answered()
  expect(app.sent(list)).toHaveLength(2)
})

test('one feedback offers a retry when it is lost, and says when there is none', async () => {
  const answers: Start['answers'] = { [detail]: () => new TypeError('Network request failed') }
  const app = await openScreen('Ev_TestFeedBackDetail', { id: 'bug1' }, { answers })
  await app.sees('点我重试')
  answers[detail] = () => ok(null)
  await app.press('点我重试')
  await app.sees('当前数据为空哦')

  delete answers[detail]
  const { navigate } = await import('../../core/navigation/navigation')
  navigate('Ev_TestFeedBackDetail', { id: 'bug2' })
  await app.sees('BUG1002')
  expect(app.shows('当前数据为空哦')).toBe(false)
})
