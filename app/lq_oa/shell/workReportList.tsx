import { ScrollView, StyleSheet } from 'react-native'
import { PullDown } from '../../device/PullDown'
import { BasePage } from '../components/BasePage'
import { withErrorBoundary } from '../components/withErrorBoundary'
import { EventName, emit } from '../core/events'
import { parseJson } from '../core/json'
import { DailyReportCard, MonthlyReportCard, WeeklyReportCard } from './ReportCard'

const refresh = () => void emit('refreshReportData', {})

/** The present reports of the day, the week and the month, one below the other. */
class workReportList extends BasePage {
  override componentDidMount() {
    super.componentDidMount()
    // Android sends a JSON text, iOS the record itself.
    this.on(EventName.custerData, news => {
      const { type } = (typeof news === 'string' ? parseJson(news) : news) ?? {}
      if (type === 'refreshDaily') refresh()
    })
  }

  override renderHeader() {
    return this.bar('工作汇报', { white: true, isNotNeedBackIcon: true })
  }

  /** After a failure the cards are built anew, and load with that. */
  override renderContent() {
    if (this.isShowNetWorkError()) return null
    return (
      <ScrollView
        style={styles.page}
        contentContainerStyle={styles.cards}
        refreshControl={<PullDown refreshing={false} onRefresh={refresh} />}
      >
        <DailyReportCard page={this} />
        <WeeklyReportCard page={this} />
        <MonthlyReportCard page={this} />
      </ScrollView>
    )
  }
}

export default withErrorBoundary(workReportList)

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#F6F7F8' }, cards: { paddingBottom: 20 } })
