import type { ReactNode } from 'react'
import { BasePage } from '../../components/page/BasePage'
import { GlobalCache } from '../../core/globalCache'
import type { RouteName } from '../../core/navigation/routes'
import { getUserInfo } from '../../core/session/user'

/**
 * A page that shows and sends nothing until it knows who is signed in: a request without the user's id would be about
 * everybody's devices. A push notice can open such a page before the home has loaded the user.
 */
export abstract class UserPage<R extends RouteName = never, S = object> extends BasePage<R, S> {
  abstract renderFor(userId: string): ReactNode
  /** Called once the user is known. */
  onUser?(userId: string): void

  override componentDidMount() {
    super.componentDidMount()
    this.reload()
  }

  override reload() {
    if (GlobalCache.userInfo?.userId) return this.start()
    this.countOverlay(1)
    getUserInfo(() => {
      this.countOverlay(-1)
      if (this.isAlive) this.start()
    })
  }

  private start() {
    const userId = GlobalCache.userInfo?.userId
    if (userId) this.onUser?.(userId)
    else this.showNetWorkError()
  }

  override renderContent(): ReactNode {
    const userId = GlobalCache.userInfo?.userId
    return userId ? this.renderFor(userId) : null
  }
}
