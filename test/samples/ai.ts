import type { Samples } from './sample.ts'

export const aiSamples: Samples = {
  AItypeListPage: { requests: 'none' },
  MessageListContainPage: { params: { aiType: 'aiTask' } },
  TopicListPage: { params: { chatAiPlatform: 1, callback() {} } },
  TopicEditPage: {
    requests: 'none',
    params: request => ({ itemDic: request('v1/ChatAi/ConversationPage', { chatAiPlatform: 1 }).list[0] }),
  },
  AIDraw_imgList_topList: { params: { chatAiPlatform: 1, callback() {} } },
  DrawListPage: {},
  TopicListDrawPage: {},
  AIDrawSettingPage: {},
  UserRobotKeyPage: { requests: 'extra' },
  KeyListPage: {},
  SettingRobotKeyPage: {
    requests: 'none',
    params: request => ({ isAdd: false, itemDic: request('v1/ChatAi/SecretKeyPageByPersonal').list[0] }),
  },
  MemberPackageTabPage: {},
  H5Pay: { requests: 'none' },
  PaySuccessPage: { requests: 'none', params: { isSuccess: true } },
}
