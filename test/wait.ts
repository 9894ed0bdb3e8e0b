// Taken before a test can install fake timers.
const { setTimeout: startTimer, setImmediate: startTask } = globalThis

export const pause = (ms: number) => new Promise(next => startTimer(next, ms))
export const nextTask = () => new Promise(next => startTask(next))

/** Enough for a very busy machine. Only a test that fails waits this long; `TEST_WAIT=3000` shortens that. */
const patience = Number(process.env.TEST_WAIT ?? 30_000)

/** Checks often at first, then rarely. False when the time is up. */
export async function poll(isSo: () => boolean): Promise<boolean> {
  for (let waited = 0; !isSo(); ) {
    if (waited > patience) return false
    const ms = Math.min(50, 2 + waited / 4)
    await pause(ms)
    waited += ms
  }
  return true
}
