import { DeviceEventEmitter } from 'react-native'

let listeners: (() => boolean)[] = []

/** In a browser the Escape key is the phone's back button. */
export function onBackButton(run: () => boolean): () => void {
  listeners = [run, ...listeners]
  return () => {
    listeners = listeners.filter(other => other !== run)
  }
}

const press = () => void listeners.some(run => run())
DeviceEventEmitter.addListener('hardwareBackPress', press)
window.addEventListener('keydown', event => event.key === 'Escape' && press())

/** A browser's page can't close itself; the stand-in host records the call. */
export const exitApp = () => void window.nativeHost?.calls.push({ name: 'exitApp', args: [] })
