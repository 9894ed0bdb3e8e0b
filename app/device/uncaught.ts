type Handler = (error: unknown) => void
declare const ErrorUtils: { setGlobalHandler(handler: Handler): void }

/** Hands every uncaught script error to `run`, in place of the toolkit's own end of the app. */
export const onUncaughtError = (run: Handler) => ErrorUtils.setGlobalHandler(error => run(error))
