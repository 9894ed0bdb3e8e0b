import { isAdministrator } from '../records'
import CollectingEquipmentListPage from './CollectingEquipmentListPage'
import CollectingEquipmentManagePage from './CollectingEquipmentManagePage'
import { UserPage } from './UserPage'

/** Administrators hand devices out here; everybody else sees the devices they hold. */
export class CollectingTab extends UserPage {
  override renderFor() {
    return isAdministrator() ? <CollectingEquipmentManagePage /> : <CollectingEquipmentListPage />
  }
}
