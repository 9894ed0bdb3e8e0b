import type { Screens } from '../core/navigation/routes'
import EnterPriseSuccessPage from './company/EnterPriseSuccessPage'
import EnterpriseAccountPage from './company/EnterpriseAccountPage'
import AboutMePage from './profile/AboutMePage'
import CancellationPage from './profile/CancellationPage'
import PersonalCenterPage from './profile/PersonalCenterPage'
import PersonMsgPage from './profile/PersonMsgPage'
import SystemPermissionsPage from './profile/SystemPermissionsPage'
import UpdateEmail from './profile/UpdateEmail'
import UpdatePasswordPage from './profile/UpdatePasswordPage'
import UserSetPage from './profile/UserSetPage'
import LoginPage from './signIn/LoginPage'
import ReadInitRoutePage from './signIn/ReadInitRoutePage'
import RegisterPage from './signIn/RegisterPage'
import RegisterSuccessPage from './signIn/RegisterSuccessPage'
import ResetPassword from './signIn/ResetPassword'

declare module '../core/navigation/routes' {
  interface RouteParams {
    RegisterSuccessPage: { phoneNumber: string; password: string }
    /** `fromLogin`: right after the registration, before the first sign-in. */
    EnterpriseAccountPage: { fromLogin?: boolean }
    EnterPriseSuccessPage: { tenantId: string; fromLogin?: boolean }
    UpdateEmail: { callback?(): void }
  }
}

export const accountScreens: Screens = {
  LoginPage: () => LoginPage,
  ReadInitRoutePage: () => ReadInitRoutePage,
  RegisterPage: () => RegisterPage,
  RegisterSuccessPage: () => RegisterSuccessPage,
  ResetPassword: () => ResetPassword,
  PersonalCenterPage: () => PersonalCenterPage,
  UserSetPage: () => UserSetPage,
  AboutMePage: () => AboutMePage,
  PersonMsgPage: () => PersonMsgPage,
  UpdatePasswordPage: () => UpdatePasswordPage,
  CancellationPage: () => CancellationPage,
  EnterpriseAccountPage: () => EnterpriseAccountPage,
  EnterPriseSuccessPage: () => EnterPriseSuccessPage,
  SystemPermissionsPage: () => SystemPermissionsPage,
  UpdateEmail: () => UpdateEmail,
}
