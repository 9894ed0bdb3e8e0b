/** Takes the scale factor of a zoom by mouse wheel or touchpad, and the pointer's position in the view. */
export type Turned = (factor: number, x: number, y: number) => void

/** Returns the unsubscribe function. Phones have neither wheel nor touchpad. */
export const onWheelTurn =
  (_view: unknown, _run: Turned): (() => void) =>
  () => {}
