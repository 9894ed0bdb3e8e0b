import { ask } from '../../core/api/ask'
import { responseMessage } from '../../core/api/post'
import { images } from '../../core/images'
import { asText } from '../../core/text/formats'
import { StoredConversationPage, type StoredConversationSettings } from '../conversation/StoredConversationPage'
import { gptStore } from '../core/gptStore'
import { type AiMessage, isOverQuota, isQuestion, type Shown, shownNow } from '../core/records'
import { DrawWelcomeView } from './DrawWelcomeView'
import { DrawAnswerBubble, DrawUserBubble } from './drawBubbles'
import { splitPrompt } from './drawings'
import { AiImagePreview } from './ImagePreview'

/** The drawing conversation: a description is answered with one to four images. */
export class AiDrawConversationPage extends StoredConversationPage {
  protected settings: StoredConversationSettings = {
    aiType: 'aiDraw',
    contentType: 2,
    timeout: 100_000,
    hasKeyButton: true,
    endText: '没有更早的数据啦...',
    Welcome: DrawWelcomeView,
    menu: [
      ['创作新图', images.aixht, this.newConversation],
      ['所有图片', images.allimgdhk, () => this.historyConversation('AIDraw_imgList_topList')],
    ],
    renderMessage: message =>
      isQuestion(message) ? (
        <DrawUserBubble itemDic={message} onResend={() => this.sureDialog(message)} onCopied={this.recordCopy} />
      ) : (
        <DrawAnswerBubble
          itemDic={message}
          reDraw={() => this.reDraw(message)}
          showImg={index => this.imgShow(index, message)}
        />
      ),
  }

  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_conversationId_draw', id => {
      // After "创作新图" the former conversation stays closed.
      if (id === this.conversationId && !this.showInitAiView) this.ConversationMessageList(id)
    })
  }

  protected requestAnswer(question: Shown<AiMessage>, conversationId: string, parentMessageId: string) {
    ask<{ id?: string; urls?: string[] } | null>(this, {
      url: 'ImagesGenerations',
      body: { conversationId, parentMessageId, ...splitPrompt(asText(question.content)) },
      timeout: this.settings.timeout,
      ...this.failing(question),
      onSuccess: (data, response) => {
        if (isOverQuota(response)) {
          this.fail(question, 0)
          gptStore.setDrawPackageMsg(responseMessage(response) || gptStore.drawPackageMsg)
          this.packagedDialog(gptStore.drawPackageMsg)
        } else if (data) {
          this.addAnswer(question, shownNow<AiMessage>({ id: data.id, content: JSON.stringify(data.urls) }))
          this.finish(question)
        } else this.fail(question)
      },
    })
  }

  /** Sends the description again, if it is among the messages shown. */
  private reDraw(answer: Shown<AiMessage>) {
    if (!this.checkIdle()) return
    const before = this.dataList[this.dataList.findIndex(({ key }) => key === answer.key) + 1]
    if (isQuestion(before)) this.pushMsg(asText(before.content))
  }

  private imgShow(index: number, answer: AiMessage) {
    this.open(close => <AiImagePreview itemDic={answer} index={index} showDialog={close} />)
  }
}
