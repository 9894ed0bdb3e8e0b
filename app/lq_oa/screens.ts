import type { ComponentType } from 'react'
import AboutMePage from './account/AboutMePage'
import CancellationPage from './account/CancellationPage'
import EnterPriseSuccessPage from './account/EnterPriseSuccessPage'
import EnterpriseAccountPage from './account/EnterpriseAccountPage'
import LoginPage from './account/LoginPage'
import PersonalCenterPage from './account/PersonalCenterPage'
import PersonMsgPage from './account/PersonMsgPage'
import ReadInitRoutePage from './account/ReadInitRoutePage'
import RegisterPage from './account/RegisterPage'
import RegisterSuccessPage from './account/RegisterSuccessPage'
import ResetPassword from './account/ResetPassword'
import SystemPermissionsPage from './account/SystemPermissionsPage'
import UpdateEmail from './account/UpdateEmail'
import UpdatePasswordPage from './account/UpdatePasswordPage'
import UserSetPage from './account/UserSetPage'
import ApprovalProcessingPage from './approval/ApprovalProcessingPage'
import ArchiveDetailPage from './approval/ArchiveDetailPage'
import ArchivePage from './approval/ArchivePage'
import CompletedApprovalPage from './approval/CompletedApprovalPage'
import CopyForMePage from './approval/CopyForMePage'
import MyApplyPage from './approval/MyApplyPage'
import ReimbursementDetailsListPage from './approval/ReimbursementDetailsListPage'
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
import OAWebPage from './shell/OAWebPage'
import OpenPlatformPage from './shell/OpenPlatformPage'
import TabBar from './shell/TabBar'
import TabBarPersonal from './shell/TabBarPersonal'
import WebViewPage_downLoad from './shell/WebViewPage_downLoad'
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
  PersonalCenterPage: () => PersonalCenterPage,
  PersonMsgPage: () => PersonMsgPage,
  UserSetPage: () => UserSetPage,
  SystemPermissionsPage: () => SystemPermissionsPage,
  AboutMePage: () => AboutMePage,
  TabBar: () => TabBar,
  TabBarPersonal: () => TabBarPersonal,
  WorkItemList: () => WorkItemList,
  WorkbenchSettingsPage: () => WorkbenchSettingsPage,
  MessageCenter: () => MessageCenter,
  MessageDetail: () => MessageDetail,
  NoticePage: () => NoticePage,
  NoticeDetail: () => NoticeDetail,
  workReportList: () => workReportList,
  AddressBookPage: () => AddressBookPage,
  AddressBookDetailPage: () => AddressBookDetailPage,
  AddressBookEnpterDetailPage: () => AddressBookEnpterDetailPage,
  ArchiveDetailPage: () => ArchiveDetailPage,
  ArchivePage: () => ArchivePage,
  MyApplyPage: () => MyApplyPage,
  WaitingMeApprovalPage: () => WaitingMeApprovalPage,
  CopyForMePage: () => CopyForMePage,
  CompletedApprovalPage: () => CompletedApprovalPage,
  ApprovalProcessingPage: () => ApprovalProcessingPage,
  ReimbursementDetailsListPage: () => ReimbursementDetailsListPage,
  OpenPlatformPage: () => OpenPlatformPage,
  OAWebPage: () => OAWebPage,
  WebViewPage_downLoad: () => WebViewPage_downLoad,
  WebViewPage: () => WebViewPage,
  ImageShow: () => ImageShow,
  QRCodePage: () => QRCodePage,
}

export const findScreen = (name: RouteName) => screens[name]?.() ?? PlainPage
