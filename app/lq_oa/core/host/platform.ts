import { os } from '../../../device/system/os'

export { os }
export const isIos = () => os() === 'ios'

/** How the service names the phone's system in requests that ask for it. */
export const appKey = () => (isIos() ? 'apple' : 'android')
