import dayjs from 'dayjs'
import { expect, onTestFinished, test, vi } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'
import { listen } from '../../core/events'
import { navigate } from '../../core/navigation/navigation'

const add = 'v1/Demand/AddMeDemandPlan'
const edit = 'v1/Demand/EditMeDemandPlan'
const details = 'v1/Demand/DemandPlanDetails'
const day = (fromToday: number) => dayjs().add(fromToday, 'day').format('YYYY-MM-DD')

function onRefresh() {
  const refresh = vi.fn()
  const subscription = listen('refresh_demandMain_list', refresh)
  onTestFinished(() => subscription.remove())
  return refresh
}

test('a draft needs neither dates nor a module, and leaves an empty form for the next demand', async () => {
  const callback = vi.fn()
  const app = await openScreen('AddNewDemandPage', { id: '', callback })
  const refresh = onRefresh()
  await app.answered()
  const steps = {
    请输入需求名称: () => app.type('请输入', '深色模式'),
    请选择需求类型: () => app.choose('需求类型', '优化'),
    请选择所属产品: () => app.choose('所属产品', '客户门户'),
    请选择优先级: () => app.choose('优先级', '2'),
    请输入需求描述: () => app.type('请输入内容', '夜里太亮'),
    请选择开始时间: () => app.press('保存草稿'),
  }
  for (const [toast, next] of Object.entries(steps)) {
    await app.press('提交')
    await app.sees(toast)
    await next()
  }
  await app.sees('草稿已保存')
  expect(app.sent(add)).toEqual([
    {
      planName: '深色模式',
      describe: '夜里太亮',
      startTime: '',
      endTime: '',
      planStatus: 1,
      planType: 2,
      productId: 'product2',
      priority: '2',
    },
  ])
  await app.isGone('客户门户')
  expect([app.value('请输入'), app.value('请输入内容'), app.stack()]).toEqual(['', '', ['AddNewDemandPage']])
  expect([callback.mock.calls.length, refresh.mock.calls.length]).toEqual([1, 0])
})

test('an edited draft stays on screen, loses its module with its product, and is submitted', async () => {
  const app = await openScreen('AddNewDemandPage', { id: 'draft1' })
  const refresh = onRefresh()
  await app.sees('岚雀OA')
  await app.answered()
  await app.choose('所属产品', '岚雀OA')
  await app.press('保存草稿')
  await app.sees('草稿已保存')
  expect(app.value('请输入')).toBe('工作台支持深色模式')

  await app.choose('所属产品', '客户门户')
  await app.pickDate('计划开始', day(2))
  await app.pickDate('计划结束', day(1))
  await app.press('保存草稿')
  await app.sees('结束时间不能早于开始时间')
  expect(app.value('所属模块')).toBe('请选择')
  await app.pickDate('计划结束', day(2))
  await app.press('提交')
  await app.sees('提交成功')
  const [draft, submitted] = app.sent(edit)
  expect(draft).toMatchObject({ id: 'draft1', planStatus: 1, moduleId: 'module1', priority: 2 })
  expect(submitted).toEqual({
    ...draft,
    planStatus: 2,
    productId: 'product2',
    moduleId: undefined,
    startTime: day(2),
    endTime: day(2),
  })
  expect([app.stack(), refresh.mock.calls.length]).toEqual([[], 1])
})

test('while the lists fail to load nothing is saved, and the module and the input are kept', async () => {
  let isCut = true
  const cut = () => (isCut ? new TypeError('Network request failed') : undefined)
  const products = [cut(), cut()]
  const answers = {
    'v1/Demand/AllProductList': () => products.shift(),
    'v1/Demand/DemandProductModuleList': cut,
    [edit]: () => refuse('暂时不能保存'),
  }
  const app = await openScreen('AddNewDemandPage', { id: 'draft1' }, { answers })
  await app.sees('岚雀OA')
  await app.answered()
  await app.press('保存草稿')
  await app.sees('网络异常')
  await app.choose('所属产品', '岚雀OA')
  expect(app.sent(edit)).toEqual([])
  isCut = false
  await app.press('保存草稿')
  await app.sees('暂时不能保存')
  expect(app.sent(edit)).toMatchObject([{ productId: 'product1', moduleId: 'module1' }])
  expect(app.value('请输入')).toBe('工作台支持深色模式')
})

test('a draft that was refused or came empty is requested again, and never replaced by an empty form', async () => {
  const replies = [refuse('没有权限'), ok(null)]
  const answers = { [details]: () => replies.shift() }
  const app = await openScreen('AddNewDemandPage', { id: 'draft1' }, { answers })
  await app.sees('没有权限')
  await app.press('点我重试')
  await app.until(() => !replies.length, 'the second request')
  await app.sees('点我重试')
  // A screen reader still reaches the form below that view.
  await app.type('请输入', '深色模式')
  await app.choose('需求类型', '优化')
  await app.choose('所属产品', '岚雀OA')
  await app.choose('优先级', '2')
  await app.type('请输入内容', '夜里太亮')
  await app.press('保存草稿')
  await app.sees('网络异常')
  expect(app.sent(edit)).toEqual([])

  await app.press('点我重试')
  await app.until(() => app.value('请输入') === '工作台支持深色模式', 'the draft')
  expect(app.shows('点我重试')).toBe(false)
})

test('opened for a new demand while a draft is open, the form is empty, and the same day gets no time from the draft', async () => {
  const draft = { productName: '岚雀OA', startTime: '2031-03-05 09:00:00' }
  const app = await openScreen('AddNewDemandPage', { id: 'draft1' }, { answers: { [details]: () => ok(draft) } })
  await app.sees('岚雀OA')
  navigate('AddNewDemandPage', { id: '' })
  await app.sees('新增需求')
  expect([app.value('请输入'), app.value('所属产品')]).toEqual(['', '请选择'])
  await app.type('请输入', '深色模式')
  await app.choose('需求类型', '优化')
  await app.choose('所属产品', '客户门户')
  await app.choose('优先级', '2')
  await app.type('请输入内容', '夜里太亮')
  await app.pickDate('计划开始', '2031-03-05')
  await app.press('保存草稿')
  await app.sees('草稿已保存')
  expect(app.sent(add)).toMatchObject([{ startTime: '2031-03-05' }])
})

test('a camera that the user refuses stays closed', async () => {
  const camera = vi.spyOn(HTMLInputElement.prototype, 'click')
  onTestFinished(() => camera.mockRestore())
  const app = await openScreen('AddNewDemandPage', {}, { os: 'ios' })
  app.host.answers['permission:camera'] = false
  await app.press('点击上传附件')
  await app.press('拍摄照片')
  await app.press('去授权')
  await app.sees('相机权限不可用,请检查')
  expect(camera).not.toHaveBeenCalled()
})
