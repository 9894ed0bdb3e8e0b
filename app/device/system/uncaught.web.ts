/** The browser writes the error to its console too, where tests and colleagues see it. */
export function onUncaughtError(run: (error: unknown) => void) {
  window.addEventListener('error', event => run(event.error ?? event.message))
  window.addEventListener('unhandledrejection', event => run(event.reason))
}
