import { expect, test } from 'vitest'
import { emptyFilters } from '../../core/globalCache'
import { type DeviceStatusFilter, statusQuery } from './statusFilter'

const userList = [{ id: 'u4', name: '陈思远' }]

test.each<[Partial<DeviceStatusFilter>, object]>([
  [{}, {}],
  [{ userType: 0, userList, hardwareId: 0, statusType: 0 }, {}],
  [{ userType: 1 }, { userList: [] }],
  [{ statusType: 1 }, { isLowBattery: true }],
  [{ statusType: 2 }, { signalStatus: 2 }],
  [{ startDate: '2026-03-05 09:30:00' }, {}],
  [
    { startDate: '2026-03-05 09:30:00', endDate: '2026-03-01 09:30:00' },
    { locationStartTime: '2026-03-05', locationEndTime: '2026-03-01' },
  ],
])('the filter %j asks for %j', (filter, query) =>
  expect(statusQuery({ ...emptyFilters.device(), ...filter })).toEqual({ deviceStatus: 1, ...query }),
)
