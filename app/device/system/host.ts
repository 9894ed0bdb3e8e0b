import { NativeModules } from 'react-native'

/** The native modules through which the host app offers its operations. */
export type HostModuleName = 'SystemUtilModule' | 'MapModule' | 'RNSystemFileBrower' | 'jsToNative' | 'NativeToJs'

/** Older hosts lack some operations, so each can be missing. */
// biome-ignore lint/suspicious/noExplicitAny: what passes is defined by the host, operation by operation
export type HostModule = Record<string, ((...args: any[]) => any) | undefined>

export const hostModule = (name: HostModuleName): HostModule | undefined => NativeModules[name] ?? undefined

/** iOS sends an event only while its module knows a listener. Returns the unsubscribe function. */
export function watchHostEvent(name: string): () => void {
  const source = hostModule('NativeToJs')
  source?.addListener?.(name)
  return () => source?.removeListeners?.(1)
}
