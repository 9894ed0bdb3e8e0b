/*
 * Sells usage packages and reports what is left of them. An order starts unpaid, is known to the
 * client by its number, is paid through the open pages and counts towards the quota from then on.
 * Orders and usage sit in the account that chat and drawing charge through `spend`, so a purchase
 * here takes effect there at once.
 */
import dayjs from 'dayjs'
import type { Company, Person } from '../company.ts'
import { ok, type Paths, pageOf, refuse } from '../protocol.ts'
import { paymentPage } from './paymentPage.ts'
import { packageAccountOf, packagesOnSale, quotaOf } from './quota.ts'
import { daysAgo, drawing, writing } from './records.ts'

/** Usage packages. 林晓岚's company has one; the other companies have none until they buy it. */
export function packagePaths(company: Company): { open: Paths; paths: Paths } {
  const account = packageAccountOf(company)
  const find = (id: string) => account.orders.find(({ orderNo }) => orderNo === id)
  // An order belongs to the company, not to its buyer: a user with the same first tenant finds it.
  // The open pages have no user and go by the number alone.
  const findOwn = (id: string, me: Person) => (find(id)?.tenantId === me.tenantIds[0] ? find(id) : undefined)

  const lin = company.people.find(({ realName }) => realName === '林晓岚') as Person
  // Must be paid before the loop below, as `spend` uses paid orders only and its refusal would go
  // unnoticed there.
  account.order(lin, packagesOnSale[0], daysAgo(6)).payTime = daysAgo(6)
  // Oldest first, because `spend` puts each row in front. Of 20 images and 100 answers, 13 and 97
  // remain.
  const used = [
    [drawing, 4, 4],
    [drawing, 1, 4],
    [writing, 1, 3],
    [drawing, 2, 2],
    [writing, 1, 2],
    [writing, 1, 1],
  ]
  for (const [contentType, count, days] of used) account.spend(lin, contentType, count, daysAgo(days))

  return {
    open: {
      'pay/order': ({ query }) => paymentPage(find(query.id)),
      'pay/confirm'({ query }) {
        const order = find(query.id)
        if (!order) return refuse('订单不存在')
        // Confirming again keeps the first payment time.
        order.payTime ??= daysAgo()
        return ok()
      },
    },
    paths: {
      'v1/ChatAi/Package/PackagePage': ({ body }) => pageOf(packagesOnSale, body),

      'v1/ChatAi/Package/UserPackage'(_call, me) {
        // Paid orders come newest first, so a later one takes over and its predecessor's remainder
        // isn't added.
        const [current] = account.paidOrdersOf(me)
        if (!current) return ok({})
        const { packageName, effectiveDuration } = current.offer
        // Counted in calendar months from the payment: one month from 31 January ends on the last
        // day of February.
        const expireTime = dayjs(current.payTime).add(effectiveDuration, 'month').format('YYYY-MM-DD')
        return ok({ userPackageId: current.orderNo, packageName, expireTime })
      },

      'v1/ChatAi/Package/UserPackageInfo'({ body }, me) {
        const order = findOwn(body.id, me)
        return order?.payTime ? ok({ details: quotaOf(order) }) : refuse('套餐不存在')
      },

      'v1/ChatAi/Package/PackageOrderSave'({ body }, me) {
        const offer = packagesOnSale.find(({ id }) => id === body.packageId)
        return offer ? ok(account.order(me, offer).orderNo) : refuse('套餐不存在')
      },

      'v1/ChatAi/Package/PrepareH5OtherSign': ({ base = '', body }, me) =>
        findOwn(body.id, me) ? ok(`${base}pay/order?id=${body.id}`) : refuse('订单不存在'),

      'v1/ChatAi/Package/PackageOrderStatus'({ body }, me) {
        const order = findOwn(body.id, me)
        return order ? ok(!!order.payTime) : refuse('订单不存在')
      },

      'v1/ChatAi/Package/PackageOrderPage': ({ body }, me) =>
        pageOf(
          account.paidOrdersOf(me).map(({ orderNo, payTime, offer }) => ({
            orderNo,
            payTime,
            payStatusJson: { name: '已支付' },
            packageId: offer.id,
            packageName: offer.packageName,
            payMoney: offer.price,
          })),
          body,
        ),

      'v1/ChatAi/Package/PackageUsagePage': ({ body }, me) =>
        pageOf(
          account
            .paidOrdersOf(me)
            .flatMap(({ usage, offer }) =>
              usage.map(row => ({ ...row, packageId: offer.id, packageName: offer.packageName })),
            ),
          body,
        ),
    },
  }
}
