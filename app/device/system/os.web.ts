import type { Os } from './os'

/** In a browser, the system of the phone that the preview simulates. */
export const os = (): Os => window.nativeHost?.os ?? 'android'
