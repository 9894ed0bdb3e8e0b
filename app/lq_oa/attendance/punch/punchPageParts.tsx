import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, hoursText } from '../../core/text/formats'
import { CloseButton, Figure, IconButton } from '../parts/controls'
import { look } from '../parts/look'
import type { AttendanceMonthStatistics } from '../records'
import { abnormalMark, appliedMark } from './punching'
import { Dot } from './WeekMonthCalendar'

const { getW, getF } = screenMetrics

interface FiguresRowProps {
  statistical?: AttendanceMonthStatistics | null
  onPress(): void
}

/** The month's main figures; all read 0 until they are known. */
export function FiguresRow({ statistical, onPress }: FiguresRowProps) {
  const { actualLateTime, actualLateNumber, earlyTime, earlyNumber, paidLeaveTime, overtimeTime } = statistical ?? {}
  const hours = (minutes?: number | null) => ({ value: statistical ? hoursText(minutes) : 0, unit: '小时' })
  const late = Number(actualLateTime) >= 60 ? hours(actualLateTime) : { value: actualLateTime ?? 0, unit: '分钟' }
  return (
    <View style={styles.figures}>
      <Figure {...late} caption={`迟到·${asText(actualLateNumber)}次`} isRed />
      <Figure {...hours(earlyTime)} caption={`早退·${asText(earlyNumber)}次`} isRed />
      <Figure {...hours(paidLeaveTime)} caption="调休" />
      <Figure {...hours(overtimeTime)} caption="加班" />
      <IconButton label="考勤统计" source={images.card_right_arrow()} onPress={onPress} />
    </View>
  )
}

/** Explains the calendar's dots until the user closes it. */
export function Legend() {
  const [showAbnormalView, setShowAbnormalView] = useState(true)
  if (!showAbnormalView) return null
  return (
    <View style={styles.legend}>
      <View style={look.fill}>
        <View style={look.row}>
          <Dot mark={abnormalMark} />
          <Text style={look.note}>当天存在异常：迟到、早退、缺卡</Text>
        </View>
        <View style={look.row}>
          <Dot mark={appliedMark} />
          <Text style={look.note}>当天提交过：请假、加班、调休、补卡</Text>
        </View>
      </View>
      <CloseButton onPress={() => setShowAbnormalView(false)} />
    </View>
  )
}

export const PunchTabs = ({ tabType, onPress }: { tabType: number; onPress(tabType: number): void }) => (
  <View role="tablist" style={styles.tabs}>
    {['上下班打卡', '外出上报'].map((title, i) => (
      <Tap
        key={title}
        role="tab"
        aria-selected={i === tabType}
        style={[styles.tab, i !== tabType && styles.greyed]}
        onPress={() => onPress(i)}
      >
        <Text style={[styles.tabTitle, i === tabType && styles.chosenTitle]}>{title}</Text>
      </Tap>
    ))}
  </View>
)

const styles = StyleSheet.create({
  figures: { flexDirection: 'row', alignItems: 'center', paddingVertical: getW(8), paddingLeft: getW(4) },
  legend: {
    ...look.row,
    marginHorizontal: getW(12),
    paddingLeft: getW(10),
    paddingVertical: getW(3),
    borderRadius: getW(4),
    backgroundColor: colors.field,
  },
  tabs: { flexDirection: 'row' },
  tab: { flex: 1, height: getW(42), alignItems: 'center', justifyContent: 'center' },
  greyed: { backgroundColor: '#ECEEF1' },
  tabTitle: { fontSize: getF(15), color: colors.faint },
  chosenTitle: { fontWeight: 'bold', color: colors.main },
})
