import { accounts } from '../../office/accounts.ts'
import type { Samples } from './sample.ts'

export const accountSamples: Samples = {
  LoginPage: { as: 'none' },
  ReadInitRoutePage: {},
  RegisterPage: { as: 'none' },
  RegisterSuccessPage: {
    as: 'none',
    params: { phoneNumber: accounts.personal.phone, password: accounts.personal.password },
  },
  ResetPassword: { as: 'none' },
  PersonalCenterPage: {},
  UserSetPage: {},
  AboutMePage: {},
  PersonMsgPage: {},
  UpdatePasswordPage: {},
  CancellationPage: {},
  EnterpriseAccountPage: { as: 'personal' },
  EnterPriseSuccessPage: { params: { tenantId: 't2' } },
  SystemPermissionsPage: {},
  UpdateEmail: { params: { callback() {} } },
}
