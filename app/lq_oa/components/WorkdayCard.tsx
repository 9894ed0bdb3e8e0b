import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import type { MonthOvertime } from '../core/api/approvalServices'
import { colors } from '../core/colors'
import { images } from '../core/images'
import { screenMetrics } from '../core/screenMetrics'
import { shiftTimes } from '../core/session/personal'
import { minus2hour } from '../core/text/formats'
import type { TodayShift } from '../core/types'

const { getW, getF } = screenMetrics

interface WorkdayCardProps {
  title: string
  shift?: TodayShift
  overtime?: MonthOvertime
  style?: StyleProp<ViewStyle>
}

/** When the user works today, and last month's overtime: `<WorkdayCard title="今日考勤安排" shift={shift} />`. */
export function WorkdayCard({ title, shift, overtime, style }: WorkdayCardProps) {
  const times = shiftTimes(shift)
  const remaining = Number(minus2hour(overtime?.remainingTime))
  const columns: [name: string, icon: ImageSourcePropType, time?: string][] = times
    ? [
        ['上班', images.sb(), times.start],
        ['下班', images.xb(), times.end],
      ]
    : [['周末', images.mine_weeked_icon()]]
  return (
    <View style={[styles.card, style]}>
      <View style={styles.row}>
        <Image source={images.qd()} style={styles.clock} />
        <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.title, title.length > 18 && styles.longTitle]}>
          {title}
        </Text>
      </View>
      <View style={styles.columns}>
        {columns.map(([name, icon, time]) => (
          <View key={name} style={styles.column}>
            <View style={styles.row}>
              <Image source={icon} style={styles.icon} />
              <Text style={styles.text}>{name}</Text>
            </View>
            {time !== undefined && <Text style={[styles.time, time.length > 11 && styles.manyTimes]}>{time}</Text>}
          </View>
        ))}
      </View>
      <Text style={styles.overtime}>
        上月加班时间：总共<Text style={styles.figure}>{minus2hour(overtime?.totalTime)}</Text>小时,剩余
        <Text style={styles.figure}>{remaining > 0 ? remaining.toFixed(2) : 0}</Text>小时
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: getW(12),
    marginTop: getW(12),
    padding: getW(15),
    borderRadius: getW(8),
    backgroundColor: colors.white,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  clock: { width: getW(18), height: getW(18), marginRight: getW(8) },
  title: { flex: 1, fontSize: getF(14), fontWeight: 'bold', color: colors.text },
  /** A heading with a date fits into the drawer of a small phone. */
  longTitle: { fontSize: getF(getW(13)) },
  columns: { flexDirection: 'row', marginVertical: getW(16) },
  column: { flex: 1, alignItems: 'center', gap: getW(8) },
  icon: { width: getW(22), height: getW(22), marginRight: getW(6) },
  text: { fontSize: getF(14), color: colors.text },
  time: { maxWidth: '100%', fontSize: getF(16), fontWeight: 'bold', textAlign: 'center', color: colors.main },
  /** Three periods still fit beside three others. */
  manyTimes: { fontSize: getF(12) },
  overtime: {
    paddingTop: getW(12),
    borderTopWidth: 1,
    borderTopColor: colors.divider,
    fontSize: getF(12),
    lineHeight: getF(18),
    textAlign: 'center',
    color: colors.soft,
  },
  figure: { color: colors.main },
})
