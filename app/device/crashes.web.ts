import type { CrashEvent } from './crashes'

/** Nobody's phone runs here: what would be reported can be read in the browser's console. */
export const startCrashClient = (_address: string, _clean: (value: unknown) => unknown) => {}
export const sendCrash = (event: CrashEvent) =>
  console.debug('crash report', event.severity, event.message, event.extras)
