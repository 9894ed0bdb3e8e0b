// The native side of the map, of location, of the player and of the screen's orientation.
import type { Callback, Device, NativeModule, NativeModules } from './device.ts'
import type { Engine } from './engine.ts'

const office = { latitude: 30.2741, longitude: 120.1551, address: '浙江省杭州市西湖区环城西路88号岚雀大厦' }

export function mediaLibraries(phone: Device): Record<string, NativeModules> {
  const listeners = new Set<Callback>()
  let hasAgreed = false
  return {
    'expo-gaode-map': {
      ExpoGaodeMap: {
        setPrivacyConfig({ hasAgree }: { hasAgree: boolean }) {
          hasAgreed = hasAgree
        },
        getPrivacyStatus: () => ({ isReady: hasAgreed }),
        // The native side takes strings only, so an undefined key makes the call fail.
        initSDK(keys: object) {
          for (const [name, key] of Object.entries(keys))
            if (typeof key !== 'string') throw new Error(`initSDK takes no ${name} that is ${key}`)
        },
        isNativeSDKConfigured: () => true,
        getCurrentLocation: async () => office,
        addListener(_event: string, listener: Callback) {
          listeners.add(listener)
          return { remove: () => listeners.delete(listener) }
        },
        start() {
          for (const listener of listeners) listener(office)
        },
      },
      ExpoGaodeMapView: {
        ViewPrototypes: {
          ExpoGaodeMapView: {
            moveCamera: async (cameraPosition: object) =>
              phone.viewEvent('ExpoGaodeMapView', 'CameraIdle', { cameraPosition }),
          },
        },
      },
      MarkerView: { ViewPrototypes: {} },
      PolylineView: { ViewPrototypes: {} },
    },
    expo: { ExpoKeepAwake: { activate: async () => true, deactivate: async () => true } },
    'react-native-video': { VideoManager: {}, VideoDecoderInfoModule: {} },
    'react-native-orientation-director': { OrientationDirector: {} },
  }
}

const events = (names: string) =>
  Object.fromEntries(names.split(' ').map(name => [`top${name}`, { registrationName: `on${name}` }]))

/** The globals that these libraries find before the bundle runs. `ask` returns a native module. */
export const mediaGlobals = (ask: (name: string | symbol) => NativeModule | null, make: Engine['make']) => ({
  expo: {
    ...Object.fromEntries(['EventEmitter', 'NativeModule', 'SharedObject', 'SharedRef'].map(name => [name, class {}])),
    getViewConfig: () =>
      make({ validAttributes: {}, directEventTypes: events('Load CameraMove CameraIdle MarkerPress') }),
    modules: new Proxy({}, { get: (_all, name) => ask(name) ?? undefined }),
  },
  // The player's view belongs to the old architecture.
  RN$LegacyInterop_UIManager_getConstants: () =>
    make({
      RCTVideo: {
        NativeProps: {},
        Commands: {},
        directEventTypes: events('VideoLoad VideoProgress VideoBuffer VideoEnd VideoError'),
      },
    }),
})
