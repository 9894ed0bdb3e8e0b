import { Component } from 'react'
import { hasStatusBarHeight } from '../device/system/statusBar'
import { AppRoot, type StartProps } from './Step'

/** Milliseconds to wait at most: in split screen a window may have no status bar. */
const maxWait = 500

/**
 * Renders the app once the height of the status bar is known, because a host can start the app before its window is shown.
 * The title bars' styles use that height and are created when their modules are first evaluated, which is here.
 */
export class AppStart extends Component<StartProps, { isReady: boolean }> {
  override state = { isReady: hasStatusBarHeight() }
  private timer?: ReturnType<typeof setInterval>

  override componentDidMount() {
    if (this.state.isReady) return
    const end = Date.now() + maxWait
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
