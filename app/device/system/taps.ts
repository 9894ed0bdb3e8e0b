let tappedAt = Number.NEGATIVE_INFINITY
let ignoredUntil = Number.NEGATIVE_INFINITY

/**
 * Called when something else comes to lie below the finger, such as another screen, a dialog, or the same button with another
 * meaning. For 400 ms after the tap that caused it no other tap counts: the second tap of a double tap would press what the
 * user hasn't seen yet.
 */
export function ignoreTaps(ms = 400) {
  // Taps that have waited while a large screen was built arrive right after it has come.
  ignoredUntil = Math.max(ignoredUntil, tappedAt + ms, performance.now() + 100)
}

/** For `onPress`: the action runs only if the tap counts. `Tap` does this by itself. */
export const onTap =
  <Event>(action: (event: Event) => void) =>
  (event: Event) => {
    const now = performance.now()
    if (now < ignoredUntil) return
    tappedAt = now
    action(event)
  }
