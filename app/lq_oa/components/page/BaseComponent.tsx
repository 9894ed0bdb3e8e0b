import { PureComponent, type ReactNode } from 'react'
import { type StyleProp, Text, type TextStyle, View } from 'react-native'
import { navigate } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { Toast } from '../../core/toast'
import { LoadingView } from './LoadingView'

const priceColor = '#F30600'

/**
 * A `PureComponent` with a toast, prices and a loading overlay. Kept for callers outside this repository; only the
 * preview of blocks uses it. Write a function component, or extend `BasePage` for what needs its frame.
 */
export class BaseComponent<P = object, S = object> extends PureComponent<P, S> {
  private isLoading = false

  navigator = navigate
  getNavigator = () => navigate

  showToast(text: unknown) {
    Toast.showJs(text)
  }

  /** "¥12" or "¥12.50", the whole part in a size of its own. A text that is no number is shown unchanged. */
  priceConvert(value: number | string | null = 0, fontSize?: number, bold = false, style: StyleProp<TextStyle> = {}) {
    const [whole, fraction] = Number.isNaN(Number(value)) ? [value, ''] : Number(value).toFixed(2).split('.')
    return (
      <Text style={{ color: priceColor, fontWeight: bold ? 'bold' : 'normal' }}>
        ¥<Text style={[!!fontSize && { fontSize: screenMetrics.getF(fontSize) }, style]}>{whole}</Text>
        {Number(fraction) > 0 && `.${fraction}`}
      </Text>
    )
  }

  /** The overlay over this part alone, for its `render`; it shows between `showLoading` and `hideLoading`. */
  loading(_isDialog = false, isMask = false): ReactNode {
    return this.isLoading && <LoadingView loadingStyle={isMask && { backgroundColor: 'rgba(0,0,0,0.2)' }} />
  }
  showLoading() {
    this.isLoading = true
    this.forceUpdate()
  }
  hideLoading() {
    this.isLoading = false
    this.forceUpdate()
  }
  showLocalLoading() {
    this.showLoading()
  }
  dismissLoading() {
    this.hideLoading()
  }

  override render(): ReactNode {
    return <View />
  }
}
