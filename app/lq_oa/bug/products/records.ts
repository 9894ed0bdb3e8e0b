import type { Id } from '../../core/types'

/** The catalogue: products, their versions and their module trees. Any field can be missing. */

export interface DemandProduct {
  id?: Id
  name?: string
  describe?: string
  /** The project lead; the first entry of the list holds the user id. */
  projectUserName?: string
  projectUserNameIdList?: { id: Id }[]
  /** The product lead. */
  userName?: string
  userNameIdList?: { id: Id }[]
}

/** The `userType` of a lead when a product is saved. */
export const ProductLeadType = { project: 1, product: 2 } as const

export interface DemandVersion {
  id?: Id
  name?: string
  describe?: string
  demandNumber?: number
}

export interface DemandModule {
  id?: Id
  name?: string
  children?: DemandModule[]
  demandNumber?: number
  reviser?: string
  reviseTime?: string
}

/** The params of a form that adds a record or, with `isEdit`, changes `itemDic`. */
export interface EntryParams<Entry> {
  isEdit?: boolean
  itemDic?: Entry
  /** Not read: the form takes the id of `itemDic`. */
  id?: Id
  isFormRn?: number
}

export interface VersionFormParams extends EntryParams<DemandVersion> {
  productId?: Id
  productName?: string
  /** The product's versions as the opener knows them. */
  versionList?: DemandVersion[]
}
