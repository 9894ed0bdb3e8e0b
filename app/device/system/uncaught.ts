type Handler = (error: unknown) => void

interface PhoneEngine {
  ErrorUtils: { setGlobalHandler(handler: Handler): void }
  HermesInternal?: {
    enablePromiseRejectionTracker?(how: { allRejections: boolean; onUnhandled(id: number, error: unknown): void }): void
  }
}

/**
 * Passes every uncaught error and unhandled promise rejection to `run`. React Native's own handler would close the app
 * at such an error, and it tracks rejections only during development.
 */
export function onUncaughtError(run: Handler) {
  const { ErrorUtils, HermesInternal } = globalThis as unknown as PhoneEngine
  ErrorUtils.setGlobalHandler(error => run(error))
  HermesInternal?.enablePromiseRejectionTracker?.({ allRejections: true, onUnhandled: (_id, error) => run(error) })
}
