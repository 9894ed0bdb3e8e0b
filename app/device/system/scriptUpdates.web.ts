import type { ScriptUpdates } from './scriptUpdates'

/** A browser always loads the newest bundle. */
export const scriptUpdates = (_deploymentKey: string): ScriptUpdates | undefined => undefined
