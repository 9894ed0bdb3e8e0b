import { safely } from './uncaught'

let waiting: (() => void)[] | undefined = []

/**
 * What the first screen doesn't need runs after it: `afterFirstScreen(() => enumlist())`. So the app starts sooner. Once
 * that screen stands, everything runs at once.
 */
export function afterFirstScreen(run: () => void) {
  if (waiting) waiting.push(run)
  else run()
}

/** Each gets a turn of its own, between which the app answers to fingers. */
export function firstScreenStands() {
  for (const run of waiting ?? []) setTimeout(() => safely(run), 0)
  waiting = undefined
}
