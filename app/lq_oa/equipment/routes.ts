import type { Screens } from '../core/navigation/routes'
import CollectingEquipmentListPage from './desk/CollectingEquipmentListPage'
import CollectingEquipmentManagePage from './desk/CollectingEquipmentManagePage'
import CollectingEquipmentPage from './desk/CollectingEquipmentPage'
import IntelligentEngineeringPage from './IntelligentEngineeringPage'
import type { DeviceRecord } from './records'
import ViewingTrajectoriesPage from './track/ViewingTrajectoriesPage'

declare module '../core/navigation/routes' {
  interface RouteParams {
    /** The track is that of the day of the device's last fix. */
    ViewingTrajectoriesPage: { itemDic: DeviceRecord }
  }
}

declare module '../core/events' {
  interface Payloads {
    refresh_devices_total: number
  }
}

export const equipmentScreens: Screens = {
  IntelligentEngineeringPage: () => IntelligentEngineeringPage,
  CollectingEquipmentListPage: () => CollectingEquipmentListPage,
  CollectingEquipmentManagePage: () => CollectingEquipmentManagePage,
  CollectingEquipmentPage: () => CollectingEquipmentPage,
  ViewingTrajectoriesPage: () => ViewingTrajectoriesPage,
}
