import { defaultWorkbench, emptyFilters, GlobalCache } from './globalCache'
import { companyRecords, storedDemandFields } from './session/storage'

/** The filters of the lists, which outlast their screens; those of demands are also stored. */

const reset = (values: () => object) => () => void Object.assign(GlobalCache, values())
const isSet = (values: object) => Object.keys(values).some(name => GlobalCache[name as keyof typeof GlobalCache] !== '')

export const resetDemandData = reset(emptyFilters.demand)
export const resetWorkOrderData = reset(emptyFilters.workOrder)
export const resetRunstatus = reset(emptyFilters.device)
export const resetMsgstatus = reset(emptyFilters.message)
export const resetWorkbencher = reset(defaultWorkbench)

export const isDemandData = () => isSet(emptyFilters.demand())

/** The kind of date filters nothing until a date is chosen. */
export function isWorkOrderData() {
  const { workOrder_dateType, ...filter } = emptyFilters.workOrder()
  return isSet(filter)
}

export function storeProductionParamsData() {
  for (const field of storedDemandFields) companyRecords.save(`demand-${field}`, GlobalCache[`demand_${field}`])
}

export function getProductionParamsData() {
  for (const field of storedDemandFields)
    companyRecords.load(`demand-${field}`, value => value && Object.assign(GlobalCache, { [`demand_${field}`]: value }))
}

export function clearProductionParamsData() {
  for (const field of storedDemandFields) companyRecords.remove(`demand-${field}`)
}
