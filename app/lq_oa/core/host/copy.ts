import { copyText } from '../../../device/system/clipboard'
import { log } from '../errors/log'
import { Toast } from '../toast'

/** Puts a text on the clipboard and says so, or that it failed. `then` runs after a success. */
export function copy(text: string, then?: () => void) {
  copyText(text).then(
    () => {
      Toast.showJs('复制成功')
      then?.()
    },
    error => {
      log('copy===>', error)
      Toast.showJs('复制失败')
    },
  )
}
