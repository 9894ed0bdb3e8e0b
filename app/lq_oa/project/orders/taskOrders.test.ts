/*
 * Follows task orders from their list through reassignment, the detail and the form for a new
 * plan. The tests look at the bodies sent and at how often each list is requested, since an action
 * on one screen must reach the ones below it in the stack. The last tests cover where the product
 * of a new plan comes from when its id or the product list is missing.
 */
import { expect, test } from 'vitest'
import { ok } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const add = 'v1/Demand/AddDemandPlan'

test('a reassignment starts from the present leads and needs a test lead', async () => {
  const app = await openScreen('WorkOrderManagementPage')
  await app.within('负责人：陈思远,林晓岚').press('改派')
  // Confirms the picker with nobody selected, which gives its own message. The form then has no
  // test lead, so the save that follows is stopped by the check.
  app.willPickPeople()
  await app.press('测试负责人')
  await app.sees('请选择人员')
  await app.press('确定')
  await app.sees('请选择测试负责人')
  app.willPickPeople('李建国')
  await app.press('测试负责人')
  await app.sees('李建国')
  await app.press('确定')
  await app.sees('负责人：陈思远,林晓岚,王雨桐,李建国')
  // There is one entry for each person, so two leads of the same kind repeat the userType. The
  // person picked as test lead is sent with 4.
  const userList = [
    { userType: 3, userId: 'u4', realName: '陈思远' },
    { userType: 3, userId: 'u1', realName: '林晓岚' },
    { userType: 2, userId: 'u5', realName: '王雨桐' },
    { userType: 4, userId: 'u6', realName: '李建国' },
  ]
  expect(app.sent('v1/Demand/TaskDemandOrderSend')).toEqual([{ id: 'order4', userList }])
})

test("a task plan is added in its lead's stage and deleted without a question, and the list of orders follows", async () => {
  const app = await openScreen('WorkOrderManagementPage')
  // The order is found by the names of its leads, and the same handle is used again after each
  // return to check the count of plans.
  const order = app.within('负责人：陈思远,林晓岚')
  await order.sees('...共12条')
  await order.press('查看')
  await app.sees('任务计划')
  expect(app.sent('v1/Demand/TaskDemandOrderDetails')).toEqual([{ id: 'order4', demandPlanSortType: 1, planStage: 0 }])
  expect(app.value('测试负责人：')).toBe('孙可欣')
  await app.press('新增')
  await app.type('请输入', '审批撤回接口')
  await app.choose('优先级', '1')
  await app.press('确定')
  await app.isOn('PM_WorkOrderDetailPage')
  await app.answered()
  await app.sees('审批撤回接口')
  const plan = { demandOrderId: 'order4', planName: '审批撤回接口', productId: 'product1', userId: 'u1' }
  // The body is itself an array with one plan, hence the double brackets. Dates that weren't
  // picked are sent as empty text, and the owner is the signed-in user without any choice.
  expect(app.sent(add)).toEqual([[{ ...plan, startTime: '', endTime: '', priority: 1, planStage: 3 }]])
  // One load on opening and one after the new plan was saved.
  expect(app.sent('v1/Demand/TaskDemandOrderDetails')).toHaveLength(2)

  await app.press('返回')
  await order.sees('...共13条')
  await order.press('查看')
  await app.press('删除')
  // The message follows the press directly, with no question to confirm in between.
  await app.sees('删除成功')
  await app.isGone('审批撤回接口')
  await app.press('返回')
  await order.sees('...共12条')
})

test('the list of orders loads again when a plan is closed or finished, which can finish its order, and else stays', async () => {
  const app = await openScreen('WorkOrderManagementPage')
  // Waits until the form has closed and the requests are answered, then gives the number of loads
  // so far. Counting earlier could miss a reload that is still to come.
  const loads = async () => {
    await app.isOn('PM_WorkOrderDetailPage')
    await app.answered()
    return app.sent('v1/Demand/DemandOrderList').length
  }
  await app.within('负责人：陈思远,林晓岚').press('查看')
  const before = await loads()
  await app.within('审批兼容性测试').press('关闭')
  await app.type('请输入关闭的原因', '机型已停产')
  await app.press('确定')
  // Closing a plan adds one load of the orders.
  expect(await loads()).toBe(before + 1)
  const report = async (milestone: string) => {
    await app.within('审批功能测试').press('上报测试进度')
    await app.press(milestone)
    // The last milestone also needs the date on which the work was finished.
    if (milestone === '完成') await app.pickDate('实际完成时间', '2031-03-05')
    await app.press('确定')
    return loads()
  }
  // Progress short of the end leaves the count where it was, and finishing raises it by one more.
  expect(await report('系统测试')).toBe(before + 1)
  expect(await report('完成')).toBe(before + 2)
})

// The four cases are an empty id with a list to search, an id that makes the lost list
// unimportant, a name that an empty list can't resolve, and an order without a demand. In the
// first the products are undefined, which leaves the usual answer of the service in place.
test.each([
  ['found by its name', { productName: '客户门户', productId: '' }, undefined, 'product2'],
  [
    "the demand's own when the list is lost",
    { productName: '客户门户', productId: 'product2' },
    new Error(),
    'product2',
  ],
  ['missing without any id', { productName: '客户门户' }, ok([]), undefined],
  ['missing without a demand', undefined, undefined, undefined],
])("a task plan's product is %s", async (_what, parentDemondPlan, products, productId) => {
  const order = { id: 'order4', parentDemondPlan }
  const answers = { 'v1/Demand/AllProductList': () => products }
  const app = await openScreen('PM_AddDemandPlanPage', { id: order.id, dataDic: order, dataDetail: order }, { answers })
  await app.type('请输入', '联调')
  await app.pickDate('计划时间', '2027-03-02', '2027-03-04')
  await app.sees('2027-03-02 - 2027-03-04')
  await app.choose('优先级', '6')
  app.willPickPeople('陈思远', '孙可欣')
  await app.press('负责人')
  await app.sees('陈思远,孙可欣')
  await app.answered()
  await app.press('确定')
  await app.answered()
  const plan = {
    startTime: '2027-03-02',
    endTime: '2027-03-04',
    demandOrderId: 'order4',
    planName: '联调',
    priority: 6,
  }
  // Without a product nothing may be sent, even though the other fields are filled.
  expect(app.sent(add)).toEqual(productId ? [[{ ...plan, productId, userId: 'u4,u7' }]] : [])
  expect(app.shows('请选择所属产品')).toBe(!productId)
})

test('if only the product list has the id of the product and it failed to load, the save requests it again', async () => {
  const order = { id: 'order4', parentDemondPlan: { productName: '客户门户' } }
  // The first error meets the load on opening and the second the one started by the first save.
  // The third request gets the usual list.
  const replies = [new Error(), new Error()]
  const answers = { 'v1/Demand/AllProductList': () => replies.shift() }
  const app = await openScreen('PM_AddDemandPlanPage', { id: order.id, dataDetail: order }, { answers })
  await app.type('请输入', '联调')
  await app.choose('优先级', '6')
  // Lets the opening load fail before the save. Otherwise the form would not yet know that the
  // list is lost in the way this test needs.
  await app.answered()
  await app.press('确定')
  await app.sees('网络异常')
  expect(app.sent(add)).toEqual([])
  await app.press('确定')
  await app.until(() => app.sent(add).length > 0, 'the save')
  // The second press is enough: once the list arrives, the save goes on by itself with the id
  // found by name.
  expect(app.sent(add)).toMatchObject([[{ planName: '联调', productId: 'product2' }]])
})
