import { GlobalCache } from '../../core/globalCache'
import { copy } from '../../core/host/copy'
import { images } from '../../core/images'
import { WebAddressPage } from './WebAddressPage'

export default class OpenPlatformPage extends WebAddressPage {
  title = '开放平台'
  picture = images.work_banner_bg()
  isLight = true
  address = `${GlobalCache.baseUrlH5}open.html#/`
  button = '复制网址'

  press() {
    copy(this.address)
  }
}
