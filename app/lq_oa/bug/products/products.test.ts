import { expect, test } from 'vitest'
import { type Call, ok, pageOf, refuse } from '../../../../office/protocol'
import { openScreen, type Start } from '../../../../test/app'
import { storage } from '../../core/session/storage'

const listPath = 'v1/Demand/ProductList'
const demandsPath = 'v1/Demand/DemandPlanList'
const leads = (project: string, product: string) => [
  { userId: project, userType: 1 },
  { userId: product, userType: 2 },
]

test('a product is checked in order, added, and deleted only once that is confirmed', async () => {
  const app = await openScreen('Ev_productManagement', { moduleName: '' })
  await app.sees('产品管理')
  await app.press('新增产品')
  await app.press('保存')
  await app.until(() => app.texts().includes('请输入产品名称'), 'the toast')
  await app.type('请输入产品名称', ' 门禁 ')
  await app.press('保存')
  await app.sees('请选择项目负责人')
  app.willPickPeople('陈思远', '王雨桐')
  await app.press('项目负责人:')
  await app.sees('当前选项只能选择一人')
  await app.press('保存')
  await app.sees('请选择产品负责人')
  app.willPickPeople('王雨桐')
  await app.press('产品负责人:')
  await app.sees('王雨桐')
  await app.press('保存')
  await app.sees('项目负责人：陈思远')
  expect(app.sent('v1/Demand/AddProduct')).toEqual([{ name: ' 门禁 ', describe: '', userList: leads('u4', 'u5') }])

  await app.within('门禁').press('删除')
  await app.press('取消')
  await app.isGone('是否确认删除')
  await app.within('门禁').press('删除')
  await app.press('确定')
  await app.isGone('门禁')
  expect(app.sent('v1/Demand/DelProduct')).toHaveLength(1)
})

test('an edit keeps the lead who was not picked again, and its input when the save is lost or refused', async () => {
  const responses = [new Error('offline'), refuse('没有权限')]
  const app = await openScreen(
    'Ev_productManagement',
    {},
    { answers: { 'v1/Demand/EditProduct': () => responses.shift() } },
  )
  await app.within('客户门户').press('更多')
  await app.press('编辑')
  await app.sees('编辑产品')
  app.willPickPeople()
  await app.press('项目负责人:')
  await app.isGone('吴承宇')
  await app.press('保存')
  await app.sees('请选择项目负责人')
  app.willPickPeople('陈思远')
  await app.press('项目负责人:')
  await app.sees('陈思远')
  for (const result of ['网络异常', '没有权限', '项目负责人：陈思远']) {
    await app.press('保存')
    await app.sees(result)
  }
  const body = { id: 'product2', name: '客户门户', describe: '客户自助服务网站', userList: leads('u4', 'u5') }
  expect(app.sent('v1/Demand/EditProduct')).toEqual([body, body, body])
})

test('the products come page by page, and one without an id is not deleted', async () => {
  const rows = [{ name: '无编号' }, ...Array.from({ length: 11 }, (_, i) => ({ id: `p${i}`, name: `产品${i}` }))]
  const answers = { [listPath]: ({ body }: Call) => pageOf(rows, body) }
  const app = await openScreen('Ev_productMainListPage', {}, { answers })
  await app.within('无编号').press('删除')
  await app.press('确定')
  await app.sees('删除的id不存在')
  expect(app.sent('v1/Demand/DelProduct')).toEqual([])
  await app.scrollToEnd()
  await app.sees('已加载全部数据')
  const paging = { pageSize: 10, sortField: '', sortOrder: 1 }
  expect(app.sent(listPath)).toEqual([0, 1].map(pageIndex => ({ pageIndex, ...paging })))
})

test('the demands tab loads while hidden, and remembers its choices but not its keyword', async () => {
  const app = await openScreen('Ev_productManagement', { moduleName: '产品库' })
  const lastSent = async (fields: object) => {
    const body = JSON.stringify(Object.entries({ pageIndex: 0, pageSize: 10, ...fields }).sort())
    await app.until(() => JSON.stringify(Object.entries(app.sent(demandsPath).at(-1) ?? {}).sort()) === body, body)
    await app.answered()
  }
  await app.sees('产品库')
  await lastSent({ demandPlanStatus: 0 })
  await app.press('产品需求')
  await app.isGone('新增产品')
  await app.within('门户订单查询').press('查看')
  expect(await app.isOn('DemandDetailPage')).toEqual({ id: 'demand10' })
  await app.press('返回')

  await app.choose('全部产品', '客户门户')
  await lastSent({ productId: 'product2', demandPlanStatus: 0 })
  await app.choose('全部', '已关闭')
  await app.type('请输入关键字', '门')
  await lastSent({ productId: 'product2', demandPlanStatus: 7, keyWord: '门' })

  await app.press('返回')
  await app.isGone('产品库')
  app.push('Ev_productManagement', {})
  await lastSent({ productId: 'product2', demandPlanStatus: 7 })
})

test('a demand shows when it was submitted, and its planned start only if the service does not say', async () => {
  const planned = { planName: '甲', startTime: '2027-03-09 00:00:00' }
  const list = [{ ...planned, createTime: '2027-03-02 09:30:00' }, planned]
  const answers = { [demandsPath]: () => ok({ list }) }
  const app = await openScreen('Ev_productPoolMainListPage', undefined, { answers })
  await app.sees('提交时间: 2027-03-02')
  await app.sees('提交时间: 2027-03-09')
})

test.each([
  ['lost', new Error('offline')],
  ['refused', refuse('系统繁忙')],
])(
  'after a first page that was %s, the demands tab offers to load its demands and products again',
  async (_, trouble) => {
    const answers: Start['answers'] = { '*': () => trouble }
    const app = await openScreen('Ev_productPoolMainListPage', undefined, { answers })
    await app.sees('点击重新加载')
    delete answers['*']
    await app.press('点击重新加载')
    await app.sees('门户订单查询')
    await app.choose('全部产品', '客户门户')
    await app.until(() => app.sent(demandsPath).at(-1).productId === 'product2', 'the demands of the product')
  },
)

test('the demands tab ignores an unreadable choice, and has neither an empty nor a network-error view', async () => {
  const responses = [new Error('offline'), ok({ list: [] })]
  const app = await openScreen('AboutMePage', {}, { answers: { [demandsPath]: () => responses.shift() } })
  storage.save('productStatusName', '{"name":')
  app.push('Ev_productPoolMainListPage')
  await app.sees('网络异常')
  expect(app.shows('点我重试')).toBe(false)
  await app.pullDown()
  await app.until(() => !responses.length, 'the reload')
  await app.answered()
  expect(app.shows('当前数据为空哦')).toBe(false)
  expect(app.sent(demandsPath).map(body => body.demandPlanStatus)).toEqual([0, 0])
})
