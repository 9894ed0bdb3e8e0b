import { Linking } from 'react-native'
import { WebPage } from '../../../device/WebPage'
import { GlobalCache } from '../../core/globalCache'
import { settings } from '../../core/settings'
import { parseJson } from '../../core/text/json'
import { BasePage } from '../page/BasePage'

/** Where the login may go: the hosts that the app itself was set up with. */
const isOwnHost = (address: string) => {
  const host = hostOf(address)
  return !!host && [GlobalCache.baseUrl, GlobalCache.baseUrlH5, GlobalCache.img_host].some(own => hostOf(own) === host)
}

/** The download button of a shown document belongs to the preview service, which has a host of its own. */
const mayAsk = (page: string) =>
  isOwnHost(page) || (!!hostOf(page) && hostOf(page) === hostOf(settings.documentPreview))

const hostOf = (address: string) => /^https?:\/\/([^/?#\\@]+)(?:[/?#]|$)/i.exec(address)?.[1].toLowerCase()

/** Shows a web page inside the app. A page of our own may ask for a file, which then opens outside the app. */
export default class WebViewPage extends BasePage<'WebViewPage'> {
  override renderHeader() {
    return this.bar(this.params.title || '查看预览', { white: true })
  }

  private download = async (text: string, from: string) => {
    const message = parseJson<{ type?: unknown; fileUrl?: unknown }>(text)
    if (message?.type !== 'clickFileDownLoad') return
    const file = String(message.fileUrl)
    if (!mayAsk(from) || !hostOf(file)) return
    const address = isOwnHost(file) ? `${file}?token=${GlobalCache.header.Authorization ?? ''}&os=ios` : file
    try {
      if (await Linking.canOpenURL(address)) await Linking.openURL(address)
      else this.showToast(`无法打开地址：${file}`)
    } catch {
      this.showToast(`打开文件出错：${file}`)
    }
  }

  override renderContent() {
    return (
      <WebPage
        uri={this.params.uri ?? ''}
        withFiles
        onStart={() => this.showLoading()}
        onEnd={() => this.hideLoading()}
        onMessage={(text, from) => void this.download(text, from)}
      />
    )
  }
}
