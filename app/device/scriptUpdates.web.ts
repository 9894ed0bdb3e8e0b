import type { ScriptUpdates } from './scriptUpdates'

/** A browser loads the newest script by itself. */
export const scriptUpdates = (_deploymentKey: string): ScriptUpdates | undefined => undefined
