import type { Turned } from './wheelTurns'

/** Keeps the browser from zooming its whole page over this view, by wheel as by fingers. */
export function onWheelTurn(view: unknown, run: Turned): () => void {
  const element = view as HTMLElement
  element.style.touchAction = 'none'
  const turned = (event: WheelEvent) => {
    event.preventDefault()
    const { left, top } = element.getBoundingClientRect()
    // A pinch on a touchpad comes as small turns with the control key.
    run(Math.exp(-event.deltaY * (event.ctrlKey ? 0.01 : 0.002)), event.clientX - left, event.clientY - top)
  }
  element.addEventListener('wheel', turned, { passive: false })
  return () => element.removeEventListener('wheel', turned)
}
