import { StyleSheet, Text, View } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import { type List, ListPage } from '../../components/list/PagedList'
import { colors } from '../../core/colors'
import { navigate, push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { dayText } from '../../core/text/formats'
import type { Coded, Id } from '../../core/types'

const { getW, getF } = screenMetrics

/** A bug that was raised against a task. */
interface DemandFeedback {
  id: Id
  startTime?: string
  endTime?: string
  testStageName?: Coded
  /** The tester. */
  realName?: string
  /** The bug's number. */
  content?: string
}

function linesOf({ startTime, endTime, testStageName, realName, content }: DemandFeedback) {
  return [
    [`提测时间：${dayText(startTime)}`, ...(endTime ? [`完成时间：${dayText(endTime)}`] : [])],
    [`测试阶段：${testStageName?.name ?? ''}`, `测试人员：${realName ?? ''}`],
    [`bug编号：${content ?? ''}`],
  ]
}

/** The bugs that testers raised against one development or test task. */
export default class Ev_TestFeedBackList extends ListPage<'Ev_TestFeedBackList', DemandFeedback> {
  override list(): List<DemandFeedback> {
    return {
      url: 'GetDemandFeedbackList',
      query: () => ({ demandPlanId: this.params.dataDic?.demandPlanId }),
      once: 'bare',
      rows: data => data,
      drop: 'replaced',
      isBlankWhenRefused: true,
      renderRow: row => this.renderRow(row),
    }
  }

  override renderHeader() {
    const onPress = () => push('Ev_submitBug', { isFormRn: 1, callback: () => this.reload() })
    return this.bar('测试反馈', { button: { text: '提bug', onPress } })
  }

  private renderRow(row: DemandFeedback) {
    return (
      <ListCard style={styles.card} onPress={() => navigate('Ev_bugDetail', { id: row.id, isFormRn: 1 })}>
        {linesOf(row).map((texts, i) => (
          <View key={i} style={styles.line}>
            {texts.map(text => (
              <Text key={text} style={styles.text}>
                {text}
              </Text>
            ))}
          </View>
        ))}
      </ListCard>
    )
  }
}

const styles = StyleSheet.create({
  card: { gap: getW(8) },
  line: { flexDirection: 'row' },
  text: { flex: 1, fontSize: getF(13), color: colors.text },
})
