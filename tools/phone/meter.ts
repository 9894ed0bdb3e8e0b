// Adds up the processor time that a phone's script takes. Unlike elapsed time it hardly grows on a busy machine.

export type Meter = ReturnType<typeof createMeter>

function processorMs() {
  const { user, system } = process.cpuUsage()
  return (user + system) / 1000
}

export function createMeter() {
  let total = 0
  /** Set while the script runs. */
  let since: number | undefined
  let isInTask = false

  function count(isScript: boolean) {
    const wasScript = since !== undefined
    if (isScript === wasScript) return wasScript
    const now = processorMs()
    total += now - (since ?? now)
    since = isScript ? now : undefined
    return wasScript
  }
  function during<Result>(isScript: boolean, run: () => Result) {
    const before = count(isScript)
    try {
      return run()
    } finally {
      count(before)
    }
  }
  function endTask() {
    isInTask = false
    count(false)
  }

  return {
    /** Counts `run`, and the callbacks of promises that follow it. */
    script<Result>(run: () => Result) {
      if (!isInTask) {
        isInTask = true
        count(true)
        // A `nextTick` from a microtask runs once no microtask is left.
        queueMicrotask(() => process.nextTick(endTask))
      }
      return during(true, run)
    },
    /** Leaves out what a real phone does on its native side. */
    native: <Result>(run: () => Result) => during(false, run),
    /** Milliseconds so far. */
    read: () => total + (since === undefined ? 0 : processorMs() - since),
  }
}
