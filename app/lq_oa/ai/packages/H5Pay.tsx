import { StyleSheet, View } from 'react-native'
import { isWebPage, WebPage } from '../../../device/web/WebPage'
import { BasePage } from '../../components/page/BasePage'
import { settings } from '../../core/settings'

interface H5PayProps {
  url?: string
  showLoading?(isLoading: boolean): void
}

/** Loads the payment page out of sight: all it does is hand the payment to the WeChat app. */
export default class H5Pay extends BasePage<'H5Pay', object, H5PayProps> {
  private url = this.props.url ?? this.params.url

  override render() {
    const { showLoading } = this.props
    return (
      <View aria-label="微信支付">
        <View aria-hidden style={styles.hidden}>
          {isWebPage(this.url) && (
            <WebPage
              uri={this.url}
              headers={{ referer: settings.payment.referer }}
              withFiles
              isOnce
              onStart={() => showLoading?.(true)}
              onEnd={() => showLoading?.(false)}
              onFail={() => this.showToast('网络异常')}
            />
          )}
        </View>
      </View>
    )
  }
}

const styles = StyleSheet.create({ hidden: { width: 0, height: 0, overflow: 'hidden' } })
