import { StyleSheet, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { ask } from '../../core/api/ask'
import { type Step, save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { Toast } from '../../core/toast'
import { isPast } from '../deadline'
import { AnswerCard } from './AnswerCard'
import { answered, caughtUp, type Draft, draftStore, sent, stillOpen, unsent, withDraft } from './drafts'
import { QuestionPager } from './QuestionPager'
import {
  type Answer,
  itemsIn,
  openItems,
  pagesOf,
  type QuestionItem,
  type Questionnaire,
  SurveyStatus,
} from './questions'
import { QuestionView } from './questionViews'
import { DescriptionPanel, ExitTip } from './surveyDialogs'

interface State {
  questionnaire?: Questionnaire
  items: QuestionItem[]
  layer?: 'answerCard' | 'exitTip' | 'description'
}

/** A questionnaire to answer page by page, or to review once it is handed in. Every answer is kept on the phone at once. */
export default class QuestionSurveyDetailPage extends BasePage<'QuestionSurveyDetailPage', State> {
  override state: State = { items: [] }
  private draft: Draft = {}
  /** Checked once, when the questionnaire has loaded: if the user began in time, the service decides. */
  private isPastDeadline = false
  /** The draft with which the user came back to the app, until the answers that they gave on another device have come. */
  private draftOnReturn?: Draft

  private get isReview() {
    return this.params.status === SurveyStatus.finished
  }

  override componentDidMount() {
    super.componentDidMount()
    this.reload()
    this.onReturn(() => {
      if (!this.state.questionnaire || this.isReview) return
      this.draftOnReturn ??= this.draft
      this.catchUp('return')
    })
  }

  override paramsChanged() {
    this.dropPrevious()
    this.draft = {}
    this.draftOnReturn = undefined
    this.hideNetWorkError()
    this.setState({ questionnaire: undefined, items: [], layer: undefined })
    this.reload()
  }

  override holdsInput() {
    return Object.keys(this.draft).length > 0
  }

  override reload() {
    ask<Questionnaire | null>(this, {
      url: 'GetMeQuestionnaireDetail',
      body: { id: this.params.questionnaireId },
      overlay: 'white',
      onNetworkError: 'view',
      onSuccess: questionnaire => this.show(questionnaire ?? {}),
    })
  }

  private show(questionnaire: Questionnaire) {
    const items = itemsIn(questionnaire.controlValue)
    if (!items) return this.showToast('问卷数据异常')
    this.isPastDeadline = isPast(questionnaire.endTime)
    if (this.isReview) return this.setState({ questionnaire, items })
    const { questionnaireId } = this.params
    draftStore(questionnaireId).load(draft => {
      if (!this.isAlive || questionnaireId !== this.params.questionnaireId) return
      this.draft = stillOpen(items, draft)
      this.setState({ questionnaire, items: withDraft(items, this.draft) })
    })
  }

  private answer(sortIndex: number, value: Answer) {
    this.setState(({ items }) => ({ items: items.map((item, i) => (i === sortIndex ? { ...item, value } : item)) }))
    if (this.isReview) return
    this.keep(answered(this.state.items, this.draft, sortIndex, value))
  }

  private keep(draft: Draft) {
    this.draft = draft
    draftStore(this.params.questionnaireId).save(draft)
  }

  /**
   * Takes over what was answered on another device, without a word: a save sends all answers, and would empty there what isn't
   * answered here. The layers' request is of a `kind` of its own, so that it doesn't discard the response of the return.
   */
  private catchUp(kind: 'return' | 'layer') {
    ask<Questionnaire | null>(this, {
      url: 'GetMeQuestionnaireDetail',
      body: { id: this.params.questionnaireId },
      kind,
      overlay: false,
      quiet: true,
      onSuccess: questionnaire => {
        const stored = itemsIn(questionnaire?.controlValue)
        if (!stored?.length) return
        const { draft, items } = caughtUp(this.state.items, stored, this.draft, this.draftOnReturn)
        this.draftOnReturn = undefined
        this.keep(draft)
        this.setState({ items })
      },
    })
  }

  private submit(isComplete: typeof SurveyStatus.finished | typeof SurveyStatus.temporary) {
    this.closeLayer()
    const { questionnaireId: id, status } = this.params
    const { questionnaire: { title, desc } = {}, items } = this.state
    const isTemporary = isComplete === SurveyStatus.temporary
    const stored = draftStore(id)
    save(this, {
      url: 'AddMeQuestionnaire',
      check: [[this.isPastDeadline, '提交时间已截止']],
      body: () => {
        this.keep(sent(this.draft))
        return { id, title, desc, isComplete, controlValue: JSON.stringify(items) }
      },
      // Here and not as a step, so that the draft also goes when the user has left before the response.
      after: (_data, { message }): Step[] => {
        stored.load(draft => stored.save(isTemporary ? unsent(items, draft) : {}))
        Toast.showJs(isTemporary ? '暂存成功' : message)
        const list = status === SurveyStatus.temporary ? 'refresh_temporarySurvey_list' : 'refresh_unfinshSurvey_list'
        return [['refreshDoneToday', ''], 'leave', [list, {}]]
      },
    })
  }

  private closeLayer = () => this.setState({ layer: undefined })

  private openWhileAnswering(layer: State['layer']) {
    if (this.isReview) return
    // The layers count the open questions.
    if (this.draftOnReturn) this.catchUp('layer')
    this.setState({ layer })
  }

  override renderHeader() {
    return this.bar(this.state.questionnaire?.title ?? '', {
      white: true,
      onBack: () =>
        this.params.status === SurveyStatus.unfinished ? this.openWhileAnswering('exitTip') : this.leave(),
      button: { text: '问卷说明', icon: images.ic_desc_icon(), onPress: () => this.setState({ layer: 'description' }) },
    })
  }

  override renderContent() {
    const { questionnaire, items } = this.state
    const pages = pagesOf(items)
    return (
      <View style={styles.page}>
        {pages.length > 0 && (
          <QuestionPager
            count={pages.length}
            onPastEnd={() => this.openWhileAnswering('answerCard')}
            onPastStart={() => this.openWhileAnswering('exitTip')}
            renderPage={i => (
              <QuestionView
                {...pages[i]}
                pageCount={pages.length}
                isReview={this.isReview}
                answerValue={questionnaire?.answerValue}
                onAnswer={value => this.answer(pages[i].sortIndex, value)}
              />
            )}
          />
        )}
        {this.renderLayer()}
      </View>
    )
  }

  private renderLayer() {
    const { questionnaire, items, layer } = this.state
    const leave = () => this.leave()
    if (layer === 'description')
      return <DescriptionPanel questionnaire={questionnaire} reviser={this.params.reviser} onClose={this.closeLayer} />
    if (layer === 'exitTip')
      return <ExitTip openCount={openItems(items).length} onConfirm={leave} onClose={this.closeLayer} />
    return (
      layer === 'answerCard' && (
        <AnswerCard
          title={questionnaire?.title}
          items={items}
          onSave={() => this.submit(SurveyStatus.temporary)}
          onHandIn={() => this.submit(SurveyStatus.finished)}
          onClose={this.closeLayer}
          onBack={leave}
        />
      )
    )
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } })
