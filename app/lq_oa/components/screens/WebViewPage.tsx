import { WebPage } from '../../../device/WebPage'
import { openRequestedFile } from '../../core/host/pageDownload'
import { BasePage } from '../page/BasePage'

/** Shows a web page inside the app. A page of our own may ask for a file, which then opens outside the app. */
export default class WebViewPage extends BasePage<'WebViewPage'> {
  override renderHeader() {
    return this.bar(this.params.title || '查看预览', { white: true })
  }

  override paramsChanged() {
    if (!this.params.uri) this.hideLoading()
  }

  override renderContent() {
    const { uri } = this.params
    // A web view without an address starts loading and never ends.
    if (!uri) return null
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
