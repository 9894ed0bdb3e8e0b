import type { Coded } from '../demand/shared/records'

/** The option that a record holds. A code that no option shows counts as no choice, so it is never sent unseen. */
export const chosenOption = (options: readonly (readonly [number, string])[], held?: Coded) =>
  options.find(([value]) => String(value) === String(held?.value))?.[0]
