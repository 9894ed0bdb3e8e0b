let isLocked = false

/**
 * Guards against double presses: the first call runs, every other one in the whole app is dropped until the time has
 * passed. `callOnceInInterval(() => this.pay(), 2000)`
 */
export function callOnceInInterval<T>(action: () => T, ms = 600): T | undefined {
  if (isLocked) return undefined
  isLocked = true
  setTimeout(() => {
    isLocked = false
  }, ms)
  return action()
}
