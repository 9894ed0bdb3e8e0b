import { ScrollView, StyleSheet } from 'react-native'
import { PullDown } from '../../../device/views/PullDown'
import { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { onNewDay } from '../../core/newDay'
import { recordIn } from '../../core/text/json'
import { DailyReportCard, MonthlyReportCard, WeeklyReportCard } from './ReportCard'

const refresh = () => void emit('refreshReportData', {})

/** The current daily, weekly and monthly report. */
export default class workReportList extends BasePage {
  override componentDidMount() {
    super.componentDidMount()
    // Android sends a JSON text, iOS the record itself.
    this.on('custerData', news => {
      if (recordIn<{ type?: string }>(news)?.type === 'refreshDaily') refresh()
    })
    onNewDay(this, refresh)
  }

  override renderHeader() {
    return this.bar('工作汇报', { white: true, isNotNeedBackIcon: true })
  }

  /** After a failure the cards unmount, so that a retry mounts them anew and they load. */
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

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.field }, cards: { paddingBottom: 20 } })
