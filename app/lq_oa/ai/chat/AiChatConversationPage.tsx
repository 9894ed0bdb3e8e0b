import { emit } from '../../core/events'
import { images } from '../../core/images'
import { asText } from '../../core/text/formats'
import { ChatUserBubble } from '../conversation/bubbles'
import { StoredConversationPage, type StoredConversationSettings } from '../conversation/StoredConversationPage'
import { gptStore } from '../core/gptStore'
import { type AiMessage, isQuestion, type Shown, shownNow } from '../core/records'
import { type AiStreamChunk, AnswerStream } from './AnswerStream'
import { ChatAnswerBubble } from './ChatAnswerBubble'
import { ChatWelcomeView } from './ChatWelcomeView'

/** The signals for a used-up package. The numbers 1 and 2 mean ordinary failures. */
const quotaSignals: unknown[] = ['1', '2']

/** The writing chat, whose answers are streamed. */
export class AiChatConversationPage extends StoredConversationPage {
  protected settings: StoredConversationSettings = {
    aiType: 'aiChat',
    contentType: 1,
    hasKeyButton: true,
    isWindowed: true,
    Welcome: ChatWelcomeView,
    menu: [
      ['新对话', images.aixht, this.newConversation],
      ['历史对话', images.ailidh, () => this.historyConversation('TopicListPage')],
    ],
    renderMessage: message =>
      isQuestion(message) ? (
        <ChatUserBubble itemDic={message} onResend={() => this.sureDialog(message)} onCopied={this.recordCopy} />
      ) : (
        <ChatAnswerBubble itemDic={message} onCopied={this.recordCopy} />
      ),
  }

  /** One is connected at most, but a broken answer can still be typed out beside it. */
  private streams = new Set<AnswerStream>()

  override componentWillUnmount() {
    super.componentWillUnmount()
    this.cancelStreams()
  }

  protected override clear() {
    this.cancelStreams()
    super.clear()
  }

  private cancelStreams() {
    for (const stream of this.streams) stream.cancel()
    this.streams.clear()
  }

  protected requestAnswer(question: Shown<AiMessage>, conversationId: string, parentMessageId: string) {
    let answer: Shown<AiMessage> | undefined
    const stream: AnswerStream = new AnswerStream(
      { conversationId, parentMessageId, content: asText(question.content) },
      {
        onOpen: ({ id, role }) => {
          answer = shownNow<AiMessage>({ id, role, typing: stream })
          this.addAnswer(question, answer)
        },
        // An event re-renders only the one bubble, not the page and its list.
        onType: () => emit('refresh_robot_msg'),
        onFail: signal => this.errorSSh(question, signal),
        onTyped: (content, isComplete) => {
          this.streams.delete(stream)
          if (answer && content) this.patch(answer.key, { content, typing: undefined })
          else this.setMessages(this.dataList.filter(({ key }) => key !== answer?.key))
          // An empty answer counts as a failure, so that the user can send the question again.
          if (isComplete && !content) this.fail(question)
          else this.finish(question)
        },
      },
    )
    this.streams.add(stream)
  }

  private errorSSh(question: Shown<AiMessage>, signal?: AiStreamChunk) {
    this.fail(question)
    if (!signal) return this.showToast('网络异常')
    if (!quotaSignals.includes(signal.id)) return this.showToast(asText(signal.content))
    if (signal.content) gptStore.setChatPackageMsg(asText(signal.content))
    this.packagedDialog(gptStore.chatPackageMsg)
  }
}
