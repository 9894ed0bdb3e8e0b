import { StyleSheet, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { turnScreen } from './turnScreen'
import { VideoPlayerView } from './VideoPlayerView'

/** The company notice list reloads on this event. */
const announceEnd = () => emit('change_company')

/** A video over the whole screen, which is landscape for as long as this page is open. */
export default class VideoFullScreenPage extends BasePage<'VideoFullScreenPage', { isClosing: boolean }> {
  override state = { isClosing: false }

  override componentDidMount() {
    super.componentDidMount()
    // Starts from a known orientation, whatever was asked for last.
    turnScreen('portrait')
    turnScreen('landscape')
  }

  /** Also after the back key and the swipe, which close the page without asking it. */
  override componentWillUnmount() {
    super.componentWillUnmount()
    turnScreen('portrait')
    setTimeout(announceEnd, 3000)
  }

  private turnBack() {
    this.setState({ isClosing: true })
    turnScreen('portrait')
    announceEnd()
  }

  /** The screen stays black while it turns. */
  private back = () => {
    this.turnBack()
    this.later(500, () => this.leave())
  }

  private ended = () => {
    this.turnBack()
    this.leave()
  }

  override renderContent() {
    const { videoUrl = '', value } = this.params
    return (
      <View style={styles.page}>
        {!this.state.isClosing && (
          <VideoPlayerView
            key={videoUrl}
            item={videoUrl}
            value={value}
            fullscreen
            onLoad={() => turnScreen('landscape')}
            onEnd={this.ended}
            onToggleFullScreen={this.back}
          />
        )}
      </View>
    )
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.black } })
