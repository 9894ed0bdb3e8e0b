import type { Screens } from '../core/navigation/routes'
import AItypeListPage from './AItypeListPage'
import TopicEditPage from './chat/TopicEditPage'
import TopicListPage from './chat/TopicListPage'
import type { AiConversation, AiType, HistoryParams } from './core/records'
import AIDraw_imgList_topList from './gallery/AIDraw_imgList_topList'
import AIDrawSettingPage from './gallery/AIDrawSettingPage'
import DrawListPage from './gallery/DrawListPage'
import TopicListDrawPage from './gallery/TopicListDrawPage'
import KeyListPage from './keys/KeyListPage'
import type { AiPersonalKey } from './keys/personalKeys'
import SettingRobotKeyPage from './keys/SettingRobotKeyPage'
import UserRobotKeyPage from './keys/UserRobotKeyPage'
import MessageListContainPage from './MessageListContainPage'
import H5Pay from './packages/H5Pay'
import MemberPackageTabPage from './packages/MemberPackageTabPage'
import PaySuccessPage from './packages/PaySuccessPage'

declare module '../core/navigation/routes' {
  interface RouteParams {
    MessageListContainPage: { aiType?: AiType }
    TopicListPage: HistoryParams
    /** `callback` is called after the renaming. */
    TopicEditPage: { itemDic: AiConversation; callback?(): void }
    AIDraw_imgList_topList: HistoryParams
    DrawListPage: HistoryParams
    TopicListDrawPage: HistoryParams
    /** `callback` is called after a save or a deletion. */
    SettingRobotKeyPage: { isAdd: boolean; itemDic?: AiPersonalKey; callback?(): void }
    H5Pay: { url?: string }
    PaySuccessPage: { isSuccess: boolean }
  }
}

declare module '../core/events' {
  interface Payloads {
    /** The id of a conversation that was deleted, or one of whose images was. */
    refresh_conversationId: string
    refresh_conversationId_draw: string
    /** A text for the input. */
    select_promt: string
  }
}

export const aiScreens: Screens = {
  AItypeListPage: () => AItypeListPage,
  MessageListContainPage: () => MessageListContainPage,
  TopicListPage: () => TopicListPage,
  TopicEditPage: () => TopicEditPage,
  AIDraw_imgList_topList: () => AIDraw_imgList_topList,
  DrawListPage: () => DrawListPage,
  TopicListDrawPage: () => TopicListDrawPage,
  AIDrawSettingPage: () => AIDrawSettingPage,
  UserRobotKeyPage: () => UserRobotKeyPage,
  KeyListPage: () => KeyListPage,
  SettingRobotKeyPage: () => SettingRobotKeyPage,
  MemberPackageTabPage: () => MemberPackageTabPage,
  H5Pay: () => H5Pay,
  PaySuccessPage: () => PaySuccessPage,
}
