import type { Samples } from './sample.ts'

export const aiSamples: Samples = {
  AItypeListPage: {},
  MessageListContainPage: { params: { aiType: 'aiTask' } },
  TopicListPage: { params: { chatAiPlatform: 1, callback() {} } },
  TopicEditPage: {
    params: request => ({ itemDic: request('v1/ChatAi/ConversationPage', { chatAiPlatform: 1 }).list[0] }),
  },
  AIDraw_imgList_topList: { params: { chatAiPlatform: 1, callback() {} } },
  DrawListPage: {},
  TopicListDrawPage: {},
  AIDrawSettingPage: {},
  UserRobotKeyPage: {},
  KeyListPage: {},
  SettingRobotKeyPage: {
    params: request => ({ isAdd: false, itemDic: request('v1/ChatAi/SecretKeyPageByPersonal').list[0] }),
  },
  MemberPackageTabPage: {},
  H5Pay: {},
  PaySuccessPage: { params: { isSuccess: true } },
}
