import { deviceStore } from './store'

/** A browser offers a page nothing better than its ordinary store. */
export const keyStore = deviceStore
