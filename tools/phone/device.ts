// What the files of this folder share: the device as its native modules see it.
import type { Size } from './layout.ts'

export type Platform = 'android' | 'ios'
export const platforms: Platform[] = ['android', 'ios']

export type Task = () => unknown
/** A callback that the app hands to a native module. */
export type Callback = (...values: unknown[]) => void
/** Functions are its methods, all else its constants. */
export type NativeModule = Record<string, unknown>
export type NativeModules = Record<string, NativeModule>

export interface Insets {
  top: number
  left: number
  right: number
  bottom: number
}

export interface Dialog {
  title?: string
  message?: string
  buttons: { text?: string; press(): void }[]
}

export interface Secret {
  username: string
  password: string
}

export interface Device {
  platform: Platform
  /** The bundle's path. */
  file: string
  window: Size & { scale: number; fontScale: number }
  insets: Insets
  storage: Map<string, string>
  secrets: Map<string, Secret>
  files: Map<string, Buffer<ArrayBuffer>>
  album: Buffer[]
  calls: { module: string; name: string; args: unknown[] }[]
  dialogs: Dialog[]
  clipboard: string
  /** The links that were opened in other apps. */
  opened: string[]
  reports: string[]
  /** The renderer's operations, for the module that measures views. */
  measures: object
  later(run: Task): number
  cancel(id: number): void
  soon(run: Task): void
  emit(event: string, ...values: unknown[]): void
  viewEvent(view: string, name: string, event?: object): void
  atEnd(run: Task): void
}
