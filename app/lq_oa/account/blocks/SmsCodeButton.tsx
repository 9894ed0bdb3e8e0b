import { Component } from 'react'
import { StyleSheet, Text } from 'react-native'
import { GraphicCodeDialog, LoginGraphicCodeDialog } from '../../components/dialogs/GraphicCodeDialog'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Toast, ToastPosition } from '../../core/toast'

const { getW, getF } = screenMetrics

interface SmsCodeButtonProps {
  phoneNumber: string
  /** For a forgotten password: another path sends the code, and the button has a pill shape. */
  forgotten?: boolean
  /** Opens the dialog over the whole page; returns a function that closes it. */
  open(render: (close: () => void) => React.ReactNode): () => void
}

/** "获取验证码": asks for the digits in an image, sends the code, and counts down a minute until it can be pressed again. */
export class SmsCodeButton extends Component<SmsCodeButtonProps, { label: string }> {
  override state = { label: '获取验证码' }
  private timer?: ReturnType<typeof setInterval>

  override componentWillUnmount() {
    clearInterval(this.timer)
  }

  startTimer = () => {
    clearInterval(this.timer)
    const end = Date.now() + 60_000
    this.timer = setInterval(() => {
      // By the clock, because a phone stops timers while the user reads the SMS in another app.
      const left = Math.round((end - Date.now()) / 1000)
      this.setState({ label: left > 0 ? `重新发送(${left})` : '获取验证码' })
      if (left <= 0) clearInterval(this.timer)
    }, 1000)
  }

  private ask = () => {
    const { phoneNumber, forgotten, open } = this.props
    if (phoneNumber.length !== 11) return Toast.showJs('请检查手机号码', ToastPosition.top)
    const Dialog = forgotten ? GraphicCodeDialog : LoginGraphicCodeDialog
    open(close => {
      const sent = () => {
        close()
        this.startTimer()
      }
      return <Dialog phoneNumber={phoneNumber} cancle={close} success={sent} />
    })
  }

  override render() {
    const { label } = this.state
    const isIdle = label === '获取验证码'
    const { forgotten } = this.props
    return (
      <Tap disabled={!isIdle} onPress={this.ask} style={isIdle ? (forgotten ? styles.blue : styles.bare) : styles.grey}>
        <Text style={isIdle ? [styles.idle, !forgotten && styles.bold] : styles.counting}>{label}</Text>
      </Tap>
    )
  }
}

const capsule = {
  paddingHorizontal: getW(12),
  height: getW(30),
  borderRadius: getW(15),
  justifyContent: 'center',
} as const
const styles = StyleSheet.create({
  /** Larger than its text, so that it is easy to hit. */
  bare: { paddingVertical: getW(12) },
  blue: { ...capsule, backgroundColor: '#D2E7FA' },
  grey: { ...capsule, backgroundColor: colors.line },
  idle: { fontSize: getF(14), color: colors.main },
  bold: { fontWeight: 'bold' },
  counting: { fontSize: getF(13), color: colors.faint },
})
