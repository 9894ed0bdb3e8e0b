import { Component } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { DialogCard } from '../../components/dialogs/DialogCard'
import { Layer } from '../../components/dialogs/Layer'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { AgreementLinks } from './Consent'

const { getW, getF } = screenMetrics

interface LoginConsentDialogProps {
  /** 1: by SMS code, which also registers an unknown phone number. */
  loginType: number
  cancle?: string
  sure?: string
  callback(isAgreed: boolean): void
}

/** Asks for consent to the agreements if their checkbox isn't ticked. */
export class LoginConsentDialog extends Component<LoginConsentDialogProps> {
  private isBySms = this.props.loginType === 1

  override render() {
    const { cancle, sure, callback } = this.props
    const text = (
      <View style={styles.body}>
        <Text style={styles.text}>
          {`为保障您的合法权益，请您先阅读并同意下方的用户协议与隐私政策。${this.isBySms ? '未注册绑定的手机号验证成功后将自动注册。' : ''}`}
        </Text>
        <View style={styles.links}>
          <AgreementLinks />
        </View>
      </View>
    )
    return (
      <Layer edge="centre" dim={0.5}>
        <DialogCard
          title="用户协议与隐私条款"
          text={text}
          buttons={[cancle || '不同意', sure || '同意并登录']}
          onDone={i => callback(i === 1)}
        />
      </Layer>
    )
  }
}

const styles = StyleSheet.create({
  body: { alignSelf: 'stretch' },
  text: { fontSize: getF(14), lineHeight: getF(24), color: colors.soft },
  links: { flexDirection: 'row', justifyContent: 'center', marginTop: getW(4) },
})
