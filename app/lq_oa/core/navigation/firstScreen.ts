import { safely } from '../errors/uncaught'

let waiting: (() => void)[] | undefined = []

/** A task of its own: between tasks a phone renders and handles touches. */
const soon = (run: () => void) => void setTimeout(() => safely(run), 0)

/** What the first screen doesn't need runs after it, so that the app starts sooner: `afterFirstScreen(enumlist)`. */
export function afterFirstScreen(run: () => void) {
  if (waiting) waiting.push(run)
  else soon(run)
}

export function firstScreenStands() {
  waiting?.forEach(soon)
  waiting = undefined
}
