import { asText, unitStr } from '../../core/text/formats'
import type { Coded } from '../../core/types'

interface Content {
  /** 1 text answers, 2 images. */
  contentType?: number
  contentTypeJson?: Coded
}

export interface Privilege extends Content {
  number?: number
}

/** A package on sale. */
export interface UsagePackage {
  id: string
  packageName?: string
  effectiveDuration?: number
  /** The unit of `effectiveDuration`. */
  unitJson?: Coded
  /** Yuan. */
  price?: number
  details?: Privilege[]
}

export interface Quota extends Content {
  usedCount?: number
  totalCount?: number
  residueCount?: number
}

export interface CurrentUserPackage {
  userPackageId?: string
  packageName?: string
  expireTime?: string
  details?: Quota[]
}

export interface PackageOrder {
  orderNo?: string
  packageId?: string
  payStatusJson?: Coded
  packageName?: string
  payMoney?: number
  payTime?: string
}

export interface PackageUsageRecord extends Content {
  messageNo?: string
  packageId?: string
  packageName?: string
  number?: number
  residueCount?: number
  remark?: string
  createTime?: string
}

/** Stands in the place of an amount. */
export const unlimited = -1

/** "20张"; a record without the amount gives no lone unit. */
export const amountText = (amount: number | null | undefined, { contentType }: Content) =>
  amount === unlimited ? '不限' : asText(amount) && `${amount}${unitStr(contentType)}`

export const usageText = (row: PackageUsageRecord) =>
  `${asText(row.contentTypeJson?.name)}（ 消耗：${amountText(row.number, row)} / 扣后剩余：${amountText(row.residueCount, row)} ）`

export function quotaTexts(quota: Quota) {
  const isUnlimited = quota.residueCount === unlimited
  return {
    used: `已用${amountText(quota.usedCount, quota)}`,
    left: isUnlimited ? '无限使用' : `剩余${amountText(quota.residueCount, quota)}`,
    total: isUnlimited ? '/无限使用' : `/总量${amountText(quota.totalCount, quota)}`,
  }
}

export const membershipText = (current?: CurrentUserPackage) =>
  current ? `${asText(current.packageName)}会员 ${asText(current.expireTime)}过期` : '尚未开通会员，无法享受会员权益'
