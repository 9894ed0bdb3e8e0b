/**
 * Reports an error without stopping the caller: a timer throws it again, and the handler of uncaught errors logs it and
 * sends a crash report.
 */
export const uncaught = (error: unknown) =>
  void setTimeout(() => {
    throw error
  }, 0)

/** Runs a callback whose error must not stop the caller; the error is reported. */
export function safely(run: () => void) {
  try {
    run()
  } catch (error) {
    uncaught(error)
  }
}
