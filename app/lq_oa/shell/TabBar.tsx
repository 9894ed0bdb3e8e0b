import { listen, type Subscription } from '../core/events'
import { GlobalCache } from '../core/globalCache'
import { images } from '../core/images'
import { screenOf } from '../core/navigation/screens'
import { type HomeTab, HomeTabs } from './HomeTabs'
import MessagesTab from './messages/MessagesTab'
import Workbench from './workbench/Workbench'

const AiListView = () => {
  const AiList = screenOf('AItypeListPage')
  return <AiList hideBack />
}

/** The home of the staff of an enterprise. */
export default class TabBar extends HomeTabs {
  start = '工作台'
  private subscription?: Subscription

  tabs(): HomeTab[] {
    return [
      { name: '消息', screen: MessagesTab, chosenIcon: images.notice_blue, icon: images.notice_gray },
      { name: '汇报', screen: screenOf('workReportList'), chosenIcon: images.hbtab_blur, icon: images.hbtab_gray },
      { name: '工作台', screen: Workbench, chosenIcon: images.gzttabicon_blur, icon: images.gzttabicon_gray },
      ...(GlobalCache.ios_check
        ? []
        : [{ name: '智能', screen: AiListView, chosenIcon: images.aitab_blur, icon: images.aitab_gray }]),
      { name: '更多', screen: screenOf('WorkItemList'), chosenIcon: images.gdtab_blur, icon: images.gdtab_gray },
    ]
  }

  override componentDidMount() {
    super.componentDidMount()
    this.subscription = listen('select_tab', name => this.turnTo(name))
  }

  override componentWillUnmount() {
    super.componentWillUnmount()
    this.subscription?.remove()
  }
}
