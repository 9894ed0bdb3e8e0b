import { useState } from 'react'
import { ScrollView, StyleSheet, Text } from 'react-native'
import type { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { Toast } from '../../core/toast'
import { AccountButton } from '../blocks/AccountButton'
import { AccountField } from '../blocks/AccountField'
import { aboveKeyboard, accountPage } from '../blocks/accountPage'
import { SmsCodeButton } from '../blocks/SmsCodeButton'

const { getW, getF } = screenMetrics

/** The password as typed, not its digest. */
export interface PasswordReset {
  phoneNumber: string
  smsCode: string
  password: string
}

interface PasswordResetFormProps {
  page: Pick<BasePage, 'open'>
  title: string
  /** Called only when all three fields are filled in. */
  onSubmit(reset: PasswordReset): void
}

/** The fields for a new password and the SMS code that confirms it. */
export function PasswordResetForm({ page, title, onSubmit }: PasswordResetFormProps) {
  const [phoneNumber, setPhoneNumber] = useState('')
  const [newPasswordValue, setNewPasswordValue] = useState('')
  const [verifiCodeNumber, setVerifiCodeNumber] = useState('')
  const submit = () => {
    if (!phoneNumber) Toast.showJs('请输入您的手机号')
    else if (!verifiCodeNumber) Toast.showJs('请输入您的验证码')
    else if (!newPasswordValue) Toast.showJs('请输入您的新密码')
    else onSubmit({ phoneNumber, smsCode: verifiCodeNumber, password: newPasswordValue })
  }
  return (
    <ScrollView style={accountPage.white} {...aboveKeyboard}>
      <Text style={accountPage.title}>{title}</Text>
      <Text style={styles.hint}>请输入新密码并验证手机号</Text>
      <AccountField
        kind="phone"
        label="手机"
        icon={images.iphonenumber()}
        placeholder="请输入您的手机号"
        value={phoneNumber}
        onChange={setPhoneNumber}
      />
      <AccountField
        kind="password"
        label="密码"
        icon={images.passwordicon()}
        placeholder="请输入您的新密码"
        eye
        value={newPasswordValue}
        onChange={setNewPasswordValue}
      />
      <AccountField
        kind="smsCode"
        label="验证码"
        icon={images.yzmicon()}
        placeholder="请输入您的验证码"
        value={verifiCodeNumber}
        onChange={setVerifiCodeNumber}
      >
        <SmsCodeButton forgotten phoneNumber={phoneNumber} open={render => page.open(render)} />
      </AccountField>
      <AccountButton title="确认重置" style={accountPage.button} onPress={submit} />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  hint: { marginTop: getW(8), marginHorizontal: getW(30), fontSize: getF(14), color: colors.faint },
})
