import { Component, createRef } from 'react'
import { View } from 'react-native'
import { listen, type Subscription } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { firstScreenRendered } from '../../core/navigation/firstScreen'
import { push } from '../../core/navigation/navigation'
import { screenOf } from '../../core/navigation/screens'
import { isPersonal, loginEnded, restoreLogin } from '../../core/session/login'
import { localRecords } from '../../core/session/storage'
import type { RequestHeader } from '../../core/types'

type Page = '' | 'LoginPage' | 'TabBar' | 'TabBarPersonal'

const home = (header: RequestHeader): Page => (isPersonal(header) ? 'TabBarPersonal' : 'TabBar')

const isHome = (page: Page) => page === 'TabBar' || page === 'TabBarPersonal'

/** Signs in with the stored login, which the home's first requests need, and returns the page to render. */
function restore(header: RequestHeader | 0): Page {
  if (header) restoreLogin(header)
  return header ? home(header) : 'LoginPage'
}

/** The bottom of the stack: the sign-in page, or the home for the kind of organisation. */
export default class ReadInitRoutePage extends Component<object, { page: Page }> {
  override state = { page: '' as Page }
  private bar = createRef<{ refreshTab?(): void }>()
  private subscriptions: Subscription[] = []

  constructor(props: object) {
    super(props)
    const header = localRecords.knownHeader()
    // The application that the host wants to show is pushed above the home, which needs a mounted navigation container.
    if (header !== undefined && !GlobalCache.approvalId) this.state = { page: restore(header) }
  }

  override componentDidMount() {
    if (this.state.page) firstScreenRendered()
    else localRecords.getHeader(header => this.state.page || this.setState({ page: restore(header) }))
    this.subscriptions = [
      listen('refresh_tab', () => {
        const page = home(GlobalCache.header)
        // A tab bar that mounts only now has new tabs anyway.
        if (page === this.state.page) this.bar.current?.refreshTab?.()
        else if (isHome(this.state.page)) this.change()
        else this.setState({ page })
      }),
      // The sign-in page is on top. A home below it would go on handling events and requests of the former user.
      listen(loginEnded, () => this.state.page !== 'LoginPage' && this.setState({ page: '' })),
    ]
  }

  /** Unmounts the old tab bar first. Otherwise the new one would take over its selected tab. */
  private change = () =>
    this.setState({ page: '' }, () =>
      setTimeout(() => GlobalCache.token && this.setState({ page: home(GlobalCache.header) }), 0),
    )

  /** The host can start the app to show one application. Its page, which knows the id, opens once the user is signed in. */
  override componentDidUpdate(_props: object, before: { page: Page }) {
    if (this.state.page) firstScreenRendered()
    if (GlobalCache.approvalId && isHome(this.state.page) && !isHome(before.page)) push('ArchiveDetailPage', {})
  }

  override componentWillUnmount() {
    for (const subscription of this.subscriptions) subscription.remove()
  }

  override render() {
    const { page } = this.state
    if (!page) return <View />
    const Content = screenOf(page)
    return page === 'LoginPage' ? <Content /> : <Content ref={this.bar} />
  }
}
