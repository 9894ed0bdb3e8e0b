import { Linking } from 'react-native'
import { type PickedFile, photosFromLibrary } from '../../../device/media/photos'
import { hostModule } from '../../../device/system/host'
import { ignoreTaps } from '../../../device/system/taps'
import { urls } from '../api/urls'
import { Constants } from '../constants'
import { crashReport } from '../errors/crashReport'
import { log } from '../errors/log'
import { uncaught } from '../errors/uncaught'
import { GlobalCache } from '../globalCache'
import { parseJson } from '../text/json'
import { Toast } from '../toast'
import type { PickedUser } from '../types'
import { permissionChecker } from './permissions'
import { isIos } from './platform'
import { wheelRef } from './wheel'

/** Calls to the native host and the phone's system. If the host lacks an operation, the call has no effect. */

type Run = (...args: unknown[]) => void

/** The same operation on both systems. */
const pass =
  (operation: string): Run =>
  (...args) =>
    hostModule(isIos() ? 'jsToNative' : 'SystemUtilModule')?.[operation]?.(...args)

/** An operation without arguments. Used as `onPress` it gets the event, which must not be passed to a native module. */
const bare = (operation: string) => () => pass(operation)()

const onAndroid = (operation: string, ...args: unknown[]) => hostModule('SystemUtilModule')?.[operation]?.(...args)
const goToPage = (name: string, more: object = {}) => hostModule('jsToNative')?.goToPage?.({ name, ...more })

export const closeRn = bare('killApp')
export const wxShareFriend = pass('shareWxFriend') as (title: string, description: string, link: string) => void
export const wxShareTimeLine = pass('shareWxTimeLine') as (title: string, description: string, link: string) => void
/**
 * Kept for callers outside this repository; nothing here uses it. Use `takeTenant`, which also switches the app's own
 * state.
 */
export const changeTenant = pass('changeTenant') as (token: string, tenantId: string, userId: string) => void
export const openMiniProgram = pass('openMiniProgram') as (id: string, path: string, type: unknown) => void
export const isWxInstall = pass('isInstallWx') as (callback: (isInstalled: boolean) => void) => void
export const systerSetPage = bare('directSystemSetting')

/** Kept for callers outside this repository: payments here run on the web page `H5Pay`. */
export const wxPay = (order: object) => pass('wxPay')(isIos() ? order : JSON.stringify(order))

/** Opens a native function page by its permission code. */
export const workOperation = (code: string, type?: number) =>
  isIos() ? goToPage('workOperation', { title: code, type }) : onAndroid('workOperation', code, type ?? 0)

/** Hands the permission tree to the host. */
export const workPermission = (json: string) =>
  isIos() ? goToPage('permission', { permissionJson: json }) : onAndroid('permissionData', json)

/** How a screen that the host opened leaves the app on iOS. */
export const goIosBack = (pageName: string) => isIos() && goToPage('goIosBack', { pageName })

export const showOrhideNativeLoadingView = (isShown: boolean) =>
  !isIos() && onAndroid(isShown ? 'showLoadingView' : 'hideLoadingView')

/** Closes the host's own workbench page on iOS, for screens that may have been opened from there. */
export const closeWorkPage = () => isIos() && goToPage('closeActivity', { pageName: 'work' })

/** The number on the app's icon. */
export const jpushBadge = (count: number) => isIos() && goToPage('jpushBadgeNumber', { badgeNum: count })

/** Whether notifications are on; on iOS the response comes as the event `pushOperationStatus`. */
export const getNotifiPer = (pageName: string, callback: (isOn: boolean) => void) =>
  isIos() ? goToPage(pageName, { pageParam: {} }) : onAndroid('notification', callback)

export const openNotiSetting = (pageName: string) => (isIos() ? goToPage(pageName, { pageParam: {} }) : systerSetPage())

/** Kind 1 location, 2 camera, 3 photos and storage; iOS doesn't reply. */
export const checkPermission = (kind: 1 | 2 | 3, callback: (isGranted: boolean) => void) =>
  !isIos() && onAndroid('getPermissionState', kind, callback)

const askText = (operation: string) => (callback: (text: string) => void) =>
  hostModule(isIos() ? 'NativeToJs' : 'SystemUtilModule')?.[operation]?.(callback)

export const getAppName = askText('getAppName')
export const getVersionName = askText('getVersionName')

/** How long a picker of the host can take to cover the screen. */
export const pickerDelay = 700

// The people picker replies under the name that the asking screen gives.

/** The host itself replies under `reply`, with the JSON text of the people. */
export const selectUserAciton = (reply: string) =>
  isIos() ? goToPage(reply, { pageName: reply }) : onAndroid('selectUser', reply)

export const selectUserWithPermissionType = (reply: string, permissionType: number) =>
  isIos() ? goToPage(reply, { pageName: reply, permissionType }) : onAndroid('selectUser', reply)

/** The app's root passes the response on under `reply`, as a list of people. */
export const selectUserAciton2 = (reply: string) => pass('selectUser2')('chooseUserList', reply)

/** Calls back with the joined names, the ids and the people; with three empty lists if nobody was picked. */
export const selectUserForCallback = (
  callback: (names: string | [], ids: string[], people: PickedUser[]) => void,
  isSingle = false,
) =>
  hostModule(isIos() ? 'NativeToJs' : 'SystemUtilModule')?.selectUserCallback?.((text: string) => {
    const people = parseJson<PickedUser[]>(text)
    if (!text) return callback([], [], [])
    if (!Array.isArray(people)) return
    if (isSingle && people.length > 1) Toast.showJs('当前选项只能选择一人')
    const taken = isSingle ? people.slice(0, 1) : people
    callback(
      taken.map(({ name }) => name).join(','),
      taken.map(({ id }) => id),
      taken,
    )
  })

/** Photos to upload: Android has the host's own picker, which can reply 0 and leave it to the system's library. */
export function imageLibraryAction(callback: (files: PickedFile[]) => void, max = 9) {
  ignoreTaps(pickerDelay)
  const fromSystem = () =>
    void photosFromLibrary(max)
      .then(
        files => files.length && callback(files),
        error => {
          log('photosFromLibrary', error)
          Toast.showJs('文件选取异常')
        },
      )
      .catch(uncaught)
  const hostPicker = isIos() ? undefined : hostModule('SystemUtilModule')?.imageSelector
  if (!hostPicker) return fromSystem()
  hostPicker(max, (answer: string | number) => {
    if (String(answer) === '0') return fromSystem()
    const paths = parseJson<string[]>(answer)
    if (Array.isArray(paths))
      callback(
        paths.map(path => ({
          // These characters are allowed in a file name, but must be encoded in an address.
          uri: path.includes('file://')
            ? path.replace(/[#?]/g, encodeURIComponent)
            : `file://${path.replace(/[%#?]/g, encodeURIComponent)}`,
          fileName: path.slice(path.lastIndexOf('/') + 1),
        })),
      )
  })
}

/**
 * Starts the host's location service; false or 0 means that it failed. Kept for callers outside this repository; nothing
 * here uses it. Use `watchLocation`.
 */
export function startLocalAction(callback: (started: unknown) => void) {
  if (isIos()) return hostModule('jsToNative')?.locationPermissions?.(callback)
  permissionChecker.checkFineLocationPermissions(isFine => {
    if (!isFine) return callback(false)
    permissionChecker.checkCoarseLocationPermissions(isCoarse => {
      if (!isCoarse) return callback(false)
      Constants.MapModule?.startLocalService?.(callback)
    })
  })
}

/** Opens the wheel with these rows. `onConfirm` gets a list with the chosen row alone, and its position. */
export function selectDataAction(
  rows: string[],
  /** The chosen text, or its position if the same text can occur twice. */
  chosen: (string | number)[],
  onConfirm: (pick: string[], position: number) => void,
  onCancel: () => void = () => {},
  title = '',
) {
  if (!Array.isArray(rows) || !Array.isArray(chosen)) {
    Toast.showJs('选择器数据异常,请检查')
    return onCancel()
  }
  const [now] = chosen
  try {
    wheelRef.current?.open({
      rows,
      chosen: Math.max(0, typeof now === 'number' ? now : rows.indexOf(now)),
      title,
      onCancel,
      onDone(position) {
        const isPick = rows[position] !== '' && rows[position] !== '请选择'
        onConfirm([rows[isPick ? position : 0]], isPick ? position : 0)
      },
    })
  } catch (error) {
    Toast.showJs('选择器发生异常')
    crashReport.report(error)
  }
}

/** Opens one of the agreements in the system's browser: 1 the registration's, else the privacy policy. */
export const readWebview = (which: number) =>
  void Linking.openURL(GlobalCache.baseUrlH5 + (which === 1 ? urls.agreement : urls.privacy_agreement)).catch(uncaught)

export const takePhone = (number: string) =>
  void Linking.openURL(`tel:${number}`).catch(() => Toast.showJs('拨打电话异常'))

/** The speech control of the AI's voice input; no host recognises speech, so it has no effect. */
export const bdars = (_state: string, _callback?: (text: string) => void, _flag?: unknown) => {}

let lastPress = 0

/** A second press of the back button within three seconds closes the app; true when the press is dealt with. */
export function exitOnSecondPress(): true {
  if (Date.now() - lastPress < 3000) closeRn()
  else {
    Toast.showJs('再按一次退出应用')
    lastPress = Date.now()
  }
  return true
}

/** Kept for callers outside this repository; nothing here uses it. Use `exitOnSecondPress`. */
export const handleBackButton = (routeName: string, done: (isHandled: boolean) => void) =>
  done(['LoginPage', 'TabBar', 'TabBarPersonal'].includes(routeName) && exitOnSecondPress())
