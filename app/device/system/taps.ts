let tappedAt = Number.NEGATIVE_INFINITY
let ignoredUntil = Number.NEGATIVE_INFINITY
/** The last tap is the second one of a double tap. */
let isSecond = false
/** The last tap on a screen that was loading. */
let wastedAt = Number.NEGATIVE_INFINITY

/**
 * Called when something else comes to lie below the finger, such as another screen, a dialog, or the same button with another
 * meaning. For 400 ms after the tap that caused it no other tap counts: the second tap of a double tap would press what the
 * user hasn't seen yet.
 */
export function ignoreTaps(ms = 400) {
  // Taps that have waited while a large screen was built arrive right after it has come.
  ignoredUntil = Math.max(ignoredUntil, tappedAt + ms, performance.now() + 100)
}

/** Called in `onTap` when a tap does nothing because the screen is loading. A double tap is one tap. */
export function tapInVain() {
  if (!isSecond) wastedAt = tappedAt
}

/** Called when the user leaves a screen that is still loading. Nothing comes up there that they could press unseen. */
export function stopWaiting() {
  wastedAt = Number.NEGATIVE_INFINITY
}

/**
 * Called when a screen has loaded. Who has just tapped there in vain taps once more before they see what has come up, so for a
 * second no tap counts.
 */
export function loadingEnded() {
  const now = performance.now()
  if (now < wastedAt + 2000) ignoredUntil = Math.max(ignoredUntil, now + 1000)
}

/** For `onPress`: the action runs only if the tap counts. `Tap` does this by itself. */
export const onTap =
  <Event>(action: (event: Event) => void) =>
  (event: Event) => {
    const now = performance.now()
    if (now < ignoredUntil) {
      // The next wait may have begun already, such as that for the list after a deletion.
      if (Number.isFinite(wastedAt)) wastedAt = now
      return
    }
    isSecond = !isSecond && now < tappedAt + 400
    if (!isSecond) wastedAt = Number.NEGATIVE_INFINITY
    tappedAt = now
    action(event)
  }
