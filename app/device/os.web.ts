import type { Os } from './os'

/** In a browser the app takes the phone that the page plays. */
export const os = (): Os => window.nativeHost?.os ?? 'android'
