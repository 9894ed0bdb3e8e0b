import { Image, StyleSheet, Text, TextInput, View } from 'react-native'
import type { SmsCodeRequest } from '../../core/api/accountRecords'
import { ask } from '../../core/api/ask'
import { OAErrorCode, responseMessage } from '../../core/api/post'
import { urls } from '../../core/api/urls'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { appKey } from '../../core/host/platform'
import { screenMetrics } from '../../core/screenMetrics'
import { digits } from '../../core/text/typing'
import { Toast, ToastPosition } from '../../core/toast'
import { BasePage } from '../page/BasePage'
import { withErrorBoundary } from '../page/withErrorBoundary'
import { Tap } from '../Tap'
import { Layer } from './Layer'

const { getW, getF, getSmallDP } = screenMetrics

interface CodeProps {
  phoneNumber: string
  /** The SMS was sent. Like `cancle`, its owner closes the dialog then. */
  success(): void
  cancle(): void
}

const imageAddress = () => `${GlobalCache.baseUrl}${urls.FindForgotPasswordSmsImageCode}?time=${Date.now()}`
const toast = (text: string) => Toast.showJs(text, ToastPosition.top)
const takeCode = digits(4, '请输入数字类型')

/** The user types the digits of an image before the service sends an SMS code. */
class CodeDialog extends BasePage<
  never,
  { code: string; image: string },
  CodeProps & { url: 'SendSms' | 'FindForgotPasswordSendSms'; bottom: number }
> {
  override state = { code: '', image: imageAddress() }

  inputText = (next: string) => {
    const code = takeCode(next)
    if (code !== undefined) this.setState({ code })
  }

  refreshImgCode = () => this.setState({ code: '', image: imageAddress() })

  findForgotPasswordSendSms = () => {
    const { phoneNumber, url, success } = this.props
    const { code } = this.state
    if (!phoneNumber) return toast('请输入手机号码')
    if (!code) return toast('请输入图片中的数字')
    ask(this, {
      url,
      body: { appKey: appKey(), phone: phoneNumber, imgCode: code } satisfies SmsCodeRequest,
      onSuccess(_data, response) {
        toast(responseMessage(response))
        success()
      },
      onFail: ({ status }) => status === OAErrorCode.Fail && this.refreshImgCode(),
      onNetworkError: () => {
        toast('网络异常')
        this.refreshImgCode()
      },
    })
  }

  override render() {
    const { code, image } = this.state
    const { bottom, cancle } = this.props
    return (
      <Layer edge="bottom" dim={0.2} ms={200} size={getW(400) + bottom} modal onBack={cancle}>
        <View style={[styles.card, { marginBottom: bottom }]}>
          <Text style={styles.title}>图形验证</Text>
          <TextInput
            style={styles.field}
            placeholder="请输入图片中的数字"
            placeholderTextColor={colors.faint}
            keyboardType="numeric"
            maxLength={4}
            value={code}
            onChangeText={this.inputText}
          />
          <Text style={styles.hint}>请输入下方图片中的字母以获取手机验证码：</Text>
          <View style={styles.imageRow}>
            <Image source={{ uri: image }} style={styles.image} resizeMode="stretch" aria-label="图形验证码" />
            <Tap style={styles.refresh} onPress={this.refreshImgCode}>
              <Text style={styles.link}>看不清?换一张</Text>
            </Tap>
          </View>
          <View style={styles.buttons}>
            <Tap style={styles.button} onPress={cancle}>
              <Text style={styles.cancel}>取消</Text>
            </Tap>
            <Tap style={[styles.button, styles.second]} onPress={this.findForgotPasswordSendSms}>
              <Text style={styles.sure}>确定</Text>
            </Tap>
          </View>
          {this.loadingView()}
        </View>
      </Layer>
    )
  }
}

/** For the SMS code of a sign-in or registration. */
export const LoginGraphicCodeDialog = withErrorBoundary((props: CodeProps) => (
  <CodeDialog {...props} url="SendSms" bottom={getW(330)} />
))

/** For the SMS code of a forgotten password. */
export const GraphicCodeDialog = withErrorBoundary((props: CodeProps) => (
  <CodeDialog {...props} url="FindForgotPasswordSendSms" bottom={getW(270)} />
))

const hairline = getSmallDP(0.5)
const styles = StyleSheet.create({
  card: {
    width: getW(300),
    height: getW(300),
    marginLeft: getW(35),
    borderRadius: getW(10),
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  title: { marginTop: getW(18), textAlign: 'center', fontSize: getF(17), fontWeight: 'bold', color: colors.text },
  field: {
    height: getW(40),
    marginTop: getW(16),
    marginHorizontal: getW(20),
    paddingHorizontal: getW(10),
    paddingVertical: 0,
    borderRadius: getW(5),
    backgroundColor: colors.background,
    fontSize: getF(14),
    color: colors.text,
  },
  hint: { margin: getW(12), marginHorizontal: getW(20), fontSize: getF(12), color: colors.soft },
  imageRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: getW(20),
  },
  image: { width: getW(133), height: getW(60) },
  refresh: { height: getW(60), justifyContent: 'center' },
  link: { fontSize: getF(13), color: colors.main },
  buttons: {
    flexDirection: 'row',
    height: getW(50),
    marginTop: 'auto',
    borderTopWidth: hairline,
    borderTopColor: colors.line,
  },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  second: { borderLeftWidth: hairline, borderLeftColor: colors.line },
  cancel: { fontSize: getF(16), color: colors.faint },
  sure: { fontSize: getF(16), color: colors.main },
})
