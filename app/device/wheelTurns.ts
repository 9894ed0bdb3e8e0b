/** A mouse wheel or touchpad turns over a view: how much bigger that makes things, and where. Phones have neither. */
export type Turned = (factor: number, x: number, y: number) => void

/** Returns the unsubscribe function. */
export const onWheelTurn =
  (_view: unknown, _run: Turned): (() => void) =>
  () => {}
