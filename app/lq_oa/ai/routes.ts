import type { Screens } from '../core/navigation/routes'
import AItypeListPage from './AItypeListPage'
import TopicEditPage from './chat/TopicEditPage'
import TopicListPage from './chat/TopicListPage'
import type { AiConversation, AiType, HistoryParams } from './core/records'
import MessageListContainPage from './MessageListContainPage'

declare module '../core/navigation/routes' {
  interface RouteParams {
    MessageListContainPage: { aiType?: AiType }
    TopicListPage: HistoryParams
    /** `callback` is called after the renaming. */
    TopicEditPage: { itemDic: AiConversation; callback?(): void }
    AIDraw_imgList_topList: HistoryParams
  }
}

export const aiScreens: Screens = {
  AItypeListPage: () => AItypeListPage,
  MessageListContainPage: () => MessageListContainPage,
  TopicListPage: () => TopicListPage,
  TopicEditPage: () => TopicEditPage,
}
