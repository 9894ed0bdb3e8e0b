import type { Screens } from '../core/navigation/routes'
import AboutMePage from './AboutMePage'
import CancellationPage from './CancellationPage'
import EnterPriseSuccessPage from './EnterPriseSuccessPage'
import EnterpriseAccountPage from './EnterpriseAccountPage'
import LoginPage from './LoginPage'
import PersonalCenterPage from './PersonalCenterPage'
import PersonMsgPage from './PersonMsgPage'
import ReadInitRoutePage from './ReadInitRoutePage'
import RegisterPage from './RegisterPage'
import RegisterSuccessPage from './RegisterSuccessPage'
import ResetPassword from './ResetPassword'
import SystemPermissionsPage from './SystemPermissionsPage'
import UpdateEmail from './UpdateEmail'
import UpdatePasswordPage from './UpdatePasswordPage'
import UserSetPage from './UserSetPage'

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
