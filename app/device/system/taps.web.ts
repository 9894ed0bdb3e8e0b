let hasChanged = false

/** A browser tells by itself which clicks belong to a double click. */
export function ignoreTaps(_ms?: number) {
  hasChanged = true
}

const filter = (event: MouseEvent) => {
  if (event.detail < 2) hasChanged = false
  else if (hasChanged) {
    event.stopImmediatePropagation()
    event.preventDefault()
  }
}
window.addEventListener('click', filter, true)

export const onTap = <Event>(action: (event: Event) => void) => action
