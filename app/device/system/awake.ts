import { requireOptionalNativeModule } from 'expo-modules-core'

interface KeepAwake {
  activate(tag: string): Promise<unknown>
  deactivate(tag: string): Promise<unknown>
}

let runs = 0

/**
 * Keeps the phone from locking itself until `run` has ended. An iPhone does that after half a minute without a touch, and
 * breaks off the upload that its user is waiting for.
 */
export async function awake<Result>(run: () => Promise<Result>): Promise<Result> {
  const keeper = requireOptionalNativeModule<KeepAwake>('ExpoKeepAwake')
  const tag = `run ${++runs}`
  void keeper?.activate(tag).catch(console.log)
  try {
    return await run()
  } finally {
    void keeper?.deactivate(tag).catch(console.log)
  }
}
