import { Dimensions, PixelRatio, StatusBar } from 'react-native'
import { hostModule } from '../../device/system/host'
import { watchStatusBar } from '../../device/system/statusBar'
import { log } from './errors/log'
import { isIos } from './host/platform'

/**
 * Sizes of the 375 x 667 design, scaled to this phone:
 * `{ width: screenMetrics.getW(300), fontSize: screenMetrics.getF(15) }`.
 */

const designWidth = 375
const designHeight = 667

const now = { swidth: 0, sheight: 0, lheight: 0, scale: 1, fontScale: 1, viewHeight: 0 }

function measure() {
  const window = Dimensions.get('window')
  now.swidth = Math.min(window.width, window.height)
  now.sheight = Math.max(window.width, window.height)
  now.lheight = Dimensions.get('screen').height
  now.scale = PixelRatio.get()
  now.fontScale = PixelRatio.getFontScale()
  // Until the host has replied, the window's height is the best guess.
  now.viewHeight = now.sheight
  if (isIos()) return
  const asked: Promise<number> | undefined = hostModule('SystemUtilModule')?.getWinHeight?.()
  asked?.then?.(
    height => {
      if (height > 0) now.viewHeight = height
    },
    () => log('getWinHeight', '没有结果'),
  )
}

/**
 * An iPhone with a notch or an island, whose lowest strip belongs to the system. Only these are more than twice as high as
 * wide, also with the zoomed display.
 */
const isIPhoneX = () => isIos() && now.sheight > now.swidth * 2

/** The height that iOS reports a moment after the start. Until then it is guessed from the phone's shape. */
let reportedStatusBar: number | undefined

const currentStatusBar = () =>
  isIos() ? (reportedStatusBar ?? (isIPhoneX() ? 44 : 20)) : (StatusBar.currentHeight ?? 0)

function logSizes() {
  log('sizes', { window: Dimensions.get('window'), screen: Dimensions.get('screen'), pixelRatio: now.scale })
  log('本机状态栏高度', currentStatusBar())
}

measure()
const statusBarHeight = currentStatusBar()
logSizes()
Dimensions.addEventListener('change', measure)
if (isIos())
  watchStatusBar(height => {
    reportedStatusBar = height
    logSizes()
  })

const getW = (n: number) => (n * now.swidth) / designWidth

export const screenMetrics = {
  get swidth() {
    return now.swidth
  },
  get sheight() {
    return now.sheight
  },
  get lheight() {
    return now.lheight
  },
  get uheight() {
    return now.viewHeight
  },
  statusBarHeight,
  getW,
  /** Scaled by the width too, so that shapes keep their proportions. */
  getH: getW,
  /** Font sizes: the system enlarges them again by its font scale. */
  getF: (n: number) => n / now.fontScale,
  getSmallDP: (n: number) => (n * now.scale < 1 ? 1 / now.scale : n),
  isIPhoneX,
  addIpxBottomHeight: () => (isIPhoneX() ? getW(23) : 0),
  getStatusBarHeight: currentStatusBar,

  // Kept for callers outside this repository; nothing here uses these. Use `getW` and `getF`.
  getHeight: (n: number) => (now.viewHeight / designHeight) * n,
  getRealViewHeight: () => now.viewHeight,
  getLineHeight: (n: number) => Math.ceil(getW(n) / now.fontScale),
  toPixel: (n: number) => (n / now.swidth) * designWidth * now.scale,
  getBorderWidth: (n: number) => Math.max(n, 1) / now.scale,
  getResolution: () => now.swidth * now.scale,
  getiXHomeHeight: () => (isIPhoneX() ? getW(34) : 0),
  getImgSizeInText: getW,
  getVerticalMargin: (n: number) => getW(!isIos() && n > 3 ? n - 3 : n),
  getVerticalMargin2: (n: number) => getW(isIos() ? n : n - 3),
  getT: (n: number) => n - 18,
  getIpXPetExHeight: () => 23,
  getPetModelHeight: () => (isIPhoneX() ? 23 : 0),
  isFullScreen: () => now.sheight / now.swidth >= 2,
  isIPhone5: () => isIos() && now.swidth === 320 && now.sheight === 568,
  /** "#4692F6" and 0.5 give "#4692F680"; what is no such pair comes back as it is. */
  tranColor(color: string, alpha: number): string {
    if (typeof color !== 'string' || typeof alpha !== 'number' || !(alpha >= 0 && alpha <= 1) || color.length > 7)
      return color
    const byte = Math.round(255 * alpha)
      .toString(16)
      .padStart(2, '0')
    return (color.padEnd(7, color.slice(-1)) + byte).toUpperCase()
  },
}
