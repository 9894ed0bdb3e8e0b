import { ask } from '../../core/api/ask'
import { RefreshState } from '../../core/api/paging'
import { GlobalCache } from '../../core/globalCache'
import { navigate, push } from '../../core/navigation/navigation'
import { localRecords } from '../../core/session/storage'
import { getUserInfo } from '../../core/session/user'
import { listIn } from '../../core/text/json'
import { type AiMessage, type ConversationChoice, MessageCopySave, type Shown, shown } from '../core/records'
import { ConversationPage, type ConversationSettings } from './ConversationPage'

export interface StoredConversationSettings extends ConversationSettings<AiMessage> {
  /** Of the conversations that the page creates. */
  contentType: 1 | 2
  timeout?: number
}

const pageSize = 10
const olderDelay = 1000
/** The status for a conversation that no longer exists. */
const conversationGone = 3

/**
 * The base of the writing and drawing pages. The service stores many conversations, and the phone remembers which one is
 * open. Its messages load with one request and show ten at a time. A question creates a conversation if none is open.
 */
export abstract class StoredConversationPage extends ConversationPage<AiMessage> {
  protected abstract override settings: StoredConversationSettings
  protected conversationId: string | 0 = 0
  private chatAiPlatform = 1
  /** Loaded but not shown yet, newest first. */
  private dataList_all: Shown<AiMessage>[] = []
  private cancelOlder?: () => void

  /** Requests the answer within the open conversation. */
  protected abstract requestAnswer(question: Shown<AiMessage>, conversationId: string, parentMessageId: string): void

  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_conversationId', id => {
      if (id !== this.conversationId) return
      this.conversationId = 0
      this.showWelcome()
      localRecords.removeConversationId(this.settings.aiType)
    })
    // The record is stored under the user's id.
    if (GlobalCache.userInfo?.userId) this.initLoadChat()
    else getUserInfo(() => this.initLoadChat())
  }

  private initLoadChat() {
    localRecords.getConversationId(this.settings.aiType, record => {
      if (!this.isAlive || this.dataList.length) return
      if (record) this.ConversationMessageList(record.conversationId)
      else this.showWelcome()
    })
  }

  protected override clear() {
    this.cancelOlder?.()
    this.dataList_all = []
    this.refreshState = RefreshState.Idle
    super.clear()
  }

  private showWelcome() {
    this.showInitAiView = true
    this.clear()
  }

  /** Opens a conversation; with `chosenId`, far enough back to show that answer and its question. */
  protected ConversationMessageList(id: string, chosenId?: string) {
    this.conversationId = id
    this.showInitAiView = false
    this.clear()
    ask(this, {
      url: 'ConversationMessageList',
      body: { id },
      onSuccess: data => {
        this.dataList_all = listIn<AiMessage>(data).map(shown).reverse()
        const index = chosenId === undefined ? -1 : this.dataList_all.findIndex(message => message.id === chosenId)
        this.getPageData(index < 0 ? pageSize : index + 2)
        if (index > 0) this.list.current?.scrollTo(this.dataList[index].key)
      },
      onFail: ({ status }) => status === conversationGone && this.showWelcome(),
      onNetworkError: '网络异常',
    })
  }

  private getPageData(count: number) {
    const older = this.dataList_all.splice(0, count)
    this.refreshState = this.dataList_all.length ? RefreshState.Idle : RefreshState.NoMoreData
    this.setMessages([...this.dataList, ...older])
  }

  protected onFooterRefresh() {
    if (!this.dataList_all.length) return
    this.refreshState = RefreshState.FooterRefreshing
    this.forceUpdate()
    this.cancelOlder = this.later(olderDelay, () => this.getPageData(pageSize))
  }

  protected send(question: Shown<AiMessage>) {
    if (this.dataList.length === 1) {
      // The question starts a conversation: nothing of the one that was open, or is still loading, belongs to it.
      this.conversationId = 0
      this.dataList_all = []
      this.requests.delete('ConversationMessageList')
    }
    if (this.conversationId) this.requestAnswer(question, this.conversationId, this.getParentMessageId())
    else this.ConversationSave(question)
  }

  private ConversationSave(question: Shown<AiMessage>) {
    const { contentType, timeout } = this.settings
    ask<{ id?: string } | null>(this, {
      url: 'ConversationSave',
      body: { chatAiPlatform: this.chatAiPlatform, title: question.content, contentType },
      timeout,
      ...this.failing(question),
      onSuccess: data => {
        if (!data?.id) return this.fail(question)
        this.conversationId = data.id
        this.remember(data.id)
        this.requestAnswer(question, data.id, '')
      },
    })
  }

  /** The service wants the oldest answer that is shown, not the newest. */
  private getParentMessageId() {
    return this.dataList.filter(({ role }) => role === 'Assistant').pop()?.id ?? ''
  }

  private remember(conversationId: string) {
    localRecords.saveConversationId(conversationId, this.chatAiPlatform, this.settings.aiType)
  }

  /** The stored record stays until the next question creates a conversation. */
  protected newConversation = () => {
    if (this.checkIdle()) this.showWelcome()
  }

  protected historyConversation(route: 'TopicListPage' | 'AIDraw_imgList_topList') {
    if (!this.checkIdle()) return
    const callback = ({ conversationId, chatAiPlatform, id }: ConversationChoice) => {
      this.chatAiPlatform = chatAiPlatform
      this.ConversationMessageList(conversationId, id)
      this.remember(conversationId)
    }
    push(route, { chatAiPlatform: this.chatAiPlatform, callback })
  }

  protected packagedDialog(text: string) {
    if (GlobalCache.ios_check) return
    this.confirm({ text, sure: '去充值', split: true, modal: true }, () => navigate('MemberPackageTabPage', {}))
  }

  protected recordCopy = (text: string) => MessageCopySave(this.conversationId, text)
}
