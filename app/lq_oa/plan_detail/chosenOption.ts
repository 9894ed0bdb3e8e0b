import type { Coded } from '../core/types'

/** The option for a record's code; none for an unknown code, which the form couldn't show but would send. */
export const chosenOption = (options: readonly (readonly [number, string])[], held?: Coded) =>
  options.find(([value]) => String(value) === String(held?.value))?.[0]
