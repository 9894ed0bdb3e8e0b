import type { ComponentType } from 'react'
import CancellationPage from './account/CancellationPage'
import EnterPriseSuccessPage from './account/EnterPriseSuccessPage'
import EnterpriseAccountPage from './account/EnterpriseAccountPage'
import LoginPage from './account/LoginPage'
import ReadInitRoutePage from './account/ReadInitRoutePage'
import RegisterPage from './account/RegisterPage'
import RegisterSuccessPage from './account/RegisterSuccessPage'
import ResetPassword from './account/ResetPassword'
import UpdateEmail from './account/UpdateEmail'
import UpdatePasswordPage from './account/UpdatePasswordPage'
import ArchiveDetailPage from './approval/ArchiveDetailPage'
import ArchivePage from './approval/ArchivePage'
import CompletedApprovalPage from './approval/CompletedApprovalPage'
import CopyForMePage from './approval/CopyForMePage'
import MyApplyPage from './approval/MyApplyPage'
import WaitingMeApprovalPage from './approval/WaitingMeApprovalPage'
import ImageShow from './components/ImageShow'
import { PlainPage } from './components/PlainPage'
import QRCodePage from './components/QRCodePage'
import WebViewPage from './components/WebViewPage'
import type { RouteName } from './core/routes'
import AddressBookDetailPage from './shell/AddressBookDetailPage'
import AddressBookEnpterDetailPage from './shell/AddressBookEnpterDetailPage'
import AddressBookPage from './shell/AddressBookPage'
import MessageCenter from './shell/MessageCenter'
import MessageDetail from './shell/MessageDetail'
import NoticeDetail from './shell/NoticeDetail'
import NoticePage from './shell/NoticePage'
import TabBar from './shell/TabBar'
import TabBarPersonal from './shell/TabBarPersonal'
import WorkbenchSettingsPage from './shell/WorkbenchSettingsPage'
import WorkItemList from './shell/WorkItemList'
import workReportList from './shell/workReportList'

/**
 * All screens of the app by route name. Each is named inside a function: so a phone evaluates a screen's file only
 * when it opens that screen.
 */
// biome-ignore lint/suspicious/noExplicitAny: each screen has props of its own
const screens: Partial<Record<RouteName, () => ComponentType<any>>> = {
  LoginPage: () => LoginPage,
  ReadInitRoutePage: () => ReadInitRoutePage,
  RegisterPage: () => RegisterPage,
  RegisterSuccessPage: () => RegisterSuccessPage,
  ResetPassword: () => ResetPassword,
  UpdatePasswordPage: () => UpdatePasswordPage,
  UpdateEmail: () => UpdateEmail,
  CancellationPage: () => CancellationPage,
  EnterpriseAccountPage: () => EnterpriseAccountPage,
  EnterPriseSuccessPage: () => EnterPriseSuccessPage,
  TabBar: () => TabBar,
  TabBarPersonal: () => TabBarPersonal,
  WorkItemList: () => WorkItemList,
  WorkbenchSettingsPage: () => WorkbenchSettingsPage,
  ArchiveDetailPage: () => ArchiveDetailPage,
  MessageCenter: () => MessageCenter,
  MessageDetail: () => MessageDetail,
  NoticePage: () => NoticePage,
  NoticeDetail: () => NoticeDetail,
  workReportList: () => workReportList,
  AddressBookPage: () => AddressBookPage,
  AddressBookDetailPage: () => AddressBookDetailPage,
  AddressBookEnpterDetailPage: () => AddressBookEnpterDetailPage,
  ArchivePage: () => ArchivePage,
  MyApplyPage: () => MyApplyPage,
  WaitingMeApprovalPage: () => WaitingMeApprovalPage,
  CopyForMePage: () => CopyForMePage,
  CompletedApprovalPage: () => CompletedApprovalPage,
  WebViewPage: () => WebViewPage,
  ImageShow: () => ImageShow,
  QRCodePage: () => QRCodePage,
}

export const findScreen = (name: RouteName) => screens[name]?.() ?? PlainPage
