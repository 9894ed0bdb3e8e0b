// The native modules of the phone, each a table of constants and functions. A function gets the arguments of the call and
// answers by a promise or through its callbacks. As on a phone, the app gets copies, and never before the call has returned.
import type { Callback, Device, Dialog, NativeModules, Platform } from './device.ts'
import { fileLibraries } from './files.ts'
import { mediaLibraries } from './media.ts'
import { networking } from './network.ts'

type DialogTexts = Omit<Dialog, 'buttons'>
type AndroidButtons = Partial<Record<`button${'Neutral' | 'Negative' | 'Positive'}`, string>>
type SecretOptions = { service?: string; server?: string } | undefined

const clipboard = (phone: Device) => ({
  getString: async () => phone.clipboard,
  setString: (text: string) => {
    phone.clipboard = text
  },
})

/** React Native's own modules. An empty table takes every call and returns nothing. */
export const reactNative = (phone: Device): Record<Platform | 'common', NativeModules> => {
  const { window, insets, platform } = phone
  const { scale, fontScale } = window
  const pixels = {
    width: window.width * scale,
    height: window.height * scale,
    scale,
    fontScale,
    densityDpi: 160 * scale,
  }
  const links = {
    getInitialURL: async () => null,
    canOpenURL: async () => true,
    openURL: async (url: string) => void phone.opened.push(url),
  }
  const animations = {
    // A native animation ends at once.
    startAnimatingNode: (_id: number, _node: number, config: { toValue?: number }, done: Callback) =>
      done({ finished: true, value: config.toValue }),
  }
  const pictures = {
    getSize: async () => (platform === 'ios' ? [100, 100] : { width: 100, height: 100 }),
    getSizeWithHeaders: async () => ({ width: 100, height: 100 }),
    prefetchImage: async () => true,
    queryCache: async () => ({}),
  }
  const ask = (title: string | undefined, message: string | undefined, buttons: Dialog['buttons']) =>
    void phone.dialogs.push({ title, message, buttons })
  const common = {
    AppState: { initialAppState: 'active', getCurrentAppState: (answer: Callback) => answer({ app_state: 'active' }) },
    Appearance: { getColorScheme: () => 'light' },
    Clipboard: clipboard(phone),
    DeviceInfo: {
      Dimensions:
        platform === 'ios'
          ? { window, screen: window }
          : { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels },
    },
    I18nManager: { isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'zh_CN' },
    ImageLoader: pictures,
    NativeAnimatedModule: animations,
    NativeAnimatedTurboModule: animations,
    NativeDOMCxx: {
      isDirect: true,
      ...phone.measures,
      linkRootNode: () => ({}),
    },
    NativeIdleCallbacksCxx: {
      isDirect: true,
      requestIdleCallback: (run: Callback) => phone.later(() => run({ didTimeout: false, timeRemaining: () => 50 })),
      cancelIdleCallback: phone.cancel,
    },
    NativeMicrotasksCxx: { isDirect: true, queueMicrotask: phone.soon },
    NativePerformanceCxx: { isDirect: true, now: () => performance.now() },
    // With this flag the app starts each animation by a call of its own, not by a list of numbers.
    NativeReactNativeFeatureFlagsCxx: { isDirect: true, cxxNativeAnimatedEnabled: () => true },
    ...networking(phone),
    PlatformConstants: {
      isTesting: false,
      reactNativeVersion: { major: 0, minor: 88, patch: 2, prerelease: null },
      ...(platform === 'ios'
        ? {
            osVersion: '17.5',
            systemName: 'iOS',
            interfaceIdiom: 'phone',
            forceTouchAvailable: false,
            isMacCatalyst: false,
          }
        : {
            Version: 34,
            Release: '14',
            Brand: 'phone',
            Manufacturer: 'phone',
            Model: 'phone',
            Serial: 'unknown',
            Fingerprint: 'phone',
            uiMode: 'normal',
          }),
    },
    SourceCode: { scriptURL: phone.file },
    StatusBarManager: { HEIGHT: insets.top, getHeight: (answer: Callback) => answer({ height: insets.top }) },
    ExceptionsManager: {},
    SoundManager: {},
    Vibration: {},
    WebSocketModule: {},
  }
  const ios = {
    AccessibilityManager: new Proxy(
      {},
      {
        get: (_all, name) => (String(name).startsWith('getCurrent') ? (answer: Callback) => answer(false) : undefined),
      },
    ),
    ActionSheetManager: {
      showActionSheetWithOptions: (
        { title, message, options = [] }: DialogTexts & { options?: string[] },
        answer: Callback,
      ) =>
        ask(
          title,
          message,
          options.map((text, index) => ({ text, press: () => answer(index) })),
        ),
      showShareActionSheetWithOptions: (_content: object, _failed: Callback, done: Callback) => done(true, null),
    },
    AlertManager: {
      alertWithArgs: (
        { title, message, buttons = [] }: DialogTexts & { buttons?: Record<number, string>[] },
        answer: Callback,
      ) =>
        ask(
          title,
          message,
          buttons.map(button => ({
            text: Object.values(button)[0],
            press: () => answer(Number(Object.keys(button)[0]), ''),
          })),
        ),
    },
    LinkingManager: links,
    SettingsManager: { settings: {} },
    KeyboardObserver: {},
    PushNotificationManager: {},
  }
  const android = {
    AccessibilityInfo: {
      isReduceMotionEnabled: (answer: Callback) => answer(false),
      isTouchExplorationEnabled: (answer: Callback) => answer(false),
    },
    DeviceEventManager: {
      invokeDefaultBackPressHandler: () =>
        void phone.calls.push({ module: 'DeviceEventManager', name: 'invokeDefaultBackPressHandler', args: [] }),
    },
    DialogManagerAndroid: {
      buttonClicked: 'buttonClicked',
      dismissed: 'dismissed',
      buttonPositive: -1,
      buttonNegative: -2,
      buttonNeutral: -3,
      showAlert: (
        { title, message, buttonNeutral, buttonNegative, buttonPositive }: DialogTexts & AndroidButtons,
        _failed: Callback,
        answer: Callback,
      ) =>
        ask(
          title,
          message,
          (
            [
              [buttonNeutral, -3],
              [buttonNegative, -2],
              [buttonPositive, -1],
            ] as const
          )
            .filter(([text]) => text)
            .map(([text, key]) => ({ text, press: () => answer('buttonClicked', key) })),
        ),
    },
    IntentAndroid: links,
    PermissionsAndroid: {
      checkPermission: async () => true,
      requestPermission: async () => 'granted',
      shouldShowRequestPermissionRationale: async () => false,
      requestMultiplePermissions: async (names: string[]) => Object.fromEntries(names.map(name => [name, 'granted'])),
    },
    ShareModule: { share: async () => ({ action: 'sharedAction' }) },
    ToastAndroid: { SHORT: 0, LONG: 1, TOP: 49, BOTTOM: 81, CENTER: 17 },
  }
  return { common, android, ios }
}

/** React Native and the libraries look for these and do without them: no release has them. */
export const absent = [
  'DevLoadingView',
  'DevMenu',
  'DevSettings',
  'ExpoGo',
  'FrameRateLogger',
  'HeadlessJsTaskSupport',
  'JSCHeapCapture',
  'LogBox',
  'ModalManager',
  'NativeIntersectionObserverCxx',
  'NativeModulesProxy',
  'NativeMutationObserverCxx',
  'NativeUnimoduleProxy',
  'ReactDevToolsRuntimeSettingsModule',
  'ReactDevToolsSettingsManager',
  'RedBox',
  'Timing',
]

/** The native modules of the libraries that the host has to link, by library. */
export const libraries = (phone: Device): Record<string, NativeModules> => {
  const { storage, secrets, window, insets } = phone
  const metrics = { frame: { x: 0, y: 0, width: window.width, height: window.height }, insets }
  const pairs = (keys: string[]) => keys.map(key => [key, storage.get(key) ?? null])
  const drop = async (keys: string[]) => {
    for (const key of keys) storage.delete(key)
  }
  const keep = async (entries: [string, string][]) => {
    for (const [key, value] of entries) storage.set(key, value)
  }
  const secretOf = (options: SecretOptions) => options?.service ?? options?.server ?? ''
  return {
    '@react-native-async-storage/async-storage': {
      RNAsyncStorage: {
        getValues: async (_base: string, keys: string[]) => pairs(keys).map(([key, value]) => ({ key, value })),
        setValues: (_base: string, entries: { key: string; value: string }[]) =>
          keep(entries.map(({ key, value }) => [key, value])),
        removeValues: (_base: string, keys: string[]) => drop(keys),
        getKeys: async () => [...storage.keys()],
        clearStorage: async () => storage.clear(),
        legacy_multiGet: async (keys: string[]) => pairs(keys),
        legacy_multiSet: keep,
        legacy_multiRemove: drop,
        legacy_getAllKeys: async () => [...storage.keys()],
        legacy_clear: async () => storage.clear(),
      },
    },
    '@react-native-clipboard/clipboard': { RNCClipboard: clipboard(phone) },
    'react-native-keychain': {
      RNKeychainManager: {
        SECURITY_LEVEL_ANY: 0,
        SECURITY_LEVEL_SECURE_SOFTWARE: 1,
        SECURITY_LEVEL_SECURE_HARDWARE: 2,
        setGenericPasswordForOptions: async (options: SecretOptions, username: string, password: string) => {
          secrets.set(secretOf(options), { username, password })
          return { service: secretOf(options), storage: 'keychain' }
        },
        getGenericPasswordForOptions: async (options: SecretOptions) => secrets.get(secretOf(options)) ?? false,
        hasGenericPasswordForOptions: async (options: SecretOptions) => secrets.has(secretOf(options)),
        resetGenericPasswordForOptions: async (options: SecretOptions) => secrets.delete(secretOf(options)) || true,
        getAllGenericPasswordServices: async () => [...secrets.keys()],
      },
    },
    'react-native-device-info': {
      RNDeviceInfo: {
        appName: '岚雀OA',
        appVersion: '1.0.0',
        buildNumber: '100',
        bundleId: 'phone',
        brand: 'phone',
        model: 'phone',
        deviceId: 'phone',
        deviceType: 'Handset',
        systemName: phone.platform === 'ios' ? 'iOS' : 'Android',
        systemVersion: '17',
        isTablet: false,
        isLowRamDevice: false,
        isDisplayZoomed: false,
        getUniqueId: async () => 'phone-1',
        getUniqueIdSync: () => 'phone-1',
        syncUniqueId: async () => 'phone-1',
        isEmulator: async () => false,
        isEmulatorSync: () => false,
      },
    },
    'react-native-permissions': {
      RNPermissions: {
        available: [],
        check: async () => 'granted',
        request: async () => 'granted',
        checkMultiple: async (names: string[]) => Object.fromEntries(names.map(name => [name, 'granted'])),
        requestMultiple: async (names: string[]) => Object.fromEntries(names.map(name => [name, 'granted'])),
        checkNotifications: async () => ({ status: 'granted', settings: {} }),
        requestNotifications: async () => ({ status: 'granted', settings: {} }),
      },
    },
    'react-native-image-picker': {
      ImagePicker: {
        launchCamera: (_wish: object, answer: Callback) => answer({ didCancel: true }),
        launchImageLibrary: (_wish: object, answer: Callback) => answer({ didCancel: true }),
      },
    },
    'react-native-camera-kit': { CameraKit: {}, RNCameraKitModule: {} },
    'react-native-webview': { RNCWebViewModule: {} },
    ...fileLibraries(phone),
    ...mediaLibraries(phone),
    '@code-push-next/react-native-code-push': {
      CodePush: {
        codePushInstallModeImmediate: 0,
        codePushInstallModeOnNextRestart: 1,
        codePushInstallModeOnNextResume: 2,
        codePushInstallModeOnNextSuspend: 3,
        codePushUpdateStateRunning: 0,
        codePushUpdateStatePending: 1,
        codePushUpdateStateLatest: 2,
        getConfiguration: async () => ({
          appVersion: '1.0.0',
          clientUniqueId: 'phone-1',
          deploymentKey: '',
          serverUrl: '',
        }),
        getUpdateMetadata: async () => null,
        getNewStatusReport: async () => null,
        getLatestRollbackInfo: async () => null,
        notifyApplicationReady: async () => null,
        isFailedUpdate: async () => false,
        isFirstRun: async () => false,
      },
    },
    '@sentry/react-native': {
      RNSentry: {
        initNativeSdk: async () => true,
        captureEnvelope: async (text: string) => {
          phone.reports.push(Buffer.from(text, 'base64').toString())
          return true
        },
        closeNativeSdk: async () => undefined,
      },
    },
    'react-native-safe-area-context': { RNCSafeAreaContext: { initialWindowMetrics: metrics } },
    'react-native-screens': { RNSModule: {} },
  }
}

const quiet = (names: string) => Object.fromEntries(names.split(' ').map(name => [name, () => {}]))

/** The app's own host modules. A test replaces single operations through `modules` of `startPhone`. */
export const host: Record<Platform, NativeModules> = {
  android: {
    SystemUtilModule: {
      ...quiet(
        'killApp startInitService saveUserInfo saveUserInfoDetail changeTenant shareWxFriend shareWxTimeLine openMiniProgram wxPay selectUser selectUser2 ' +
          'workOperation permissionData directSystemSetting showLoadingView hideLoadingView showDevOptionDialog startInstanceApp show',
      ),
      selectUserCallback: (answer: Callback) => answer(''),
      imageSelector: (_most: number, answer: Callback) => answer(0),
      notification: (answer: Callback) => answer(true),
      getPermissionState: (_kind: string, answer: Callback) => answer(true),
      h5Params: (answer: Callback) => answer(''),
      isInstallWx: (answer: Callback) => answer(true),
      getAppName: (answer: Callback) => answer('岚雀OA'),
      getVersionName: (answer: Callback) => answer('1.0.0'),
      getWinHeight: async () => 667,
    },
    MapModule: { startLocalService: (answer: Callback) => answer(true) },
    RNSystemFileBrower: {
      openFileBrower: async () => Promise.reject(Object.assign(new Error('No file was chosen'), { code: 404 })),
    },
  },
  ios: {
    jsToNative: {
      ...quiet(
        'killApp startInitService saveUserInfo saveUserInfoDetail changeTenant shareWxFriend shareWxTimeLine openMiniProgram wxPay selectUser2 ' +
          'workOperation directSystemSetting showLoadingView hideLoadingView showDevOptionDialog show goToPage',
      ),
      isInstallWx: (answer: Callback) => answer(true),
      locationPermissions: (answer: Callback) => answer(true),
    },
    NativeToJs: {
      selectUserCallback: (answer: Callback) => answer(''),
      getAppName: (answer: Callback) => answer('岚雀OA'),
      getVersionName: (answer: Callback) => answer('1.0.0'),
    },
  },
}
