import { Component, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { uncaught } from '../../core/errors/uncaught'

type Views = Map<number, { render(): ReactNode; isHidden: boolean }>

let host: LayerHost | null = null

/**
 * Renders layers above its children, the screens, tab bars and title bars included, and below the toasts. A system window would hide
 * the toasts. `Layer` hands over what it shows; one that fails is taken away without taking the app along.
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
        {/* They come after the screens, so each is rendered with what its screen has just given it. */}
        {layers.map(([id, { render }]) => (
          <Guard key={id} id={id} render={render} />
        ))}
      </>
    )
  }
}

/** Shows what `render` returns for the layer `id`; null takes it away. */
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
