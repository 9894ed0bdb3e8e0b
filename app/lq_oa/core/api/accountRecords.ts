/** The bodies and responses of signing in, registering and resetting a password. Field names are the service's. */

export interface PreLoginResult {
  /** 0: the password is weak and is sent as typed; otherwise its MD5 digest is sent. */
  passwordLevel?: number
}

export interface PasswordLoginRequest {
  UserName: string
  Password: string | undefined
  Code: ''
}

export interface SmsLoginRequest {
  appKey: string
  mobile: string
  smsCode: string
}

export interface RegistrationRequest extends SmsLoginRequest {
  /** The MD5 digest; an empty password has none. */
  password: string | undefined
}

export interface ResetPasswordRequest {
  appKey: string
  phone: string
  smsCode: string
  /** The MD5 digest; an empty password has none. */
  password: string | undefined
}

export interface SmsCodeRequest {
  appKey: string
  phone: string
  /** The digits that the user read in the image. */
  imgCode: string
}
