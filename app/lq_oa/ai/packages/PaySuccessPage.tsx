import { Image, StyleSheet, Text, View } from 'react-native'
import { GradientButton } from '../../components/GradientButton'
import { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { darkBar } from './darkBar'

const { getW, getF } = screenMetrics

/** Says whether the order was paid. */
export default class PaySuccessPage extends BasePage<'PaySuccessPage'> {
  /** However the user leaves, also by the back key: who has paid must not be offered to pay again. */
  override componentWillUnmount() {
    super.componentWillUnmount()
    emit('refresh_pay_status', {})
  }

  override renderHeader() {
    return this.bar('支付结果', { viewStyle: darkBar })
  }

  override renderContent() {
    const { isSuccess } = this.params
    return (
      <View style={styles.page}>
        <Image source={isSuccess ? images.ap_progress_agree() : images.pusherr()} style={styles.icon} />
        <Text style={styles.result}>{isSuccess ? '支付成功' : '取消支付/支付失败'}</Text>
        <GradientButton title="我知道了" type="buyNow" corner style={styles.button} onPress={() => this.leave()} />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: getW(80), backgroundColor: colors.white },
  icon: { width: getW(60), height: getW(60) },
  result: { marginTop: getW(18), fontSize: getF(18), fontWeight: 'bold', color: colors.title },
  button: { width: getW(200), height: getW(44), marginTop: getW(50) },
})
