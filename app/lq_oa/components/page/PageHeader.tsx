import { PureComponent, type ReactNode } from 'react'
import {
  Image,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getH, getF, statusBarHeight } = screenMetrics

export interface PageHeaderProps {
  title?: string | null
  onBack?(): void
  isNotNeedBackIcon?: boolean
  renderRight?(textColor?: string): ReactNode
  textColor?: string
  /** The bar's colour goes here. */
  viewStyle?: StyleProp<ViewStyle>
  titleViewStyle?: StyleProp<ViewStyle>
  rightStyle?: StyleProp<ViewStyle>
  /** Tints the white arrow where the bar is white. */
  backStyle?: StyleProp<ImageStyle>
  onGetThis?(bar: ViewInstance | null): void
}

/** The title bar of a screen, below the status bar. Most screens get it from `BasePage.bar`. */
export class PageHeader extends PureComponent<PageHeaderProps, { title: string }> {
  static getDerivedStateFromProps = ({ title }: PageHeaderProps, state: { title: string }) => ({
    title: title ?? state.title,
  })
  override state = { title: '' }
  protected arrow() {
    return images.ic_white_back()
  }

  /** Shows only while the owner gives no title. */
  setTitle(title: string) {
    this.setState({ title })
  }

  override render() {
    const {
      onBack,
      isNotNeedBackIcon,
      renderRight,
      textColor,
      viewStyle,
      titleViewStyle,
      rightStyle,
      backStyle,
      onGetThis,
    } = this.props
    const { title } = this.state
    return (
      <View ref={onGetThis} style={[styles.bar, viewStyle]}>
        <View style={styles.left}>
          {!isNotNeedBackIcon && (
            <Tap label="返回" style={styles.back} onPress={() => onBack?.()}>
              <Image source={this.arrow()} style={[styles.arrow, backStyle]} resizeMode="stretch" />
            </Tap>
          )}
        </View>
        <View style={[styles.middle, titleViewStyle]}>
          {!!title && (
            <Text role="heading" numberOfLines={1} style={[styles.title, !!textColor && { color: textColor }]}>
              {title}
            </Text>
          )}
        </View>
        <View style={[styles.right, rightStyle]}>
          <View style={styles.rightContent}>{renderRight?.(textColor)}</View>
        </View>
      </View>
    )
  }
}

/** The same bar with the arrow for white bars. */
export class ApprovalHeader extends PageHeader {
  protected override arrow() {
    return images.ap_navigation_leftArrows()
  }
}

const styles = StyleSheet.create({
  bar: {
    height: getH(45) + statusBarHeight,
    paddingTop: statusBarHeight,
    backgroundColor: colors.main,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  left: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  back: { width: getW(70), height: getW(45), paddingLeft: getW(20), justifyContent: 'center' },
  arrow: { width: getW(8), height: getW(13) },
  middle: { flex: 2.5, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: getF(18), fontWeight: 'bold', color: colors.white, marginBottom: 2 },
  right: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  // A long word may reach into the title's room. Without that a phone would break it into two lines, unlike a browser.
  rightContent: { flexDirection: 'row', alignItems: 'center', marginLeft: getW(-60) },
})
