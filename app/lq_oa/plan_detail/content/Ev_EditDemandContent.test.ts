import dayjs from 'dayjs'
import { expect, onTestFinished, test, vi } from 'vitest'
import { ok } from '../../../../office/protocol'
import { type App, openScreen } from '../../../../test/app'
import { listen } from '../../core/events'

const edit = 'v1/Demand/EditDemandPlan'
const details = 'v1/Demand/DemandPlanDetails'
const today = dayjs().format('YYYY-MM-DD')
const common = { productId: 'product1', moduleId: 'module1', versionId: 'version1', priority: 2 }

async function save(app: App, toast: string) {
  await app.press('保存')
  await app.sees(toast)
}

const stages: [id: string, planStage: number, fillIn: (app: App) => Promise<void>, body: object][] = [
  [
    'demand5',
    1,
    async app => {
      await save(app, '请选择原型讲解日期')
      await app.pickDate('原型讲解日期:', today)
      await app.choose('需求文档:', '有')
    },
    { planName: '移动端审批改版', planType: 1, rpExplainTime: today, hasDoc: 1, fileList: expect.any(Array) },
  ],
  [
    'design1',
    2,
    async app => {
      await app.type('请输入页面数量', '12')
      await app.type('请输入页面数量', '12页')
      await app.type('请输入设计地址', 'svn://design')
    },
    { planName: '抄送页视觉稿', designPageCount: '12', svnUrl: 'svn://design' },
  ],
  [
    'develop1',
    3,
    async app => {
      await save(app, '请选择联调情况')
      await app.choose('联调情况:', '不需要联调')
    },
    { planName: '审批消息推送', debugStatus: 3 },
  ],
  [
    'test1',
    4,
    async app => {
      await save(app, '请选择完成测试用例日期')
      await app.pickDate('完成测试用例:', today)
      await save(app, '请选择完成功能测试日期')
      await app.pickDate('完成功能测试:', today)
      await save(app, '请输入用例数量')
      await app.type('请输入', '12345')
      await app.press('有')
    },
    { planName: '审批性能测试', testCaseTime: today, testFuncTime: today, hasAutoTest: 1, designPageCount: '1234' },
  ],
]

test.each(stages)(
  '%s is saved with the fields of stage %i, and opens with them again',
  async (id, planStage, fillIn, body) => {
    const params = { id, planStage, productId: 'product1' }
    const app = await openScreen('Ev_EditDemandContent', params)
    const refresh = vi.fn()
    const subscription = listen('refresh_demand_detail', refresh)
    onTestFinished(() => subscription.remove())
    await app.sees('V2.4.0')
    await app.answered()
    expect([app.shows('编辑需求'), app.shows('需求类型:')]).toEqual([planStage === 1, planStage === 1])
    await fillIn(app)
    await save(app, '保存成功')
    expect([app.stack(), refresh.mock.calls]).toEqual([[], [[null]]])

    app.push('Ev_EditDemandContent', params)
    await app.sees('V2.4.0')
    await app.answered()
    await app.press('保存')
    await app.answered()
    expect(app.sent(details)[0]).toEqual({ id, planStage })
    expect(app.sent(edit)).toEqual([1, 2].map(() => ({ id, ...common, ...body })))
  },
)

test('an address and a count that are cleared are sent as empty', async () => {
  const design = { planName: '视觉稿', planStageName: { value: 2 }, svnUrl: 'svn://a', designPageCount: 12 }
  const app = await openScreen('Ev_EditDemandContent', { id: 'design1' }, { answers: { [details]: () => ok(design) } })
  for (const field of ['请输入页面数量', '请输入设计地址']) await app.type(field, '')
  await save(app, '保存成功')
  expect(app.sent(edit)).toMatchObject([{ svnUrl: '', designPageCount: '0' }])
})

test('a bare record takes its own stage and sends "0" as its priority', async () => {
  const answers = { [details]: () => ok({ planName: '空任务', planStageName: { value: 2 } }) }
  const app = await openScreen('Ev_EditDemandContent', { id: 'design1' }, { answers })
  await app.sees('页面数量:')
  await save(app, '保存成功')
  expect(app.sent(edit)).toEqual([{ id: 'design1', planName: '空任务', priority: '0' }])
})

test('a demand cannot be saved without a type, and a refused plan shows no form', async () => {
  const replies = [ok({ planName: '无类型', planTypeName: { name: 0 } })]
  const answers = { [details]: () => replies.shift() }
  const app = await openScreen('Ev_EditDemandContent', { id: 'online1', planStage: 5 }, { answers })
  await save(app, '请选择需求类型')
  app.push('Ev_EditDemandContent', { id: 'gone', planStage: 5 })
  await app.sees('需求计划不存在')
  expect(app.shows('保存')).toBe(false)
})
