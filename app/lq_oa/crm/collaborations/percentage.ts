import { decimal } from '../../core/text/formats'
import type { Typing } from '../../core/text/typing'
import { Toast } from '../../core/toast'

/** What may be typed as a share: a number up to 100, of at most four characters. */
export const percentageAction: Typing = typed => {
  const text = decimal(typed)
  if (Number(text) > 100) return void Toast.showJs('请输入数值100以内')
  return text.length > 4 ? undefined : text
}
