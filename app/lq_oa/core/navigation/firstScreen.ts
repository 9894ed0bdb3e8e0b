import { safely } from '../errors/uncaught'

let waiting: (() => void)[] | undefined = []

/** Each callback runs in its own task, so that the phone can render and handle touches in between. */
const soon = (run: () => void) => void setTimeout(() => safely(run), 0)

/** Defers what the first screen doesn't need, so that the app starts sooner: `afterFirstScreen(enumlist)`. */
export function afterFirstScreen(run: () => void) {
  if (waiting) waiting.push(run)
  else soon(run)
}

export function firstScreenRendered() {
  waiting?.forEach(soon)
  waiting = undefined
}
