import { type emptyFilters, GlobalCache } from '../../core/globalCache'
import { assignManId, dayText } from '../../core/text/formats'

/** In its three choices -1 is "nothing chosen" and 0 is "all"; neither restricts the list. */
export type DeviceStatusFilter = ReturnType<typeof emptyFilters.device>

export const StatusType = { all: 0, lowBattery: 1, offline: 2 } as const

export function storedFilter(): DeviceStatusFilter {
  const { startDate, endDate, userList, userType, hardwareId, statusType } = GlobalCache
  return { startDate, endDate, userList, userType, hardwareId, statusType }
}

/** The conditions for the devices that are taken out and match the filter. */
export function statusQuery({ startDate, endDate, userList, userType, hardwareId, statusType }: DeviceStatusFilter) {
  return {
    deviceStatus: 1,
    ...(userType === 1 && { userList: assignManId(userList) }),
    ...(hardwareId !== 0 && hardwareId !== -1 && { hardwareId }),
    ...(statusType === StatusType.lowBattery && { isLowBattery: true }),
    ...(statusType === StatusType.offline && { signalStatus: 2 }),
    ...(startDate && endDate && { locationStartTime: dayText(startDate), locationEndTime: dayText(endDate) }),
  }
}
