/** By the number that the service knows each as. */
export const sortKeys = ['发布时间', '浏览数', '评论数']

/** As it is sent: `sortOrder` is true for down. */
export interface Sort {
  orderByType: number
  sortOrder: boolean
}

/** A key goes from unset to up, to down, and back to unset. Setting one unsets the others. */
export function nextSort(sort: Sort | undefined, orderByType: number): Sort | undefined {
  if (sort?.orderByType !== orderByType) return { orderByType, sortOrder: false }
  return sort.sortOrder ? undefined : { orderByType, sortOrder: true }
}
