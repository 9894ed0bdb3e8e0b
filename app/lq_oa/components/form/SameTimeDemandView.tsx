import { StyleSheet, Text, View } from 'react-native'
import { type Asker, ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { dayText } from '../../core/text/formats'
import { priorityColor } from '../../core/text/statuses'
import { BasePage } from '../page/BasePage'

const { getW, getF, getSmallDP } = screenMetrics

interface SameTimeDemandViewProps {
  /** Days as "2024-05-06"; nothing is requested until both are set. */
  startTime?: string
  endTime?: string
  /** Only the plans of these people. */
  userIds?: (string | number)[]
  /** Leaves out the column "用户". */
  hasNoUser?: boolean
  /** Each priority in its own colour instead of all in red. */
  hasPriorityColors?: boolean
  /** The page that shows its loading overlay during the request; by default none does. */
  page?: Asker
  /** A new value requests the same period again. */
  round?: number
}

interface SameTimeDemandPlan {
  realName?: string
  startTime?: string
  endTime?: string
  planName?: string
  priority?: number
}

const heads = ['用户', '开始时间', '结束时间', '需求名称', '优先级']

/**
 * The plans already due in a period, so that the user sees the workload; renders nothing without any:
 * `<SameTimeDemandView startTime={start} endTime={end} />`.
 */
export class SameTimeDemandView extends BasePage<never, { plans: SameTimeDemandPlan[] }, SameTimeDemandViewProps> {
  override state = { plans: [] as SameTimeDemandPlan[] }
  private lastRequest = ''

  override componentDidMount() {
    super.componentDidMount()
    this.reload()
  }

  override componentDidUpdate() {
    this.reload()
  }

  /** The rows of an earlier request must not show under the new period. */
  override reload() {
    const { startTime, endTime, userIds, page, round } = this.props
    const body = { startTime, endTime, userIds }
    const request = startTime && endTime ? JSON.stringify([body, round]) : ''
    if (request === this.lastRequest) return
    this.lastRequest = request
    this.setState({ plans: [] })
    if (!request) return
    ask<SameTimeDemandPlan[]>(page ?? this, {
      url: 'CheckDemandPlanTime',
      body,
      overlay: page ? undefined : false,
      // Without a message a failed request would look like a free period.
      onNetworkError: '网络异常',
      onSuccess: plans => this.lastRequest === request && this.setState({ plans: Array.isArray(plans) ? plans : [] }),
    })
  }

  override render() {
    const { plans } = this.state
    const { startTime, endTime, hasNoUser, hasPriorityColors } = this.props
    const firstColumn = hasNoUser ? 1 : 0
    if (!plans.length) return null
    return (
      <View style={styles.table}>
        <Text style={styles.title}>
          {`${startTime} 至 ${endTime} 已有`}
          <Text style={styles.count}>{` ${plans.length} `}</Text>
          个需求需处理:
        </Text>
        <View style={[styles.row, styles.head]}>
          {heads.slice(firstColumn).map(head => (
            <Text key={head} style={styles.cell}>
              {head}
            </Text>
          ))}
        </View>
        {plans.map(({ realName, startTime, endTime, planName, priority }, i) => (
          <View key={i} style={styles.row}>
            {[realName, dayText(startTime), dayText(endTime), planName].slice(firstColumn).map((text, column) => (
              <Text key={column} style={styles.cell}>
                {text}
              </Text>
            ))}
            <Text style={[styles.cell, hasPriorityColors ? { color: priorityColor(priority) } : styles.count]}>
              {priority}
            </Text>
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
