import dayjs from 'dayjs'
import type { Company, Person } from '../company.ts'
import { daysAgo, drawing, writing } from './records.ts'

const unlimited = -1
const contentNames: Record<number, string> = { [writing]: 'AI创作', [drawing]: 'AI绘画' }
const content = (contentType: number) => ({ contentType, contentTypeJson: { name: contentNames[contentType] } })

const offer = (id: string, packageName: string, months: number, price: number, answers: number, images: number) => ({
  id,
  packageName,
  effectiveDuration: months,
  unitJson: { name: '个月' },
  price,
  details: [
    { ...content(writing), number: answers },
    { ...content(drawing), number: images },
  ],
})

export const packagesOnSale = [
  offer('basic', '基础版', 1, 19.9, 100, 20),
  offer('standard', '标准版', 3, 99, 1000, 200),
  offer('premium', '尊享版', 12, 399, unlimited, 1000),
]

export interface Order {
  orderNo: string
  tenantId: string
  offer: (typeof packagesOnSale)[number]
  payTime?: string
  /** What was used of it, newest first. */
  usage: { messageNo: string; contentType: number; number: number; residueCount: number; createTime: string }[]
}

/** How much of each kind of content an order still holds. */
export const quotaOf = ({ offer, usage }: Order) =>
  offer.details.map(({ number: totalCount, ...kind }) => {
    const usedCount = usage.reduce((sum, used) => sum + (used.contentType === kind.contentType ? used.number : 0), 0)
    return {
      ...kind,
      usedCount,
      totalCount,
      residueCount: totalCount === unlimited ? unlimited : totalCount - usedCount,
    }
  })

function newAccount() {
  /** Newest first. */
  const orders: Order[] = []
  let count = 0
  const newNumber = (prefix: string, time: string) =>
    `${prefix}${dayjs(time).format('YYYYMMDD')}${String(++count).padStart(4, '0')}`
  const paidOrdersOf = (me: Person) => orders.filter(order => order.payTime && order.tenantId === me.tenantIds[0])

  return {
    orders,
    /** The first of them is the current package of the user's company. */
    paidOrdersOf,

    order(me: Person, offer: Order['offer'], time = daysAgo()) {
      const order: Order = { orderNo: newNumber('AI', time), tenantId: me.tenantIds[0], offer, usage: [] }
      orders.unshift(order)
      return order
    },

    /** Deducts answers or images from the current package, or returns why it can't. */
    spend(me: Person, contentType: number, number: number, createTime = daysAgo()): string | undefined {
      const [current] = paidOrdersOf(me)
      if (!current) return '尚未开通会员，请先购买套餐'
      const left = quotaOf(current).find(quota => quota.contentType === contentType)?.residueCount ?? 0
      if (left !== unlimited && left < number) return '套餐余额不足，请充值'
      const residueCount = left === unlimited ? unlimited : left - number
      const messageNo = newNumber('JF', createTime)
      current.usage.unshift({ messageNo, ...content(contentType), number, residueCount, createTime })
    },
  }
}

const byCompany = new WeakMap<Company, ReturnType<typeof newAccount>>()

/** The package orders of a company and what is used of them, one object for all files that need it. */
export function packageAccountOf(company: Company) {
  const account = byCompany.get(company) ?? newAccount()
  byCompany.set(company, account)
  return account
}
