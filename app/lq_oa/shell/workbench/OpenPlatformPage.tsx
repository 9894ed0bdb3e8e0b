import { copyText } from '../../../device/clipboard'
import { uncaught } from '../../core/errors/uncaught'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { WebAddressPage } from './WebAddressPage'

export default class OpenPlatformPage extends WebAddressPage {
  title = '开放平台'
  picture = images.work_banner_bg()
  isLight = true
  address = `${GlobalCache.baseUrlH5}open.html#/`
  button = '复制网址'

  press() {
    copyText(this.address).then(() => this.showToast('复制成功'), uncaught)
  }
}
