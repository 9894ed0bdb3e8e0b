import { accounts } from '../../office/accounts.ts'
import type { Samples } from './sample.ts'

export const accountSamples: Samples = {
  LoginPage: { requests: 'none', as: 'none' },
  ReadInitRoutePage: {},
  RegisterPage: { requests: 'none', as: 'none' },
  RegisterSuccessPage: {
    requests: 'none',
    as: 'none',
    params: { phoneNumber: accounts.personal.phone, password: accounts.personal.password },
  },
  ResetPassword: { requests: 'none', as: 'none' },
  PersonalCenterPage: {},
  UserSetPage: { requests: 'none' },
  AboutMePage: { requests: 'none' },
  PersonMsgPage: { requests: 'none' },
  UpdatePasswordPage: { requests: 'extra' },
  CancellationPage: { requests: 'none' },
  EnterpriseAccountPage: { requests: 'none', as: 'personal' },
  EnterPriseSuccessPage: { requests: 'none', params: { tenantId: 't2' } },
  SystemPermissionsPage: { requests: 'none' },
  UpdateEmail: { requests: 'none', params: { callback() {} } },
}
