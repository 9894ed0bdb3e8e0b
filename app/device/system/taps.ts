let tapEnd = Number.NEGATIVE_INFINITY
let changedAt = Number.NEGATIVE_INFINITY
/** How long after the last tap no other one counts; 0 while nothing has changed since. */
let pause = 0
let isIgnored = false

/**
 * Called when something else comes to lie below the finger, such as another screen, a dialog, or the same button with another
 * meaning. For 400 ms after the tap that caused it no other tap counts: the second tap of a double tap would press what the
 * user hasn't seen yet.
 */
export function ignoreTaps(ms = 400) {
  pause = Math.max(pause, ms)
  changedAt = performance.now()
}

/** For the outermost view. Scrolling and typing are left to the system, which doesn't ask here. */
export const tapFilter = {
  onStartShouldSetResponderCapture() {
    const now = performance.now()
    // Taps that have waited while a large screen was built arrive right after it has come.
    isIgnored = now < tapEnd + pause || now < changedAt + 100
    if (!isIgnored) pause = 0
    return isIgnored
  },
  onTouchEndCapture() {
    if (!isIgnored) tapEnd = performance.now()
  },
}
