import { createRef, type ReactElement, type ReactNode } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { StayAwake } from '../../../device/views/StayAwake'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { RefreshState } from '../../core/api/paging'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { isChat } from '../../core/text/formats'
import { chatAiType } from '../../core/text/statuses'
import { type AiTaskPrompt, type AiType, type Message, ReqStatus, type Shown, shownNow } from '../core/records'
import type { MenuEntry } from '../input/AiInputBar'
import { AiInputContainer } from '../input/AiInputContainer'
import { aiColors } from './aiColors'
import { MessageList } from './MessageList'
import { WelcomeBackground } from './WelcomeView'

const { getW } = screenMetrics

/** The settings in which the three conversation pages differ. */
export interface ConversationSettings<M> {
  aiType: AiType
  /** What the input bar's menu offers after "AI应用". */
  menu: MenuEntry[]
  hasKeyButton?: boolean
  /** Messages far out of view are unmounted. */
  isWindowed?: boolean
  /** Stands above the oldest message of a long conversation. */
  endText?: string
  /** Shows, in place of the list, while no conversation is open. */
  Welcome?(): ReactNode
  /** Called again only for a message that has changed. */
  renderMessage(message: Shown<M>): ReactElement
}

const failureDelay = 1500
const resendDelay = 500

/**
 * A conversation with one of the assistants: the messages, the input area, and at most one pending question, which can
 * fail and be sent again. A page gives its `settings`, how a question is sent and where older messages come from.
 */
export abstract class ConversationPage<M extends Message> extends BasePage {
  protected abstract settings: ConversationSettings<M>

  /** Newest first. Not in the state: the next event of a stream must see it before the next render. */
  protected dataList: Shown<M>[] = []
  protected refreshState: RefreshState = RefreshState.Idle
  protected showInitAiView = false
  /** Examples for the voice panel. */
  protected propsList?: AiTaskPrompt[]
  protected list = createRef<MessageList<M>>()
  private input = createRef<AiInputContainer>()
  /** The key of the pending question, from adding it until its answer is shown in full or has failed. */
  private pendingKey?: string

  /** Sends a question that is in the list already; must end in `finish` or `fail`. */
  protected abstract send(question: Shown<M>): void
  /** The user has scrolled to the oldest message. */
  protected abstract onFooterRefresh(): void
  /** Lies over the list. */
  protected renderOverlay?(): ReactNode
  protected onVoice?(): void

  protected get isReq() {
    return !!this.pendingKey
  }

  /** True if no question is pending; otherwise shows a toast. */
  protected checkIdle() {
    return isChat(this.isReq, false)
  }

  override holdsInput() {
    return this.isReq || !!this.input.current?.state.inputStr
  }

  protected setMessages(dataList: Shown<M>[]) {
    this.dataList = dataList
    this.forceUpdate()
  }

  protected patch(key: string, change: Partial<M> | { reqStatus: number }) {
    this.setMessages(this.dataList.map(message => (message.key === key ? { ...message, ...change } : message)))
  }

  /** Empties the list and drops the pending question. */
  protected clear() {
    this.pendingKey = undefined
    this.requests.clear()
    this.setMessages([])
  }

  protected pushMsg(text: string, more?: Partial<M>) {
    if (!this.checkIdle()) return
    if (!text.trim()) return this.showToast('请输入您要提问的内容')
    this.addUserMsg({ ...more, content: text } as Partial<M>)
  }

  protected addUserMsg(fields: Partial<M>) {
    const question = shownNow<M>({ ...fields, role: 'User' }, ReqStatus.waiting)
    this.pendingKey = question.key
    this.showInitAiView = false
    this.setMessages([question, ...this.dataList])
    this.list.current?.scrollToNewest()
    this.send(question)
  }

  protected addAnswer(question: Shown<M>, answer: Shown<M>) {
    this.dataList = [answer, ...this.dataList]
    this.patch(question.key, { reqStatus: ReqStatus.done })
  }

  /** Lets the user ask again, unless a newer question is pending by now. */
  protected finish(question: Shown<M>) {
    if (this.pendingKey === question.key) this.pendingKey = undefined
    this.forceUpdate()
  }

  protected fail(question: Shown<M>, delay = failureDelay) {
    this.finish(question)
    this.later(delay, () => this.patch(question.key, { reqStatus: ReqStatus.failed }))
  }

  /** For `ask`: a refused or lost request fails its question. */
  protected failing(question: Shown<M>) {
    return {
      overlay: false as const,
      onFail: () => this.fail(question),
      onNetworkError: () => {
        this.showToast('网络异常')
        this.fail(question)
      },
    }
  }

  protected sureDialog(question: Shown<M>) {
    this.confirm({ text: '重发该消息？', sure: '重发', split: true, modal: true }, () => this.resend(question))
  }

  /** Removes the question and all newer messages, and sends it again. Until then no other question can be sent. */
  private resend(question: Shown<M>) {
    const index = this.dataList.findIndex(({ key }) => key === question.key)
    if (index < 0 || !this.checkIdle()) return
    // Not the question's own key: its broken answer may still be typed out, and `finish` then clears that key.
    const key = `${question.key} again`
    this.pendingKey = key
    this.setMessages(this.dataList.slice(index + 1))
    this.later(resendDelay, () => this.pendingKey === key && this.addUserMsg(question))
  }

  private loadOlder = () => this.onFooterRefresh()

  override renderHeader() {
    const { aiType, hasKeyButton } = this.settings
    const right = hasKeyButton && !GlobalCache.ios_check && (
      <Tap label="秘钥设置" style={styles.keyButton} onPress={() => push('UserRobotKeyPage', {})}>
        <Image source={images.settingkey()} style={styles.keyIcon} />
      </Tap>
    )
    return this.bar(chatAiType(aiType) ?? '', {
      white: true,
      right,
      ...(this.showInitAiView && { viewStyle: styles.clearBar }),
    })
  }

  override renderContent() {
    const { Welcome, endText, isWindowed, renderMessage } = this.settings
    if (this.showInitAiView && Welcome) return <Welcome />
    return (
      <MessageList
        ref={this.list}
        messages={this.dataList}
        refreshState={this.refreshState}
        endText={endText}
        isWindowed={isWindowed}
        renderMessage={renderMessage}
        onFooterRefresh={this.loadOlder}
      />
    )
  }

  /** The overlays cover the messages only: title bar and input stay usable. */
  override render() {
    return (
      <View style={styles.page}>
        {this.showInitAiView && <WelcomeBackground />}
        {this.renderHeader()}
        <View style={styles.body}>
          {this.renderContent()}
          {this.renderOverlay?.()}
          {this.loadingView()}
        </View>
        <AiInputContainer
          ref={this.input}
          isReq={this.isReq}
          menu={this.settings.menu}
          propsList={this.propsList}
          pushMsg={text => this.pushMsg(text)}
          onVoice={() => this.onVoice?.()}
        />
        {this.layers()}
        {/* A phone that locks itself breaks off the answer. */}
        {this.isReq && <StayAwake />}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: aiColors.page },
  body: { flex: 1, zIndex: 0 },
  clearBar: { backgroundColor: 'transparent' },
  keyButton: { height: getW(45), paddingHorizontal: getW(15), justifyContent: 'center' },
  keyIcon: { width: getW(20), height: getW(20) },
})
