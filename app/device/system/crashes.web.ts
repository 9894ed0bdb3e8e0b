import type { CrashEvent } from './crashes'

/** The preview sends no crash reports; they appear in the browser's console. */
export const startCrashClient = (_address: string, _clean: (value: unknown) => unknown) => {}
export const sendCrash = (event: CrashEvent) =>
  console.debug('crash report', event.severity, event.message, event.extras)
