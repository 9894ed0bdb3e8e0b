import { expect, test } from 'vitest'
import { demandStore } from '../../../../office/demand/store'
import { refuse } from '../../../../office/protocol'
import { openScreen, startApp } from '../../../../test/app'

const details = 'v1/Demand/DemandPlanDetails'

test('the detail shows a plan, its content on a page of its own, and related demands above it', async () => {
  const app = await startApp({ as: 'staff', home: false })
  const plan = demandStore(app.office.company).plans.find(({ id }) => id === 'demand5')
  if (plan) plan.describe = `<p>${plan.describe}</p>`
  app.push('DemandDetailPage', { id: 'demand5' })
  await app.sees('2个附件')
  expect(app.sent(details)).toEqual([{ id: 'demand5' }])
  expect(['当前状态：', '开发人员：', '提报人：', '来源工单：'].map(app.value)).toEqual([
    '开发中',
    '陈思远,吴承宇',
    '郑文博',
    '审批体验优化',
  ])
  expect(app.shows('\n原因：等待客户确认原型')).toBe(true)

  await app.press('移动端审批改版：详见原型与需求说明。')
  expect(await app.isOn('Ev_htmlPage')).toEqual({
    title: '需求内容',
    html: '<p>移动端审批改版：详见原型与需求说明。</p>',
  })
  await app.press('返回')
  await app.isOn('DemandDetailPage')
  await app.press('<待开始>')
  await app.sees('审批单批量处理：详见')
  expect(app.stack()).toEqual(['DemandDetailPage', 'DemandDetailPage'])
})

test('opened again for another plan, it never shows the former one', async () => {
  const answers = {
    [details]: ({ body }: { body: { id: string } }) => (body.id === 'demand9' ? refuse('无权查看') : undefined),
  }
  const app = await openScreen('DemandDetailPage', { id: 'demand5' }, { answers })
  await app.sees('移动端审批改版')
  const { navigate } = await import('../../core/navigation/navigation')
  navigate('DemandDetailPage', { id: 'demand9' })
  await app.sees('无权查看')
  expect(app.shows('移动端审批改版')).toBe(false)
  navigate('DemandDetailPage', { id: '' })
  await app.answered()
  expect(app.sent(details)).toHaveLength(2)
})
