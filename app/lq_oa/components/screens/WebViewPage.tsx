import { Linking } from 'react-native'
import { WebPage } from '../../../device/WebPage'
import { GlobalCache } from '../../core/globalCache'
import { isOwnHost, isWebAddress, withToken } from '../../core/session/ownHosts'
import { parseJson } from '../../core/text/json'
import { BasePage } from '../page/BasePage'

/** Shows a web page inside the app. A page of our own may ask for a file, which then opens outside the app. */
export default class WebViewPage extends BasePage<'WebViewPage'> {
  override renderHeader() {
    return this.bar(this.params.title || '查看预览', { white: true })
  }

  override paramsChanged() {
    if (!this.params.uri) this.hideLoading()
  }

  private download = async (text: string, from: string) => {
    const message = parseJson<{ type?: unknown; fileUrl?: unknown }>(text)
    if (message?.type !== 'clickFileDownLoad') return
    const file = String(message.fileUrl)
    if (!isOwnHost(from) || !isWebAddress(file)) return
    const address = withToken(file, `?token=${GlobalCache.header.Authorization ?? ''}&os=ios`)
    try {
      if (await Linking.canOpenURL(address)) await Linking.openURL(address)
      else this.showToast(`无法打开地址：${file}`)
    } catch {
      this.showToast(`打开文件出错：${file}`)
    }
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
        onMessage={(text, from) => void this.download(text, from)}
      />
    )
  }
}
