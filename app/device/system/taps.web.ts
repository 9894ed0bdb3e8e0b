let hasChanged = false
let isSecond = false
let ignoredUntil = Number.NEGATIVE_INFINITY
let wastedAt = Number.NEGATIVE_INFINITY

/** A browser tells by itself which clicks belong to a double click. */
export function ignoreTaps(_ms?: number) {
  hasChanged = true
}

export function tapInVain() {
  if (!isSecond) wastedAt = performance.now()
}

export function stopWaiting() {
  wastedAt = Number.NEGATIVE_INFINITY
}

export function loadingEnded() {
  const now = performance.now()
  if (now < wastedAt + 2000) ignoredUntil = now + 1000
}

const filter = (event: MouseEvent) => {
  isSecond = event.detail === 2
  if (event.detail < 2) hasChanged = false
  if (hasChanged || performance.now() < ignoredUntil) {
    event.stopImmediatePropagation()
    event.preventDefault()
    if (Number.isFinite(wastedAt)) wastedAt = performance.now()
  } else if (!isSecond) wastedAt = Number.NEGATIVE_INFINITY
}
window.addEventListener('click', filter, true)

export const onTap = <Event>(action: (event: Event) => void) => action
