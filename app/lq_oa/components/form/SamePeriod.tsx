import { StyleSheet, Text, View } from 'react-native'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { dateText } from '../../core/text/formats'
import { priorityColor } from '../../core/text/statuses'
import { BasePage } from '../page/BasePage'

const { getW, getF, getSmallDP } = screenMetrics

interface SamePeriodProps {
  /** Days as "2024-05-06"; nothing is asked before both are there. */
  startTime?: string
  endTime?: string
  /** Only the plans of these people. */
  userIds?: (string | number)[]
}

interface SameTimeDemandPlan {
  realName?: string
  startTime?: string
  endTime?: string
  planName?: string
  priority?: number
}

const heads = ['用户', '开始时间', '结束时间', '需求名称', '优先级']
const day = (text?: string) => dateText('YYYY-MM-DD', text)

/**
 * What is planned already in a period, so that somebody who plans more sees the load; nothing where there is none:
 * `<SamePeriod startTime={start} endTime={end} />`.
 */
export class SamePeriod extends BasePage<never, { plans: SameTimeDemandPlan[] }, SamePeriodProps> {
  override state = { plans: [] as SameTimeDemandPlan[] }
  private asked = ''

  override componentDidMount() {
    super.componentDidMount()
    this.reload()
  }

  override componentDidUpdate() {
    this.reload()
  }

  /** The rows of another question must not stand under this one's heading. */
  override reload() {
    const { startTime, endTime, userIds } = this.props
    const body = { startTime, endTime, userIds }
    const question = startTime && endTime ? JSON.stringify(body) : ''
    if (question === this.asked) return
    this.asked = question
    this.setState({ plans: [] })
    if (!question) return
    ask<SameTimeDemandPlan[]>(this, {
      url: 'CheckDemandPlanTime',
      body,
      overlay: false,
      onSuccess: plans => this.asked === question && this.setState({ plans: Array.isArray(plans) ? plans : [] }),
    })
  }

  override render() {
    const { plans } = this.state
    const { startTime, endTime } = this.props
    if (!plans.length) return null
    return (
      <View style={styles.table}>
        <Text style={styles.title}>
          {`${startTime} 至 ${endTime} 已有`}
          <Text style={styles.count}>{` ${plans.length} `}</Text>
          个需求需处理:
        </Text>
        <View style={[styles.row, styles.head]}>
          {heads.map(head => (
            <Text key={head} style={styles.cell}>
              {head}
            </Text>
          ))}
        </View>
        {plans.map(({ realName, startTime, endTime, planName, priority }, i) => (
          <View key={i} style={styles.row}>
            {[realName, day(startTime), day(endTime), planName].map((text, column) => (
              <Text key={column} style={styles.cell}>
                {text}
              </Text>
            ))}
            <Text style={[styles.cell, { color: priorityColor(priority) }]}>{priority}</Text>
          </View>
        ))}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  table: { margin: getW(12), borderWidth: getSmallDP(0.5), borderColor: colors.line, backgroundColor: colors.white },
  title: { padding: getW(8), fontSize: getF(12), color: colors.text, backgroundColor: '#FFF5F4' },
  count: { color: '#E94141' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: getW(31),
    paddingVertical: getW(4),
    borderTopWidth: getSmallDP(0.5),
    borderTopColor: colors.line,
  },
  head: { backgroundColor: colors.background },
  cell: { flex: 1, paddingHorizontal: getW(2), textAlign: 'center', fontSize: getF(11), color: colors.text },
})
