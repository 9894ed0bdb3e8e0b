import { ScrollView, StyleSheet, Text } from 'react-native'
import { RecordPage } from '../../components/page/RecordPage'
import type { Ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { listIn } from '../../core/text/json'
import { GradePersonCard } from './GradePersonCard'
import { type MutualScoreDetail, type ScoreItem, type Scores, withScores } from './scores'

const { getW, getF } = screenMetrics

interface State {
  items: ScoreItem[]
  /** By the position of the person. */
  entered: Record<number, Scores | undefined>
}

/** One scoring task with a card for each person, to fill in or, once it is sent, to read. */
export default class GradeAnnualDetail extends RecordPage<'GradeAnnualDetail', MutualScoreDetail, State> {
  override state: State = { items: [], entered: {} }

  override source(): Ask<MutualScoreDetail> {
    return {
      url: 'GetMutualScore',
      body: { id: this.params.id },
      onNetworkError: '网络异常',
      onSuccess: task => this.setState({ items: listIn(task?.mutualContentJson), entered: {} }),
    }
  }

  override holdsInput() {
    return Object.keys(this.state.entered).length > 0
  }

  private enter = (person: number, item: number, score: number) =>
    this.setState(({ entered }) => ({ entered: { ...entered, [person]: { ...entered[person], [item]: score } } }))

  private submit = () => {
    const { items, entered } = this.state
    const userList = (this.record?.userList ?? []).map((person, i) => withScores(person, items, entered[i]))
    save(this, {
      url: 'AddMutualScore',
      check: [[!userList.length || userList.some(person => !person.totalScore), '有未输入分数或大于分值数']],
      body: () => ({ id: this.params.id, userList }),
      after: ['toast', ['refresh_gradeUn_list'], ['refresh_gradeEnd_list'], 'leave'],
    })
  }

  override renderHeader() {
    const onPress = () => this.confirm({ text: '是否确认提交', modal: true }, this.submit)
    return this.bar('评分详情', { white: true, button: !this.params.isEnd && { text: '提交', onPress } })
  }

  override renderRecord({ mutualName, userList }: MutualScoreDetail) {
    const { items, entered } = this.state
    return (
      <ScrollView
        style={styles.page}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
      >
        <Text style={styles.name}>{mutualName}</Text>
        {userList?.map((person, i) => (
          <GradePersonCard
            key={i}
            index={i}
            person={person}
            items={items}
            scores={entered[i]}
            isEnd={this.params.isEnd}
            onScore={this.enter}
          />
        ))}
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  content: { paddingBottom: getW(40) },
  name: {
    padding: getW(15),
    textAlign: 'center',
    fontSize: getF(16),
    fontWeight: 'bold',
    color: colors.text,
    backgroundColor: colors.white,
  },
})
