import { NavigationRouteContext } from '@react-navigation/native'
import { Component, type ContextType, Fragment, type ReactNode } from 'react'
import {
  type EmitterSubscription,
  Image,
  Keyboard,
  type KeyboardEvent,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native'
import { onBackButton } from '../../../device/system/backButton'
import { onForeground } from '../../../device/system/foreground'
import { stopWaiting } from '../../../device/system/taps'
import type { Confirmation, Saver } from '../../core/api/save'
import { colors } from '../../core/colors'
import { type AppEvent, listen, type PayloadOf, type Subscription } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { closeWheel } from '../../core/host/wheel'
import { images } from '../../core/images'
import {
  closeScreens,
  guardInput,
  isOnTop,
  navigate,
  placeInStack,
  placesWithInput,
} from '../../core/navigation/navigation'
import type { RouteName, RouteParams } from '../../core/navigation/routes'
import { screenMetrics } from '../../core/screenMetrics'
import { screenUnits } from '../../core/screenUnits'
import { storage } from '../../core/session/storage'
import { Toast } from '../../core/toast'
import { ConfirmDialog, SimpleConfirmDialog } from '../dialogs/dialogs'
import { MediaPickerDialog } from '../files/MediaPickerDialog'
import { GradientButton } from '../GradientButton'
import { EmptyView } from './EmptyView'
import { HeaderButton, type HeaderButtonProps } from './HeaderButton'
import { LoadingView } from './LoadingView'
import { PageHeader, type PageHeaderProps } from './PageHeader'

const { getW, getF } = screenMetrics

type Style = StyleProp<ViewStyle>
type Params<R> = R extends keyof RouteParams ? Partial<RouteParams[R]> : Record<string, never>

interface BarOptions extends PageHeaderProps {
  white?: boolean
  /** A text or image button at the right; `right` takes anything else. */
  button?: HeaderButtonProps | false | null
  right?: ReactNode
}

export interface ScreenProps {
  route?: { key: string; name: string; params?: object }
}

/**
 * The frame of a screen: title bar, body, and over the body the loading, network-error and empty views and the layers
 * that the screen opens. A screen gives `renderHeader`, `renderContent` and `reload`:
 *
 *     class AboutPage extends BasePage<'AboutPage'> {
 *       override renderHeader() { return this.bar('关于') }
 *       override renderContent() { return <Text>{this.params.name}</Text> }
 *     }
 *
 * Listeners, timers and layers that start through the frame end with the screen.
 */
export abstract class BasePage<R extends RouteName = never, S = object, P = object>
  extends Component<P & ScreenProps, S>
  implements Saver
{
  static override contextType = NavigationRouteContext
  declare context: ContextType<typeof NavigationRouteContext>

  isAlive = false
  readonly requests = new Map<string, object>()
  private frame = {
    isLoading: false,
    pending: 0,
    /** The key of the overlay: a new one mounts anew, because it keeps the style that it was mounted with. */
    overlay: 0,
    loadingStyle: undefined as Style,
    isEmpty: false,
    emptyStyle: undefined as Style,
    hasNoNetwork: false,
  }
  private opened: { id: number; render(close: () => void): ReactNode; close(): void }[] = []
  private layerCount = 0
  private closeConfirmation?: () => void
  private subscriptions: (Subscription | EmitterSubscription)[] = []
  private timers = new Set<ReturnType<typeof setTimeout>>()
  private hasLeft = false
  /** The frame has changed before the mount, and must be rendered again after it. */
  private isStale = false

  get isSaving() {
    return this.requests.has('save')
  }

  /** What the screen was opened with. */
  get params(): Params<R> {
    return (this.props.route?.params ?? {}) as Params<R>
  }

  // What a screen supplies.

  renderHeader(): ReactNode {
    return null
  }
  renderContent(): ReactNode {
    return null
  }
  /** Loads again, after a press on "点我重试". */
  reload() {}
  /** Another screen returned to this one with other params. */
  paramsChanged?(params: Params<R>): void
  /** The screen holds input that isn't sent yet: a push notice then leaves the screen open. */
  holdsInput?(): boolean
  /** Android's back key, while this screen is on top and no layer takes it. True keeps the screen open. */
  onBackKey?(): boolean

  // Lifecycle. A screen that overrides one of these calls it first.

  override componentDidMount() {
    this.isAlive = true
    // The page's children mount first, and a list has sent its first request by now.
    if (this.isStale) this.forceUpdate()
    if (this.holdsInput) this.subscriptions.push(guardInput(() => (this.holdsInput?.() ? this.key : undefined)))
    if (this.onBackKey) this.subscriptions.push({ remove: onBackButton(() => this.isOnTop() && !!this.onBackKey?.()) })
    this.subscriptions.push(
      Keyboard.addListener('keyboardWillShow', event => this._keyboardWillShow(event)),
      Keyboard.addListener('keyboardWillHide', () => this._keyboardWillHide()),
    )
  }

  override componentDidUpdate(before: Readonly<P & ScreenProps>) {
    if (!before.route || before.route.params === this.props.route?.params) return
    // A save that is still running belongs to the previous record, and so does an open menu or dialog.
    this.requests.delete('save')
    this.closeLayers()
    this.paramsChanged?.(this.params)
  }

  /** For a page of one record: no response, dialog or wheel of the previous record may reach the next one. */
  protected dropPrevious() {
    this.requests.clear()
    this.closeLayers()
    closeWheel()
  }

  protected closeLayers() {
    if (!this.opened.length) return
    this.opened = []
    this.rerender()
  }

  override componentWillUnmount() {
    this.isAlive = false
    // The overlay unmounts after its page, and would report that the page has loaded.
    if (this.isWaiting()) stopWaiting()
    for (const subscription of this.subscriptions) subscription.remove()
    for (const timer of this.timers) clearTimeout(timer)
    closeWheel()
  }

  /** Listens to an app or host event until the screen closes; `wait` milliseconds pass first. */
  on<E extends AppEvent>(event: E, run: (payload: PayloadOf<E>) => void, wait?: number) {
    this.subscriptions.push(
      listen(event, payload => (wait === undefined ? run(payload) : this.later(wait, () => run(payload)))),
    )
  }

  /** Runs each time the user comes back to the app, perhaps from the phone's settings, until the screen closes. */
  onReturn(run: () => void) {
    this.subscriptions.push({ remove: onForeground(run) })
  }

  /** Runs after `ms` milliseconds unless the screen closes before. The returned function cancels it. */
  later(ms: number, run: () => void): () => void {
    const timer = setTimeout(() => {
      this.timers.delete(timer)
      run()
    }, ms)
    this.timers.add(timer)
    return () => clearTimeout(timer)
  }

  private get key() {
    return this.props.route?.key ?? this.context?.key
  }

  isOnTop = () => isOnTop(this.key)
  isAboveInput = () => placesWithInput().some(place => place < placeInStack(this.key))

  /**
   * Closes this screen, wherever it is in the stack; 2: also the one below it; 'home': all above the first. It closes
   * only once, so a second call closes no other screen. False if this is the first screen or was already unmounted.
   */
  leave = (to: 1 | 2 | 'home' = 1): boolean => {
    const place = this.isAlive ? placeInStack(this.key) : -1
    if (!this.hasLeft && place > 0) closeScreens(place, to === 'home' ? place : to)
    this.hasLeft ||= place > 0
    return this.hasLeft
  }

  /** Opens a layer over the body; the returned function, also passed to `render`, closes it. */
  open(render: (close: () => void) => ReactNode): () => void {
    const layer = {
      id: ++this.layerCount,
      render,
      close: () => {
        this.opened = this.opened.filter(other => other !== layer)
        this.rerender()
      },
    }
    this.opened = [...this.opened, layer]
    this.rerender()
    return layer.close
  }

  /** Asks the user to confirm an action that can't be undone. */
  confirm({ text, cancel, sure, split, modal }: Confirmation, then: () => void) {
    const Dialog = split ? SimpleConfirmDialog : ConfirmDialog
    // A button in the title bar can be pressed again, and there is still one question.
    this.closeConfirmation?.()
    this.closeConfirmation = this.open(close => (
      <Dialog
        text={text}
        cancle={cancel}
        sure={sure}
        modal={modal}
        onBack={close}
        callback={isSure => {
          close()
          if (isSure) then()
        }}
      />
    ))
  }

  /** Asks where a file should come from; see `pickMedia`. */
  chooseSource(withFiles: boolean, then: (source: number) => void) {
    this.open(close => (
      <MediaPickerDialog
        showDialog
        showFileBrower={withFiles}
        callback={source => {
          close()
          then(source)
        }}
      />
    ))
  }

  /** The title bar with a back arrow: blue, or white with dark text. Takes the props of `PageHeader`, too. */
  bar(title: string, { white, button, right, ...more }: BarOptions = {}) {
    return (
      <PageHeader
        title={title}
        onBack={() => this.leave()}
        renderRight={() => (button ? <HeaderButton color={white ? colors.main : colors.white} {...button} /> : right)}
        {...(white && { textColor: colors.title, viewStyle: styles.whiteBar, backStyle: styles.blackArrow })}
        {...more}
      />
    )
  }

  private rerender() {
    if (this.isAlive) this.forceUpdate()
    else this.isStale = true
  }

  private isWaiting() {
    return this.frame.isLoading || this.frame.pending > 0
  }

  private set(change: Partial<typeof this.frame>) {
    const before = { ...this.frame }
    const wasWaiting = this.isWaiting()
    Object.assign(this.frame, change)
    if (wasWaiting && !this.isWaiting()) this.frame.overlay += 1
    const isNew = (Object.keys(change) as (keyof typeof change)[]).some(name => before[name] !== this.frame[name])
    if (isNew) this.rerender()
  }

  // The three views over the body.

  showLoading(style?: Style) {
    this.set({ isLoading: true, loadingStyle: style })
  }
  hideLoading() {
    this.set({ isLoading: false })
  }
  showAndHideLoading(isShown: boolean, style?: Style) {
    this.set({ isLoading: isShown, loadingStyle: style })
  }
  /** Pending requests keep the overlay too; see `ask`. */
  countOverlay(by: 1 | -1, white?: boolean) {
    const style = !this.isWaiting() && { loadingStyle: white ? styles.white : undefined }
    this.set({ pending: this.frame.pending + by, ...style })
  }

  showEmptyView(style?: Style) {
    this.set({ isEmpty: true, emptyStyle: style })
  }
  hideEmptyView() {
    this.set({ isEmpty: false })
  }

  showNetWorkError() {
    this.set({ hasNoNetwork: true })
  }
  hideNetWorkError() {
    this.set({ hasNoNetwork: false })
  }
  isShowNetWorkError() {
    return this.frame.hasNoNetwork
  }

  loadingView(): ReactNode {
    const { overlay, loadingStyle } = this.frame
    return this.isWaiting() ? <LoadingView key={overlay} loadingStyle={loadingStyle} /> : null
  }

  renderEmptyView(kind: 'item_empty' = 'item_empty'): ReactNode {
    const { isEmpty, hasNoNetwork, emptyStyle } = this.frame
    // Below the network error a screen reader would still find this view, though nobody knows whether there is no data.
    return isEmpty && !hasNoNetwork && <EmptyView type={kind} style={[styles.cover, styles.empty, emptyStyle]} />
  }

  networkError(retry?: () => void, isForced?: boolean, style?: Style): ReactNode {
    if (!this.frame.hasNoNetwork && !isForced) return null
    const again = () => {
      this.hideNetWorkError()
      retry?.()
    }
    return (
      <View style={[styles.cover, styles.noNetwork, style]}>
        <Image source={images.ic_net_error()} style={styles.noNetworkImage} />
        <Text style={styles.noNetworkText}>网络或服务器异常，请稍后重试~</Text>
        <GradientButton title="点我重试" type="buyNow" size="middle" corner style={styles.retry} onPress={again} />
      </View>
    )
  }

  /** The opened layers; a screen with a `render` of its own renders them last. */
  layers(): ReactNode {
    return this.opened.map(({ id, render, close }) => <Fragment key={id}>{render(close)}</Fragment>)
  }

  override render(): ReactNode {
    return (
      <View style={styles.screen}>
        {this.renderHeader()}
        <View style={styles.body}>
          {this.renderContent()}
          {this.loadingView()}
          {this.renderEmptyView()}
          {this.networkError(() => this.reload())}
          {this.layers()}
        </View>
      </View>
    )
  }

  showToast(text: unknown) {
    Toast.showJs(text)
  }

  /**
   * iOS reports the height of a keyboard that is about to open. It is stored for panels that take the keyboard's place.
   */
  _keyboardWillShow({ endCoordinates }: KeyboardEvent) {
    closeWheel()
    const height = Math.trunc(endCoordinates.height)
    if (height === GlobalCache.keyboardHeight) return
    GlobalCache.keyboardHeight = height
    storage.save('keyboardHeight', height)
  }
  _keyboardWillHide() {}

  // Kept for callers outside this repository; nothing here uses these. Use `navigate`, `getW` and `getF`.

  navigator = navigate
  getNavigator = () => navigate
  whitePage() {
    return false
  }

  setSize = (n: number) => n * screenUnits.fontscale
  setWidth = (n: number) => n * screenUnits.unitWidth
  setHeight = (n: number) => n * screenUnits.unitHeight
  getScreenWidth = () => screenUnits.width
  getScreenHeight = () => screenUnits.height
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  body: { flex: 1 },
  cover: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 },
  white: { backgroundColor: colors.white },
  whiteBar: { backgroundColor: colors.white },
  blackArrow: { tintColor: colors.black },
  // Above the page's content, below its layers.
  empty: { zIndex: 997 },
  noNetwork: { zIndex: 999, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white },
  noNetworkImage: { width: getW(100), height: getW(100) },
  noNetworkText: { marginTop: 20, fontSize: getF(13), color: colors.soft },
  retry: { marginTop: 40, width: 100, height: 45 },
})
