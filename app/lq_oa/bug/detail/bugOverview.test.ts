import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const detail = 'v1/DemandBug/DemandBugDetail'

test.each([
  [1, '激活', '指派 编辑 解决 复制 删除'],
  [2, '解决', '指派 编辑 关闭 复制 删除 激活'],
  [3, '关闭', '指派 编辑 复制 删除 激活'],
  [7, '激活', '指派 编辑 复制 删除 激活'],
])('status %i reads %s and offers %s', async (bugStatus, word, menu) => {
  const bug = { bugStatus, bugNo: 'B1', title: '白屏', userName: null }
  const app = await openScreen('Ev_lookBug', { id: 'b' }, { answers: { [detail]: () => ok(bug) } })
  await app.sees('bug详情|B1')
  expect(app.texts()).toEqual(expect.arrayContaining([word, '无']))
  await app.press('更多')
  await app.sees('复制')
  expect(app.texts().slice(app.texts().indexOf('来源') + 1)).toEqual(menu.split(' '))
  await app.press('指派#2')
  expect(await app.isOn('Ev_assignBug')).toMatchObject({ id: 'b', bugNo: 'B1', title: '白屏' })
})

test('while the bug loads, nothing lies over its menu', async () => {
  const app = await openScreen('Ev_lookBug', { id: 'b' }, { answers: { [detail]: () => new Promise(() => {}) } })
  const isCovered = () => !!screen.queryByLabelText('加载中')
  await app.until(isCovered, 'the loading view')
  await app.press('更多')
  expect(isCovered()).toBe(false)
  await app.press('指派#2')
  expect(await app.isOn('Ev_assignBug')).toMatchObject({ id: 'b' })
})

test('after an action the overview shows the new state', async () => {
  const app = await openScreen('Ev_lookBug', { id: 'bug2' })
  await app.sees('bug详情|BUG1002')
  await app.press('更多')
  await app.press('关闭')
  await app.isOn('Ev_closeBug')
  await app.press('保存')
  await app.isOn('Ev_lookBug')
  await app.until(() => app.texts().includes('关闭'), 'the new state')
})

test('a menu that is open when the state of the bug comes closes if that has another one', async () => {
  let release = () => {}
  const held = new Promise<undefined>(done => {
    release = () => done(undefined)
  })
  const app = await openScreen('Ev_lookBug', { id: 'bug2' }, { answers: { [detail]: () => held } })
  await app.press('更多')
  await app.sees('激活')
  release()
  await app.sees('bug详情|BUG1002')
  expect(app.shows('激活')).toBe(false)
})

test('"删除" deletes at once, and the list below loses the bug', async () => {
  const app = await openScreen('Ev_bugManagement')
  await app.press('上传附件后提交审批闪退')
  await app.sees('思远')
  await app.press('更多')
  await app.press('删除')
  await app.isOn('Ev_bugManagement')
  await app.sees('门户订单导出')
  await app.isGone('上传附件后提交审批闪退')
  expect(app.sent('v1/DemandBug/DeleteDemandBug')).toEqual([{ id: 'bug4' }])
  expect(app.sent(detail)).toHaveLength(1)
})

test('the links work without the record', async () => {
  const app = await openScreen('Ev_lookBug', { id: 'gone' })
  await app.sees('bug不存在')
  expect(app.texts()).toContain('bug详情')
  await app.press('bug的一生')
  expect(await app.isOn('Ev_bugLifeTime')).toMatchObject({ id: 'gone' })
})

test('the life time names product and version from the catalogue, and keeps none for the next bug', async () => {
  const answers = { 'v1/Demand/AllProductList': () => (isDown ? refuse('忙') : undefined) }
  let isDown = false
  const app = await openScreen('Ev_bugLifeTime', { id: 'bug1' }, { answers })
  await app.sees('V2.4.0')
  expect(['所属产品:', '由谁解决:', '解决方案:', '由谁关闭:'].map(app.value)).toEqual([
    '岚雀OA',
    '陈思远',
    '已解决',
    '孙可欣',
  ])

  isDown = true
  const { navigate } = await import('../../core/navigation/navigation')
  navigate('Ev_bugLifeTime', { id: 'bug3' })
  await app.sees('门户订单导出')
  await app.answered()
  expect(['岚雀OA', 'V2.4.0', '忙'].filter(app.shows)).toEqual([])
  expect(app.sent('v1/Demand/AllVersionList')).toEqual([{ id: 'product1' }])
})

test('the life time finds the product whether the ids come as numbers or as texts', async () => {
  const answers = {
    [detail]: () => ok({ productId: 7 }),
    'v1/Demand/AllProductList': () => ok([{ id: '7', name: '门禁' }]),
  }
  const app = await openScreen('Ev_bugLifeTime', { id: 'b' }, { answers })
  await app.sees('门禁')
})

test('the record shortens names, removes tags and stands entries with missing fields', async () => {
  const recordList = [
    { userName: '欧阳思远', operateTypeName: { name: '指派' }, createTime: '03-05', instructions: '给<b>孙</b>' },
    { userName: '孙' },
  ]
  const app = await openScreen('Ev_operatingRecord', { id: 'b' }, { answers: { [detail]: () => ok({ recordList }) } })
  await app.sees('指派')
  expect(app.texts()).toEqual(['记录', '思远', '指派', '03-05', '给孙', '孙'])
})

test('a related bug has its name as in the list, without tags', async () => {
  const bugList = [{ name: '打开后<b>白屏</b>' }]
  const app = await openScreen('Ev_demandSource', { id: 'b' }, { answers: { [detail]: () => ok({ bugList }) } })
  await app.sees('打开后白屏')
})

test('a changed source shows on the source screen by itself', async () => {
  const app = await openScreen('Ev_demandSource', { id: 'bug4' })
  await app.sees('审批功能测试')
  expect(app.texts().slice(-3)).toEqual(['2.', '审批列表下拉刷新后出现重复数据', '<待排期>'])
  await app.press('变更')
  await app.sees('上传附件后提交审批闪退')
  await app.type('请输入变更原因', '归错了')
  await app.press('保存')
  await app.sees('请选择测试任务')
  await app.choose('变更工单:', '审批性能测试')
  await app.isGone('确定')
  await app.press('保存')
  await app.isOn('Ev_demandSource')
  await app.until(() => app.shows('来源：') && app.value('来源：') === '审批性能测试', 'the new source')
  const body = { id: 'bug4', parentDemandId: 'demand5', planStage: 4, remark: '归错了' }
  expect(app.sent('v1/DemandBug/ChangeBugRelation')).toEqual([body, { ...body, demandPlanId: 'test1' }])
  expect(app.sent('v1/DemandBug/GetTaskDemandPlanList')).toEqual([{ demandPlanId: 'demand5', planStage: 4 }])
})

test('a task that was offered before the bug had loaded is not saved: it can belong to another demand', async () => {
  let release = () => {}
  const held = new Promise<undefined>(done => {
    release = () => done(undefined)
  })
  const answers = {
    [detail]: () => held,
    'v1/DemandBug/GetTaskDemandPlanList': () => ok([{ demandPlanId: 'test9', planName: '别处的测试' }]),
  }
  const app = await openScreen('Ev_bugSourceChange', { id: 'bug4' }, { answers })
  await app.choose('变更工单:', '别处的测试')
  await app.isGone('确定')
  await app.press('变更工单:')
  await app.sees('确定')
  release()
  await app.sees('上传附件后提交审批闪退')
  expect(['确定', '别处的测试'].filter(app.shows)).toEqual([])
  await app.press('保存')
  await app.sees('请选择测试任务')
  expect(app.sent('v1/DemandBug/ChangeBugRelation')).toEqual([
    { id: 'bug4', parentDemandId: 'demand5', planStage: 4, remark: '' },
  ])
})

test('a reason that was typed before the bug had loaded outlives a notice about another bug', async () => {
  let release = () => {}
  const held = new Promise<undefined>(done => {
    release = () => done(undefined)
  })
  const app = await openScreen('Ev_bugSourceChange', { id: 'bug4' }, { answers: { [detail]: () => held } })
  await app.type('请输入变更原因', '归错了')
  release()
  await app.sees('上传附件后提交审批闪退')
  const { navigate } = await import('../../core/navigation/navigation')
  navigate('Ev_bugSourceChange', { id: 'bug3' })
  await app.sees('门户订单导出')
  await app.back()
  await app.sees('上传附件后提交审批闪退')
  expect(app.value('请输入变更原因')).toBe('归错了')
})
