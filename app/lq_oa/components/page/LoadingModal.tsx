import { Component } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { stopWaiting } from '../../../device/system/taps'
import { screenMetrics } from '../../core/screenMetrics'
import { Layer } from '../dialogs/Layer'
import { LoadingView } from './LoadingView'

interface LoadingModalProps {
  showDialog?: boolean
  loadingStyle?: StyleProp<ViewStyle>
}

/** A loading overlay over the whole app while `showDialog` is on. The back button hides it, but stops no request. */
export class LoadingModal extends Component<LoadingModalProps, { isShown: boolean }> {
  override state = { isShown: !!this.props.showDialog }

  override componentDidUpdate(before: LoadingModalProps) {
    if (before.showDialog !== this.props.showDialog) this.setState({ isShown: !!this.props.showDialog })
  }

  private hide = () => {
    stopWaiting()
    this.setState({ isShown: false })
  }

  override render() {
    if (!this.state.isShown) return null
    return (
      <Layer edge="right" dim={0} modal onBack={this.hide}>
        <View style={styles.whole}>
          <LoadingView loadingStyle={this.props.loadingStyle} />
        </View>
      </Layer>
    )
  }
}

const styles = StyleSheet.create({ whole: { flex: 1, width: screenMetrics.swidth } })
