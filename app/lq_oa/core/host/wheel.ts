/**
 * The one wheel of the app: rows to turn through at the lower edge of the screen, rendered by the root above all pages.
 * Screens open it with `pickRow`.
 */
export interface WheelQuestion {
  rows: string[]
  chosen: number
  title: string
  onDone(row: number): void
  onCancel(): void
}

export interface WheelView {
  open(question: WheelQuestion): void
  close(): void
}

export const wheelRef: { current: WheelView | null } = { current: null }

/** Called when the screen that opened the wheel closes, and when the keyboard opens. */
export const closeWheel = () => wheelRef.current?.close()
