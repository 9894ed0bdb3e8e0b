import { deviceStore } from './store'

/** Browsers have no encrypted storage for a page. */
export const keyStore = deviceStore
