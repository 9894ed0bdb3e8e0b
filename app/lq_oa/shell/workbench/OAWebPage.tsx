import { copyText } from '../../../device/system/clipboard'
import { uncaught } from '../../core/errors/uncaught'
import { GlobalCache } from '../../core/globalCache'
import { wxShareFriend } from '../../core/host/hostActions'
import { images } from '../../core/images'
import { WebAddressPage } from './WebAddressPage'

export default class OAWebPage extends WebAddressPage {
  title = 'OA网页地址'
  picture = images.oawebbg()
  isLight = false
  address = GlobalCache.baseUrlH5
  button = '复制网址并分享'

  press() {
    copyText(this.address).catch(uncaught)
    wxShareFriend(this.title, '邀请你使用岚雀智能产业协同平台', this.address)
  }
}
