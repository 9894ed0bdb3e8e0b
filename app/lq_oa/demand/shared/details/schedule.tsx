import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { ProgressBar } from '../../../components/ProgressBar'
import { Tag } from '../../../components/Tag'
import { colors } from '../../../core/colors'
import { images } from '../../../core/images'
import { screenMetrics } from '../../../core/screenMetrics'
import { dateText, delayDay } from '../../../core/text/formats'
import type { DemandPlan } from '../records'

const { getW, getF } = screenMetrics

/** The lines for one phase of a plan: its progress, its planned and actual period, and its delays. */

export type Phase = Pick<
  DemandPlan,
  'progress' | 'startTime' | 'endTime' | 'actualStartTime' | 'actualEndTime' | 'change' | 'overdueDays'
>

const day = (date?: string) => dateText('MM月DD日', date)

export const plannedText = ({ startTime, endTime }: Phase) => `${day(startTime)} 一 ${day(endTime)}`

export const actualText = ({ actualStartTime, actualEndTime }: Phase) =>
  actualStartTime ? `${day(actualStartTime)} 一 ${day(actualEndTime) || '至当前'}` : ' 一 '

/** A label with a text, or with anything else as its children. */
export const ScheduleLine = ({ label, text, children }: { label: string; text?: string; children?: ReactNode }) => (
  <View style={styles.line}>
    <Text style={styles.label}>{label}</Text>
    {children ?? <Text style={styles.text}>{text}</Text>}
  </View>
)

/** A bar with its percentage, or from 100 on with the done mark. */
export function ProgressLine({ label, progress }: { label: string; progress?: number }) {
  const isDone = Number(progress) >= 100
  return (
    <ScheduleLine label={label}>
      <ProgressBar value={progress} color={isDone ? '#53BF46' : undefined} style={styles.bar} />
      {isDone ? (
        <Image source={images.wcbfb()} aria-label="进度完成" style={styles.done} />
      ) : (
        <Text style={styles.text}>{`${progress ?? 0} %`}</Text>
      )}
    </ScheduleLine>
  )
}

/** Time changes, a late start and overdue days, each only where there are some. */
export function ScheduleBadges({ change, startTime, actualStartTime, overdueDays }: Phase) {
  const delay = delayDay(startTime, actualStartTime)
  const badges = [
    { count: change, text: `变更${change}次`, background: '#F59A23' },
    { count: delay, text: `推迟${delay}天`, background: '#9657ff' },
    { count: overdueDays, text: `逾期${overdueDays}天`, background: '#D31B1C' },
  ].filter(({ count }) => Number(count) > 0)
  if (!badges.length) return null
  return (
    <View style={styles.badges}>
      {badges.map(({ text, background }) => (
        <Tag key={text} text={text} color={colors.white} background={background} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: getW(8), marginTop: getW(6) },
  label: { fontSize: getF(13), color: colors.faint },
  text: { flexShrink: 1, fontSize: getF(13), color: colors.soft },
  bar: { width: getW(156), height: getW(9), borderRadius: getW(5) },
  done: { width: getW(15), height: getW(15) },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(6), marginTop: getW(8) },
})
