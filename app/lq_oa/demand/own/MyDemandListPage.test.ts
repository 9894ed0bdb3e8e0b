import { expect, test } from 'vitest'
import { refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const list = 'v1/Demand/MeDemandPlanList'
const firstPage = { pageIndex: 0, pageSize: 10 }

test('own demands are narrowed by status, product and keyword; a draft is edited, any other looked at', async () => {
  const app = await openScreen('MyDemandListPage')
  await app.within('审批单批量处理').press('查看')
  expect(await app.isOn('DemandDetailPage')).toEqual({ id: 'demand2' })
  await app.sees('需求详情')
  await app.press('返回')

  await app.choose('状态：全部', '草稿')
  await app.choose('产品：全部', '岚雀OA')
  await app.search('深色')
  await app.answered()
  expect(app.sent(list)[0]).toEqual(firstPage)
  expect(app.sent(list).at(-1)).toEqual({ ...firstPage, keyWord: '深色', planStatusName: 1, productId: 'product1' })

  await app.press('编辑')
  const { id, callback } = await app.isOn('AddNewDemandPage')
  expect(id).toBe('draft1')
  const before = app.sent(list).length
  callback?.()
  await app.until(() => app.sent(list).length > before, 'the reload')
})

test('without a network there are no products, and a reload of the list brings them, too', async () => {
  let isCut = true
  const app = await openScreen('MyDemandListPage', {}, { answers: { '*': () => (isCut ? new Error() : undefined) } })
  await app.sees('点我重试')
  await app.answered()
  await app.press('产品：全部')
  await app.sees('空数据')
  isCut = false
  await app.press('点我重试')
  await app.sees('工作台支持深色模式')
  await app.answered()
  await app.choose('产品：全部', '岚雀OA')
  await app.sees('产品：岚雀OA')
})

test('a refusal whose message shows with each request is not asked for again', async () => {
  const products = 'v1/Demand/AllProductList'
  const answers = { [products]: () => ({ ...refuse('没有权限'), status: 3 }) }
  const app = await openScreen('MyDemandListPage', {}, { answers })
  await app.sees('没有权限')
  await app.answered()
  await app.pullDown()
  await app.until(() => app.sent(list).length === 2, 'the refresh')
  await app.answered()
  expect(app.sent(products)).toHaveLength(1)
})

test('a refusal of the products is told once, and refreshes go on asking for them', async () => {
  const responses = [refuse('系统繁忙'), refuse('没有权限'), undefined]
  const app = await openScreen(
    'MyDemandListPage',
    {},
    { answers: { 'v1/Demand/AllProductList': () => responses.shift() } },
  )
  await app.sees('系统繁忙')
  for (const left of [1, 0]) {
    await app.pullDown()
    await app.until(() => responses.length === left, 'the refresh')
    await app.answered()
    expect(app.shows('没有权限')).toBe(false)
  }
  await app.choose('产品：全部', '岚雀OA')
})
