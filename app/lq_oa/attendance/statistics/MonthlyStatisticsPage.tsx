import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { Figure, IconButton, Link } from '../parts/controls'
import { look } from '../parts/look'

const { getW } = screenMetrics

const totals = { dutyTime: 0, actualDutyTime: 0, clockTime: 0 }

const sections = [
  ['迟到', '2', '30分钟'],
  ['早退', '0', '0小时'],
  ['外出', '0', '0小时'],
  ['加班', '0', '0小时'],
  ['调休', '0', '0小时'],
  ['请假', '0', '0小时'],
  ['消考勤异常', '0', '0分钟'],
]

/** A layout with fixed sample content, which only a workbench entry opens. `AttendanceStatisticsPage` has the real figures. */
export default class MonthlyStatisticsPage extends BasePage<'MonthlyStatisticsPage'> {
  override render() {
    return (
      <ScrollView style={look.grey}>
        {this.bar('个人月统计')}
        <View style={look.cards}>
          <View style={[look.card, look.row]}>
            <Figure value={totals.dutyTime} caption="应出勤工时(小时)" />
            <Figure value={totals.actualDutyTime} caption="出勤工时(小时)" />
            <Figure value={totals.clockTime} caption="打卡工时(小时)" />
          </View>
          {sections.map(([title, count, figure]) => (
            <View key={title} style={styles.section}>
              <View style={look.row}>
                <Text style={[look.bold, look.fill]}>{title}</Text>
                <Text style={look.text}>{`${count}次`}</Text>
                <Text style={look.note}>{`(${figure})`}</Text>
                <IconButton label="展开" source={images.card_down_arrow()} />
              </View>
              <View style={look.row}>
                <Text style={look.text}>2021-10-08</Text>
                <Text style={look.text}>周五:</Text>
                <Text style={[look.text, look.fill]}>10分钟</Text>
                <Link text="异常处理" arrow={images.card_right_arrow()} />
              </View>
            </View>
          ))}
        </View>
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({ section: { ...look.card, gap: 0, paddingVertical: getW(4) } })
