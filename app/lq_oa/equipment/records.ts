import { GlobalCache } from '../core/globalCache'
import { asText } from '../core/text/formats'
import type { Coded, Id } from '../core/types'

/** The last fix, in degrees. A device that has never been located has none. */
export interface TrackPoint {
  longitude?: number | string | null
  latitude?: number | string | null
}

interface Device extends TrackPoint {
  deviceIMEI?: string
  manufacturer?: string
  deviceName?: string
  /** The holder's avatar, department and position. */
  headLoGo?: string
  deptName?: string
  positionName?: string
  signalStatus?: number
  signalStatusJson?: Coded | null
  /** The battery level in per cent. */
  electricity?: number | null
  address?: string
  /** The altitude in metres. */
  height?: number | string | null
  locationTime?: string
}

export interface DeviceRecord extends Device {
  id?: Id
  deviceModel?: string
  deviceNo?: string
  attachFiles?: { filePath?: string }[] | null
  /** Non-zero while the device is taken out. A free one can still name its last holder. */
  deviceStatus?: number
  userId?: Id
  userName?: string
  phone?: string
}

/** A device as the map gets it, with other names for its holder. */
export interface DevicePosition extends Device {
  realName?: string
  mobile?: string
  /** 0: offline. */
  communicationStatus?: number
}

export interface DeviceStatistics {
  cateList?: { hardwareId: number; hardwareName?: string; count?: number }[] | null
  status?: { count?: number; lowBattery?: number; disconnected?: number } | null
}

export interface DayTrack {
  /** The first is where the day began, the last where it ended. */
  stopPoints?: TrackPoint[] | null
  tracks?: TrackPoint[] | null
}

export const asDeviceRecord = (row: DevicePosition): DeviceRecord => ({
  ...row,
  userName: row.realName,
  phone: row.mobile,
})

export const deviceTitle = (device?: Device) => asText(device?.manufacturer) + asText(device?.deviceName)

export const isAdministrator = () => asText(GlobalCache.userInfo?.positionName).includes('公司管理员')
