/**
 * Reports an error that must not stop its surroundings: it is thrown again on its own, where the handler of uncaught
 * errors logs it and sends it to the crash reports.
 */
export const uncaught = (error: unknown) =>
  void setTimeout(() => {
    throw error
  }, 0)

/** Runs something that may fail without taking the caller along. */
export function safely(run: () => void) {
  try {
    run()
  } catch (error) {
    uncaught(error)
  }
}
