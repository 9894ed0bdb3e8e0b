import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import type { Ask } from '../../core/api/ask'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { Figure, Icon } from '../parts/controls'
import { DatedPage } from '../parts/DatedPage'
import { look } from '../parts/look'
import { type MonthSummary, monthOf } from '../records'
import { summaryCards } from './figures'

const { getW } = screenMetrics

const columns = [0, 1, 2]

/** The user's attendance figures of a month, on three cards that lead to the days behind them. */
export default class AttendanceStatisticsPage extends DatedPage<'AttendanceStatisticsPage', MonthSummary> {
  override source(): Ask<MonthSummary | null> {
    return { url: 'MonthStatisticsByUser', body: monthOf(this.date) }
  }

  override renderHeader() {
    return this.bar('考勤统计', { white: true })
  }

  override renderData() {
    if (!this.data?.statistics) return null
    return (
      <ScrollView contentContainerStyle={look.cards}>
        {summaryCards(this.data.statistics).map(({ title, rows, ...start }) => (
          <View key={title} style={look.card}>
            <Tap
              style={styles.head}
              onPress={() => push('AttendanceStatisticsDetailPage', { date: this.date, ...start })}
            >
              <Text style={[look.bold, look.fill]}>{title}</Text>
              <Text style={look.note}>查看明细</Text>
              <Icon source={images.rightjt()} size={10} />
            </Tap>
            {rows.map((row, i) => (
              <View key={i} style={styles.row}>
                {columns.map(at => (row[at] ? <Figure key={at} {...row[at]} /> : <View key={at} style={look.fill} />))}
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  head: { ...look.row, minHeight: 30 },
  row: { flexDirection: 'row', paddingVertical: getW(6) },
})
