// A phone's screen reader drops the focus of a covered screen and stays inside a dialog. A browser has to be told.

function releaseHiddenFocus() {
  const focused = document.activeElement
  if (focused instanceof HTMLElement && focused.closest('[aria-hidden="true"]')) focused.blur()
}

const isShown = (element: HTMLElement) => element.checkVisibility() && !element.closest('[aria-hidden="true"]')

/** The Tab key goes round within the top dialog. */
function keepTabInDialog(event: KeyboardEvent) {
  if (event.key !== 'Tab') return
  const dialog = [...document.querySelectorAll<HTMLElement>('[aria-modal]')].filter(isShown).pop()
  if (!dialog) return
  const stops = [...dialog.querySelectorAll<HTMLElement>('*')].filter(stop => stop.tabIndex >= 0 && isShown(stop))
  if (event.shiftKey) stops.reverse()
  event.preventDefault()
  stops[(stops.indexOf(document.activeElement as HTMLElement) + 1) % stops.length]?.focus()
}

new MutationObserver(releaseHiddenFocus).observe(document.body, { subtree: true, attributeFilter: ['aria-hidden'] })
document.addEventListener('focusin', releaseHiddenFocus)
document.addEventListener('keydown', keepTabInDialog)
