import { Component } from 'react'
import { hasStatusBarHeight } from '../device/statusBar'
import { AppRoot, type StartProps } from './Step'

/** A window that is shown beside another one may have no status bar. */
const patience = 500

/**
 * Renders the app once the height of the status bar is known. All title bars start below it, and their styles are made
 * when the app's files are first used, which is here. A host can start the app before its window is shown.
 */
export class AppStart extends Component<StartProps, { isReady: boolean }> {
  override state = { isReady: hasStatusBarHeight() }
  private timer?: ReturnType<typeof setInterval>

  override componentDidMount() {
    if (this.state.isReady) return
    const end = Date.now() + patience
    this.timer = setInterval(() => {
      if (!hasStatusBarHeight() && Date.now() < end) return
      clearInterval(this.timer)
      this.setState({ isReady: true })
    }, 16)
  }

  override componentWillUnmount() {
    clearInterval(this.timer)
  }

  override render() {
    return this.state.isReady && <AppRoot {...this.props} />
  }
}
