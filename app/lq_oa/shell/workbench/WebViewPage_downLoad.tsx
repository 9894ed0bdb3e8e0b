import { StyleSheet, View } from 'react-native'
import { loadPdf } from '../../../device/files/documents'
import { untilForeground } from '../../../device/system/foreground'
import { WebPage } from '../../../device/web/WebPage'
import { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import { log } from '../../core/errors/log'

/** Downloads a PDF and opens it in the phone's viewer. If that fails, it shows the address. */
export default class WebViewPage_downLoad extends BasePage<'WebViewPage_downLoad', { address: string }> {
  override state = { address: '' }

  override componentDidMount() {
    super.componentDidMount()
    const { uri = '' } = this.params
    if (/^https?:\/\//i.test(uri)) void this.download(uri)
    else this.showToast('文件不存在')
  }

  private async download(address: string) {
    this.showLoading()
    const isOpen = await this.openOutside(address).catch(error => log('loadPdf', error))
    this.hideLoading()
    if (!isOpen && this.isAlive) this.setState({ address })
  }

  private async openOutside(address: string) {
    const file = await loadPdf(address, 'OA系统操作手册.pdf')
    this.hideLoading()
    // From the background Android opens no viewer, and the page would stay blank.
    await untilForeground()
    // If the user has gone back meanwhile, the viewer must not interrupt them.
    if (file.status !== 200 || !this.isAlive) return false
    await file.open()
    return true
  }

  override renderHeader() {
    return this.bar(this.params.title || '查看预览', { white: true })
  }

  override renderContent() {
    return <View style={styles.page}>{!!this.state.address && <WebPage uri={this.state.address} />}</View>
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } })
