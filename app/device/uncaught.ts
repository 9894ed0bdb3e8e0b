type Handler = (error: unknown) => void

interface PhoneEngine {
  ErrorUtils: { setGlobalHandler(handler: Handler): void }
  HermesInternal?: {
    enablePromiseRejectionTracker?(how: { allRejections: boolean; onUnhandled(id: number, error: unknown): void }): void
  }
}

/**
 * Hands every uncaught script error to `run`, in place of the toolkit's own end of the app. Of promises that fail unheard
 * the toolkit itself tracks only during development.
 */
export function onUncaughtError(run: Handler) {
  const { ErrorUtils, HermesInternal } = globalThis as unknown as PhoneEngine
  ErrorUtils.setGlobalHandler(error => run(error))
  HermesInternal?.enablePromiseRejectionTracker?.({ allRejections: true, onUnhandled: (_id, error) => run(error) })
}
