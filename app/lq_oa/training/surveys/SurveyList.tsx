import { Image, StyleSheet, Text } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import { type List, ListPage } from '../../components/list/PagedList'
import { Tag } from '../../components/Tag'
import { given } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { asText } from '../../core/text/formats'
import type { Coded } from '../../core/types'
import { dueText, isPast } from '../deadline'
import { SurveyStatus } from './questions'

const { getW, getF } = screenMetrics

export interface QuestionnaireListItem {
  id?: string
  questionnaireId: string
  title?: string
  questionnaireType?: Coded
  score?: number
  endTime?: string
  reviser?: string
}

export const surveyTabs = [
  { title: '待完成', isComplete: 2, status: SurveyStatus.unfinished, event: 'refresh_unfinshSurvey_list' },
  { title: '暂存', isComplete: 3, status: SurveyStatus.temporary, event: 'refresh_temporarySurvey_list' },
  { title: '已完成', isComplete: 1, status: SurveyStatus.finished, event: 'refresh_finshSurvey_list' },
] as const

const examTag = { color: colors.main, background: '#F1F6FC' }
const otherTag = { color: '#F96531', background: '#FCF4F1' }

/** The user's questionnaires of one tab. */
export abstract class SurveyList extends ListPage<never, QuestionnaireListItem> {
  abstract tab: (typeof surveyTabs)[number]

  override list(): List<QuestionnaireListItem> {
    const { isComplete, event } = this.tab
    return {
      url: 'GetMeQuestionnaireList',
      query: keyWord => given({ sortOrder: 1, keyWord, isComplete }),
      overlay: 'pull',
      reloadOn: event,
      renderRow: row => this.renderRow(row),
    }
  }

  private renderRow({ questionnaireId, reviser, title, questionnaireType, score, endTime }: QuestionnaireListItem) {
    const { status } = this.tab
    const look = questionnaireType?.value === 2 ? examTag : otherTag
    const tag = <Tag text={asText(questionnaireType?.name).slice(0, 2)} {...look} />
    const open = () => push('QuestionSurveyDetailPage', { questionnaireId, reviser, status })
    if (status === SurveyStatus.finished) {
      const hasScore = Number(score) > 0
      return (
        <ListCard
          left={tag}
          title={<Text style={styles.plain}>{title}</Text>}
          right={
            <Text style={[styles.note, !hasScore && styles.noScore]}>{hasScore ? `得分：${score}` : '未出成绩'}</Text>
          }
          onPress={open}
        />
      )
    }
    const arrow = <Image source={images.ic_right_arrow()} style={styles.arrow} resizeMode="contain" />
    return (
      <ListCard left={tag} title={title} right={arrow} onPress={open}>
        <Text style={[styles.note, styles.deadline, !isPast(endTime) && styles.due]}>{dueText(endTime)}</Text>
      </ListCard>
    )
  }
}

const styles = StyleSheet.create({
  plain: { fontSize: getF(15), fontWeight: 'normal' },
  note: { fontSize: getF(13), color: colors.soft },
  noScore: { color: '#E94545' },
  deadline: { marginTop: getW(8) },
  due: { color: '#EE4F4C' },
  arrow: { width: getW(7), height: getW(13) },
})
