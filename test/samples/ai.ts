import type { Samples } from './sample.ts'

export const aiSamples: Samples = {
  AItypeListPage: {},
  MessageListContainPage: { params: { aiType: 'aiTask' } },
  TopicListPage: { params: { chatAiPlatform: 1, callback() {} } },
  TopicEditPage: {
    params: request => ({ itemDic: request('v1/ChatAi/ConversationPage', { chatAiPlatform: 1 }).list[0] }),
  },
}
