import { hostModule } from '../../device/system/host'

export const ToastDuration = { long: 4500, short: 3000 } as const
export const ToastPosition = { top: 'top', center: 'center', bottom: 'bottom' } as const
/** Kept for callers outside this repository; nothing here uses it, and toasts aren't animated. */
export const ToastAnimation = { none: 'none', fade: 'fade' } as const

export interface ToastView {
  show(message: unknown, position?: string, duration?: number): void
}

/** The mounted `ToastHost`, which renders the app's toasts. */
export const mLoadingComponentRef: { current: ToastView | null } = { current: null }

/** Short messages to the user: `Toast.showJs('提交成功')`. All appear at the same place, whatever position is named. */
export const Toast = {
  showJs(message: unknown, position: string = ToastPosition.bottom, duration?: number) {
    mLoadingComponentRef.current?.show(message, position, duration)
  },
  /** The host's own toast on iOS. Kept, with `showMsg`, for callers outside this repository. Use `showJs`. */
  show({ message, duration }: { message: string; duration?: number }) {
    Toast.showMsg(message, duration === ToastDuration.short ? 0 : 1)
  },
  showMsg(message: string, kind = 1) {
    hostModule('jsToNative')?.show?.(message, kind)
  },
}
