import { expect, onTestFinished, test, vi } from 'vitest'
import { type Answer, ok, pageOf, refuse } from '../../../../office/protocol'
import { type App, openScreen, type Start } from '../../../../test/app'
import { BasePage } from '../../components/page/BasePage'
import { callOnceInInterval } from '../../core/callOnceInInterval'
import { emit } from '../../core/events'
import { settings } from '../../core/settings'
import { amountText, quotaTexts, usageText } from './records'

vi.mock('../../core/callOnceInInterval', { spy: true })

const path = (name: string) => `v1/ChatAi/Package/${name}`
const Order = path('PackageOrderSave')
const Status = path('PackageOrderStatus')
const lost = () => new Error('lost')

const paymentPage = () => document.querySelector('iframe')
const comeBack = () => document.dispatchEvent(new Event('visibilitychange'))

async function openPackages(start?: Start) {
  const app = await openScreen('MemberPackageTabPage', {}, start)
  await app.sees('AI会员套餐')
  await app.answered()
  return app
}

/**
 * Bypasses the guard against double presses, which is one for the whole app: an earlier test may still have locked it.
 */
async function pressPay(app: App) {
  vi.mocked(callOnceInInterval).mockImplementationOnce(action => action())
  await app.press('立即支付')
}

async function startPayment(start?: Start) {
  const app = await openPackages(start)
  await pressPay(app)
  await app.until(() => !!paymentPage(), 'the payment page')
  return app
}

/** The pauses between status checks end only when the test says so. */
function holdPauses() {
  const due = new Set<() => void>()
  const later = vi.spyOn(BasePage.prototype, 'later').mockImplementation((_ms, run) => {
    due.add(run)
    return () => due.delete(run)
  })
  onTestFinished(() => later.mockRestore())
  return async (app: App) => {
    await app.answered()
    for (const run of [...due]) due.delete(run) && run()
    await app.answered()
  }
}

test('amounts carry the unit of their kind, and -1 is no number', () => {
  expect([1, 2, 3].map(contentType => amountText(0, { contentType }))).toEqual(['0条', '0张', '0'])
  expect(usageText({ contentType: 1, contentTypeJson: { name: 'AI创作' }, number: 1, residueCount: -1 })).toBe(
    'AI创作（ 消耗：1条 / 扣后剩余：不限 ）',
  )
  expect(quotaTexts({ contentType: 1, usedCount: 3, totalCount: -1, residueCount: -1 })).toEqual({
    used: '已用3条',
    left: '无限使用',
    total: '/无限使用',
  })
})

test('a package is ordered once for two presses, paid, and then shows as the current one', async () => {
  const app = await openPackages({ as: 'personal' })
  await app.sees('尚未开通会员，无法享受会员权益')
  await app.press('套餐余量')
  await app.sees('当前数据为空哦')
  expect(app.sent(path('UserPackageInfo'))).toEqual([])

  await app.press('套餐')
  await app.press('尊享版')
  await app.sees('尊享版特权')
  await app.sees('不限')
  await app.press('立即支付￥399')
  await app.press('立即支付￥399')
  await app.until(() => !!paymentPage(), 'the payment page')
  expect(app.host.calls.filter(({ name }) => name === 'isInstallWx')).toHaveLength(1)
  expect(app.sent(Order)).toEqual([{ packageId: 'premium' }])
  const [{ id }] = app.sent(path('PrepareH5OtherSign'))
  expect(paymentPage()?.src).toBe(`http://localhost/office/pay/order?id=${id}`)

  app.office.answer({ method: 'POST', path: 'pay/confirm', query: { id }, headers: {}, body: {} })
  comeBack()
  await app.sees('支付成功')
  expect(paymentPage()).toBeNull()
  await app.back()
  await app.sees('尊享版会员')
  await app.press('套餐余量')
  await app.sees('剩余1000张')
  expect(app.sent(path('PackagePage'))).toEqual([{ pageIndex: 0, pageSize: 100, sortOrder: 0, status: 0 }])
})

test.each([
  ['left unpaid', undefined],
  ['unknown to the service', refuse('订单不存在')],
])('on iOS the address names where to return, and an order %s has failed', async (_name, response) => {
  const app = await startPayment({ os: 'ios', answers: { [Status]: () => response } })
  expect(paymentPage()?.src.split('&redirect_url=')[1]).toBe(settings.payment.returnAddress)
  comeBack()
  await app.sees('取消支付/支付失败')
  expect(app.shows('订单不存在')).toBe(false)
})

test.each<[string, Record<string, () => Answer | Error>, boolean?]>([
  ['未安装微信', {}, false],
  ['数据异常', { [path('PackagePage')]: () => ok({ list: [] }) }],
  ['套餐已下架', { [Order]: () => refuse('套餐已下架') }],
  ['网络异常', { [path('PrepareH5OtherSign')]: lost }],
  ['数据异常', { [path('PrepareH5OtherSign')]: () => ok('file:///data/data/app/login.xml') }],
])('no payment starts, with "%s"', async (toast, answers, isInstalled = true) => {
  const app = await openPackages({ answers })
  app.host.answers.isInstallWx = isInstalled
  await pressPay(app)
  await app.sees(toast)
  await app.isGone('加载中')
  expect(paymentPage()).toBeNull()
})

test('a lost status check is repeated', async () => {
  const endPause = holdPauses()
  const responses = [lost(), ok(true)]
  const app = await startPayment({ answers: { [Status]: () => responses.shift() } })
  comeBack()
  await endPause(app)
  await app.sees('支付成功')
})

test.each([
  ['after three lost ones', lost, 3, '网络异常'],
  ['at a status that is neither success nor failure', () => ({ ...refuse('系统维护中'), status: 3 }), 1, '系统维护中'],
])('the checks end %s, without a result and with a free screen', async (_name, response, count, toast) => {
  const endPause = holdPauses()
  const app = await startPayment({ answers: { [Status]: response } })
  comeBack()
  for (let i = 0; i < 4; i++) await endPause(app)
  await app.sees(toast)
  expect(app.sent(Status)).toHaveLength(count)
  expect([app.route().name, app.shows('加载中'), paymentPage()]).toEqual(['MemberPackageTabPage', false, null])
})

test('closing the payment view ends the checks, also those of a later return', async () => {
  const endPause = holdPauses()
  const app = await startPayment({ answers: { [Status]: lost } })
  comeBack()
  await app.answered()
  await app.back()
  await endPause(app)
  comeBack()
  await app.answered()
  expect(app.sent(Status)).toHaveLength(1)
  expect([app.route().name, app.shows('加载中'), paymentPage()]).toEqual(['MemberPackageTabPage', false, null])
})

test('each tab of records loads anew when it is turned to', async () => {
  const app = await openPackages()
  await app.press('订单')
  await app.sees('套餐价格：19.9元')
  await app.press('使用明细')
  await app.sees('类型：AI绘画（ 消耗：2张 / 扣后剩余：13张 ）')
  expect(app.shows('备注：')).toBe(false)
  for (const tab of ['套餐余量', '套餐', '套餐余量']) {
    await app.press(tab)
    await app.answered()
  }
  await app.sees('已用7张')
  await app.sees('/总量20张')
  const page = { pageIndex: 0, pageSize: 10, tenantId: 't1' }
  expect(app.sent(path('PackageOrderPage'))).toEqual([1, 1].map(payStatus => ({ ...page, payStatus })))
  expect(app.sent(path('PackageUsagePage'))).toEqual([page, page])
  expect(app.sent(path('UserPackageInfo'))).toHaveLength(2)
})

test('a quota without a package can be pulled down once the package is known', async () => {
  const responses = [ok(null)]
  const app = await openPackages({ answers: { [path('UserPackage')]: () => responses.shift() } })
  await app.press('套餐余量')
  await app.sees('当前数据为空哦')
  emit('refresh_pay_status')
  await app.sees('基础版会员')
  await app.pullDown()
  await app.sees('已用7张')
})

test('a lost current package hides the tabs until a retry; a refused quota does not look empty', async () => {
  const failures = [lost()]
  const app = await openPackages({
    answers: { [path('UserPackage')]: () => failures.shift(), [path('UserPackageInfo')]: () => refuse('套餐已过期') },
  })
  expect(app.shows('使用明细')).toBe(false)
  await app.press('点我重试')
  await app.sees('基础版会员')
  await app.press('套餐余量')
  await app.sees('套餐已过期')
  await app.answered()
  expect(app.shows('当前数据为空哦')).toBe(false)
})

test('an order that a newer one has moved to the next page shows once', async () => {
  const orders = Array.from({ length: 12 }, (_, i) => ({ orderNo: `N${i + 10}`, packageName: '基础版' }))
  const app = await openPackages({ answers: { [path('PackageOrderPage')]: ({ body }) => pageOf(orders, body) } })
  await app.press('订单')
  await app.sees('订单号: N19')
  orders.unshift({ orderNo: 'N09', packageName: '尊享版' })
  await app.scrollToEnd()
  await app.sees('订单号: N21')
  expect(app.texts().filter(text => text === '订单号: N19')).toHaveLength(1)
})
