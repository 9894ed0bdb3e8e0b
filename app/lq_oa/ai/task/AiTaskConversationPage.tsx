import type { KeyboardEvent } from 'react-native'
import { ask } from '../../core/api/ask'
import { RefreshState } from '../../core/api/paging'
import { emit } from '../../core/events'
import type { UploadedFile } from '../../core/host/files'
import { images } from '../../core/images'
import { listIn } from '../../core/text/json'
import { ConversationPage, type ConversationSettings } from '../conversation/ConversationPage'
import { type AiTaskMessage, type AiTaskPrompt, isOverQuota, isQuestion, type Shown, shown } from '../core/records'
import { withHistoryPage, withoutExchange } from './history'
import { PromptSuggestionPanel } from './PromptSuggestionPanel'
import { TaskFormCard } from './TaskFormCard'
import {
  TaskImageBubble,
  TaskLinkCard,
  TaskOptionsBubble,
  TaskTextBubble,
  TaskUserBubble,
  uploadOption,
} from './taskBubbles'
import { uploadImages } from './uploadImages'

const pageSize = 10
/** After so many full pages in a row without a new message, loading stops and the list offers to retry. */
const maxRepeatedPages = 5
const component = { text: 1, images: 2, forms: [30, 50] }
const approvalRelation = 30

/** The task assistant, which turns requests into office forms. It has one conversation, kept by the service. */
export class AiTaskConversationPage extends ConversationPage<AiTaskMessage> {
  protected settings: ConversationSettings<AiTaskMessage> = {
    aiType: 'aiTask',
    endText: '没有更早的数据啦...',
    menu: [['上传图片', images.allimgdhk, () => this.aiUploadImg()]],
    renderMessage: message => this.renderMessage(message),
  }

  protected override propsList: AiTaskPrompt[] = []
  /** The suggestions lie over the list. */
  private showInputView = false
  /** The history page that is due. */
  private pageIndex = 0
  private replyIds = new Set<string>()

  override componentDidMount() {
    super.componentDidMount()
    this.loadHistory(0, () => this.PromptList())
  }

  override _keyboardWillShow(_event: KeyboardEvent) {
    this.setSuggestions(false)
  }

  protected override onVoice() {
    this.setSuggestions(false)
  }

  private setSuggestions(isShown: boolean) {
    this.showInputView = isShown
    this.forceUpdate()
  }

  private PromptList() {
    ask(this, {
      url: 'PromptList',
      onSuccess: data => {
        if (!data) return
        this.propsList = listIn<AiTaskPrompt>(data).filter(({ prompt }) => prompt)
        this.setSuggestions(true)
      },
    })
  }

  protected onFooterRefresh() {
    this.loadHistory(0)
  }

  private loadHistory(repeatedPages: number, onResponse?: () => void) {
    const { pageIndex } = this
    this.setRefreshState(pageIndex ? RefreshState.FooterRefreshing : RefreshState.HeaderRefreshing)
    const onFail = () => this.setRefreshState(RefreshState.Failure)
    ask<{ list?: unknown } | null>(this, {
      url: 'AiAssistantConversationPage',
      body: { pageIndex, pageSize, sortField: '', sortOrder: '' },
      overlay: pageIndex ? false : undefined,
      onResponse,
      onSuccess: data => this.takePage(listIn<AiTaskMessage>(data?.list), repeatedPages),
      onFail,
      onNetworkError: onFail,
    })
  }

  private takePage(page: AiTaskMessage[], repeatedPages: number) {
    const shownCount = this.dataList.length
    this.dataList = withHistoryPage(this.dataList, page, this.replyIds)
    this.pageIndex += 1
    const idList = page.filter(({ isRead }) => isRead === false).map(({ id }) => id)
    if (idList.length) ask(this, { url: 'SetRead', body: { idList }, quiet: true })

    if (page.length < pageSize) this.setRefreshState(RefreshState.NoMoreData)
    else if (this.pageIndex > 1 && this.dataList.length > shownCount) this.setRefreshState(RefreshState.Idle)
    else if (repeatedPages < maxRepeatedPages) this.loadHistory(repeatedPages + 1)
    else this.setRefreshState(RefreshState.Failure)
  }

  private setRefreshState(state: RefreshState) {
    this.refreshState = state
    this.forceUpdate()
  }

  protected send(question: Shown<AiTaskMessage>) {
    const { componentType = component.text, content, formAction } = question
    // The service wants a comma after each file's id, also after the last.
    const prompt = Array.isArray(content) ? content.map(({ id }) => `${id},`).join('') : content
    this.setSuggestions(false)
    ask<AiTaskMessage | null>(this, {
      url: 'AiAssistantConversation',
      body: { componentType, parentId: formAction?.parentId, prompt },
      timeout: 30_000,
      ...this.failing(question),
      onSuccess: (reply, response) => {
        if (isOverQuota(response)) return this.fail(question, 0)
        if (!reply) return this.fail(question)
        if (!this.replyIds.has(reply.id)) this.dataList = withoutExchange(this.dataList, reply.id)
        this.replyIds.add(reply.id)
        this.addAnswer(question, shown(reply))
        const form = formAction && this.dataList.find(({ id }) => id === formAction.parentId)
        if (form) this.patch(form.key, { componentStatus: formAction.status })
        this.finish(question)
        // It may have filed the application, which the workbench counts.
        if (reply.relationType === approvalRelation && reply.relationId) emit('refreshDoneToday', '')
      },
    })
  }

  private aiUploadImg() {
    uploadImages(this, files => this.pushImg(files))
  }

  private pushImg(files: UploadedFile[]) {
    if (!this.checkIdle()) return
    this.addUserMsg({ componentType: component.images, content: files.map(file => ({ ...file, filePath: file.path })) })
  }

  private renderMessage(message: Shown<AiTaskMessage>) {
    const { id, componentType = component.text, relationType, relationId, contentEx } = message
    if (isQuestion(message))
      return componentType === component.images ? (
        <TaskImageBubble itemDic={message} />
      ) : (
        <TaskUserBubble itemDic={message} onResend={() => this.sureDialog(message)} />
      )
    if (component.forms.includes(componentType))
      return (
        <TaskFormCard
          itemDic={message}
          aiUploadImg={() => this.isReq || this.aiUploadImg()}
          onDecide={(text, status) => this.isReq || this.pushMsg(text, { formAction: { parentId: id, status } })}
        />
      )
    if (relationType === approvalRelation && relationId) return <TaskLinkCard itemDic={message} />
    if (!contentEx?.length) return <TaskTextBubble itemDic={message} />
    return (
      <TaskOptionsBubble
        itemDic={message}
        onChoose={option => (option === uploadOption ? this.aiUploadImg() : this.pushMsg(option))}
      />
    )
  }

  protected override renderOverlay() {
    const close = () => this.setSuggestions(false)
    const choose = (prompt: string) => {
      close()
      this.pushMsg(prompt)
    }
    return this.showInputView && <PromptSuggestionPanel propsList={this.propsList} onChoose={choose} onClose={close} />
  }
}
