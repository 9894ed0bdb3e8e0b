import { ignoreTaps } from '../../../device/system/taps'
import type { Saver } from '../../core/api/save'
import { modulName } from '../../core/constants'
import { systerSetPage, workOperation } from '../../core/host/hostActions'
import { permissionChecker } from '../../core/host/permissions'
import { push } from '../../core/navigation/navigation'
import { isRoute } from '../../core/navigation/routes'
import type { QuickAction } from '../../core/types'

/** The functions that a company grants, and the screen that each opens, in the app or in the host. */

interface PageType {
  /** 0, also as a text: a page of the host; anything else a screen of the app. */
  value?: number | string
}

export interface WorkbenchFunction {
  id: string
  moduleName: string
  /** The permission code, by which the host knows its page. */
  powerName: string
  url?: string
  pageTypeName?: PageType | null
  icon?: { path?: string } | null
}

export interface PermissionModuleGroup {
  moduleName: string
  children?: WorkbenchFunction[] | null
}

const isNative = (type?: PageType | null) => String(type?.value) === '0'

/** Functions that the service lists as pages of the host, but that the app has itself. */
const ownScreens = new Map<string, 'AddressBookPage' | 'CustomerManagementMainPage'>([
  [modulName.OA_Contacts, 'AddressBookPage'],
  [modulName.OA_ClientManage, 'CustomerManagementMainPage'],
])

export function itemViewAction(page: Pick<Saver, 'confirm'>, item: WorkbenchFunction) {
  const { powerName, url, moduleName, pageTypeName } = item
  if (isNative(pageTypeName)) {
    const own = ownScreens.get(powerName)
    return own ? push(own, {}) : workOperation(powerName, 0)
  }
  const open = () => isRoute(url) && push(url, { isFormRn: pageTypeName?.value, moduleName })
  if (powerName !== modulName.OA_Attendance) return void open()
  ignoreTaps()
  permissionChecker.checkWhenInUseLocationPermissions(isGranted => {
    if (isGranted) open()
    else page.confirm({ text: '开启定位服务失败，\n请检查位置权限是否开启', modal: true }, systerSetPage)
  })
}

export function directPage({ powerName, url, pageTypeName }: QuickAction) {
  if (isNative(pageTypeName)) workOperation(powerName, 0)
  else if (isRoute(url)) push(url, {})
}
