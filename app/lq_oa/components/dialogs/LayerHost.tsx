import { Component, type ReactNode } from 'react'
import { uncaught } from '../../core/errors/uncaught'

type Drawn = Map<number, ReactNode>

let host: LayerHost | null = null

/**
 * Draws layers above all screens, tab bars and title bars included, and below the toasts. A system window would hide
 * the toasts. `Layer` hands over what it shows; one that fails is taken away without taking the app along.
 */
export class LayerHost extends Component<object, { drawn: Drawn }> {
  override state = { drawn: new Map() as Drawn }

  override componentDidMount() {
    host = this
  }

  override componentWillUnmount() {
    if (host === this) host = null
  }

  override render() {
    return [...this.state.drawn].map(([id, view]) => (
      <Guard key={id} id={id}>
        {view}
      </Guard>
    ))
  }
}

/** Shows `view` for the layer `id`; null takes it away. */
export const drawAbove = (id: number, view: ReactNode) =>
  host?.setState(({ drawn }) => {
    const next = new Map(drawn)
    if (view === null) next.delete(id)
    else next.set(id, view)
    return { drawn: next }
  })

class Guard extends Component<{ id: number; children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false }
  static getDerivedStateFromError = () => ({ hasFailed: true })

  override componentDidCatch(error: unknown) {
    uncaught(error)
    drawAbove(this.props.id, null)
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children
  }
}
