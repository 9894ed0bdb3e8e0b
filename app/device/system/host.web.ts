import type { HostModule, HostModuleName } from './host'
import type { Os } from './os'

/** The stand-in for the native host that the browser's page and the tests put into the window. */
export interface NativeHost {
  os: Os
  /** The app's calls to the host, oldest first. */
  calls: { name: string; args: unknown[] }[]
  /** The return values of operations, by operation name. */
  answers: Record<string, unknown>
  /** Sends a host event to the app. */
  emit(event: string, payload?: unknown): void
  call(module: HostModuleName, name: string, args: unknown[]): unknown
}

declare global {
  interface Window {
    nativeHost?: NativeHost
  }
}

export function hostModule(module: HostModuleName): HostModule | undefined {
  const host = window.nativeHost
  if (!host) return undefined
  return new Proxy(
    {},
    {
      get:
        (_all, name: string) =>
        (...args: unknown[]) =>
          host.call(module, name, args),
    },
  )
}

export const watchHostEvent = (_name: string) => () => {}
