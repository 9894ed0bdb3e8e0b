import { afterEach, expect, test } from 'vitest'
import { GlobalCache } from './globalCache'
import * as filters from './listFilters'
import { storage } from './session/storage'

/** The storage answers reads in their order, and this is the last key of the filter. */
const allRead = () => new Promise(done => storage.load('demand-moduleName', done))

afterEach(() => {
  filters.resetDemandData()
  filters.resetWorkOrderData()
})

test('the demand filter is there again after a start, without what was empty, until it is cleared', async () => {
  GlobalCache.demand_title = '登录'
  GlobalCache.demand_fzrDic = { id: 'u1', name: '林晓岚' }
  GlobalCache.demand_versionId = 'v1'
  filters.storeProductionParamsData()
  expect(filters.isDemandData()).toBe(true)
  filters.resetDemandData()
  expect(filters.isDemandData()).toBe(false)

  GlobalCache.demand_statusName = ['待规划']
  filters.getProductionParamsData()
  await allRead()
  expect(GlobalCache).toMatchObject({
    demand_title: '登录',
    demand_fzrDic: { id: 'u1', name: '林晓岚' },
    demand_versionId: '',
    demand_statusName: ['待规划'],
  })

  filters.clearProductionParamsData()
  filters.resetDemandData()
  filters.getProductionParamsData()
  await allRead()
  expect(filters.isDemandData()).toBe(false)
})

test('the kind of date alone is no filter of work orders', () => {
  GlobalCache.workOrder_dateType = 1
  expect(filters.isWorkOrderData()).toBe(false)
  GlobalCache.workOrder_handle_endTime = '2024-05-01'
  expect(filters.isWorkOrderData()).toBe(true)
})
