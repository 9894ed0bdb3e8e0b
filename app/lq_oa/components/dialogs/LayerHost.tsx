import { Component, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { uncaught } from '../../core/errors/uncaught'

type Views = Map<number, { render(): ReactNode; isHidden: boolean }>

let host: LayerHost | null = null

/**
 * Renders modal layers above its children, which are the screens with their title and tab bars, and below the toasts, which a
 * system `Modal` would cover. `Layer` passes its content. If that fails to render, only the layer is removed.
 */
export class LayerHost extends Component<{ children?: ReactNode }, { views: Views }> {
  override state = { views: new Map() as Views }

  override componentDidMount() {
    host = this
  }

  override componentWillUnmount() {
    if (host === this) host = null
  }

  override render() {
    const layers = [...this.state.views]
    const isCovered = layers.some(([, { isHidden }]) => !isHidden)
    return (
      <>
        {/* Android's screen reader knows no modal views: the screens are hidden from it instead. */}
        <View
          collapsable={false}
          importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
          style={styles.screens}
        >
          {this.props.children}
        </View>
        {/* After the screens, so that in one update a layer renders with the new props from its screen. */}
        {layers.map(([id, { render }]) => (
          <Guard key={id} id={id} render={render} />
        ))}
      </>
    )
  }
}

/** Shows what `render` returns for the layer `id`; null removes it. */
export const renderAbove = (id: number, render: (() => ReactNode) | null, isHidden = false) =>
  host?.setState(({ views }) => {
    const next = new Map(views)
    if (render) next.set(id, { render, isHidden })
    else next.delete(id)
    return { views: next }
  })

class Guard extends Component<{ id: number; render(): ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false }
  static getDerivedStateFromError = () => ({ hasFailed: true })

  override componentDidCatch(error: unknown) {
    uncaught(error)
    renderAbove(this.props.id, null)
  }

  override render() {
    return this.state.hasFailed ? null : this.props.render()
  }
}

const styles = StyleSheet.create({ screens: { flex: 1 } })
