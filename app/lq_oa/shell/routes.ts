import type { Screens } from '../core/navigation/routes'
import AddressBookDetailPage from './contacts/AddressBookDetailPage'
import AddressBookEnpterDetailPage from './contacts/AddressBookEnpterDetailPage'
import AddressBookPage from './contacts/AddressBookPage'
import MessageCenter from './messages/MessageCenter'
import MessageDetail from './messages/MessageDetail'
import NoticeDetail from './notices/NoticeDetail'
import NoticePage from './notices/NoticePage'
import workReportList from './reports/workReportList'
import TabBar from './TabBar'
import TabBarPersonal from './TabBarPersonal'
import OAWebPage from './workbench/OAWebPage'
import OpenPlatformPage from './workbench/OpenPlatformPage'
import WebViewPage_downLoad from './workbench/WebViewPage_downLoad'
import WorkbenchSettingsPage from './workbench/WorkbenchSettingsPage'
import WorkItemList from './workbench/WorkItemList'

declare module '../core/navigation/routes' {
  interface RouteParams {
    MessageDetail: { messageId: string; isFormRn?: number }
    NoticeDetail: { id: string; isFormRn?: number }
    /** A record of the address book. */
    AddressBookDetailPage: { itemDic: Record<string, string | undefined> }
    AddressBookEnpterDetailPage: { itemDic: Record<string, string | undefined> }
    WebViewPage_downLoad: { uri: string; title?: string }
  }
}

declare module '../core/events' {
  interface Payloads {
    /** The name of the tab to open. */
    select_tab: string
    /** What a field of the workbench's layout is now, by the number of the field. */
    refresh_woekbenche_theme: { type: number; value: unknown }
  }
}

export const shellScreens: Screens = {
  TabBar: () => TabBar,
  TabBarPersonal: () => TabBarPersonal,
  WorkItemList: () => WorkItemList,
  MessageCenter: () => MessageCenter,
  MessageDetail: () => MessageDetail,
  NoticeDetail: () => NoticeDetail,
  NoticePage: () => NoticePage,
  AddressBookPage: () => AddressBookPage,
  AddressBookDetailPage: () => AddressBookDetailPage,
  AddressBookEnpterDetailPage: () => AddressBookEnpterDetailPage,
  workReportList: () => workReportList,
  WorkbenchSettingsPage: () => WorkbenchSettingsPage,
  OpenPlatformPage: () => OpenPlatformPage,
  OAWebPage: () => OAWebPage,
  WebViewPage_downLoad: () => WebViewPage_downLoad,
}
