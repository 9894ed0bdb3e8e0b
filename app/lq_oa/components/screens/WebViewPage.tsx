import { isWebPage, WebPage } from '../../../device/web/WebPage'
import { openRequestedFile } from '../../core/host/pageDownload'
import { BasePage } from '../page/BasePage'

/** Shows a web page inside the app. A page of our own may ask for a file, which then opens outside the app. */
export default class WebViewPage extends BasePage<'WebViewPage'> {
  override renderHeader() {
    return this.bar(this.params.title || '查看预览', { white: true })
  }

  override componentDidMount() {
    super.componentDidMount()
    this.refuse()
  }

  override paramsChanged() {
    this.refuse()
  }

  private refuse() {
    const { uri } = this.params
    if (isWebPage(uri)) return
    this.hideLoading()
    if (uri) this.showToast(`无法打开地址：${uri}`)
  }

  override renderContent() {
    const { uri } = this.params
    if (!isWebPage(uri)) return null
    return (
      <WebPage
        uri={uri}
        withFiles
        onStart={() => this.showLoading()}
        onEnd={() => this.hideLoading()}
        onMessage={openRequestedFile}
      />
    )
  }
}
