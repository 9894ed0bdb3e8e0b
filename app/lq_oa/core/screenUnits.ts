import { Dimensions, PixelRatio, StatusBar } from 'react-native'
import { isIos } from './host/platform'

/**
 * Sizes of a 750 x 1404 design, measured when the app loads. Kept for callers outside this repository, as are the
 * methods of `BasePage` that use it. Use `screenMetrics`.
 */
const { width, height } = Dimensions.get('window')
const isIphoneX = isIos() && width === 375 && height === 812
const isIphoneXR = isIos() && width === 414 && height === 896
const isNotched = isIphoneX || isIphoneXR
const getStatusBarHeight = () => (isIos() ? (isNotched ? 44 : 20) : (StatusBar.currentHeight ?? 0))

export const screenUnits = {
  width,
  height,
  unitWidth: width / 750,
  unitHeight: height / 1404,
  isIphoneX,
  isIphoneXR,
  statusBarHeight: getStatusBarHeight(),
  getStatusBarHeight,
  safeAreaViewHeight: isNotched ? 34 : 0,
  getHomeBarHeight: isNotched ? 22 : 0,
  titleHeight: (100 * width) / 750 + getStatusBarHeight(),
  fontscale: PixelRatio.getFontScale(),
}
