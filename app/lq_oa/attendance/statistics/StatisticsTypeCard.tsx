import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { minus2hour } from '../../core/text/formats'
import { Icon, IconButton, Link } from '../parts/controls'
import { look } from '../parts/look'
import type { AttendanceMonthStatistics, StatisticsDayEntry } from '../records'
import { entryText, type StatisticsKind } from './figures'

const { getW } = screenMetrics

interface Props {
  kind: StatisticsKind
  statistics: AttendanceMonthStatistics
  month: string | number
  entries: StatisticsDayEntry[]
  onHandle(): void
}

const amount = (value?: number | string | null) => (Number(value) > 0 ? <Text style={look.red}>{value}</Text> : 0)

export function StatisticsTypeCard({ kind, statistics, month, entries, onHandle }: Props) {
  const [isOpen, setIsOpen] = useState(true)
  const { typeName, count, time, icon, isFullAttendance } = kind
  const minutes = time && statistics[time]
  const [countUnit, duration, timeUnit] = isFullAttendance
    ? ['天', minus2hour(minutes), '工时']
    : ['次', minutes, '分钟']
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <Icon source={icon()} size={20} />
        <Text style={look.bold}>{typeName}</Text>
        <Text style={[look.note, look.fill]}>
          （共{amount(statistics[count])}
          {countUnit}，{amount(duration)}
          {timeUnit}）
        </Text>
        {entries.length > 0 && (
          <IconButton
            label={(isOpen ? '收起' : '展开') + typeName}
            source={isOpen ? images.hsjtxs() : images.hsjtxx()}
            onPress={() => setIsOpen(!isOpen)}
          />
        )}
      </View>
      {isOpen &&
        entries.map((entry, i) => (
          <View key={i} style={styles.line}>
            <Text style={[look.text, look.fill]}>{entryText(month, entry)}</Text>
            {!isFullAttendance && <Link text="处理" arrow={images.rightlsjt()} onPress={onHandle} />}
          </View>
        ))}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { ...look.card, gap: 0, marginTop: getW(10), marginHorizontal: getW(12), paddingVertical: getW(6) },
  line: { ...look.row, minHeight: getW(36) },
})
