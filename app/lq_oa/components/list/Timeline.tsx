import type { ReactNode } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

interface TimelineLook {
  /** One image for every row, in place of the large first dot and the small others. */
  marker?: ImageSourcePropType
  isDotted?: boolean
}

interface TimelineRowProps extends TimelineLook {
  isFirst: boolean
  /** No line runs down from its marker. */
  isLast?: boolean
  children: ReactNode
}

/** One row of a timeline, for a list that renders its own: `<TimelineRow isFirst={i === 0}>...</TimelineRow>`. */
export const TimelineRow = ({ isFirst, isLast, marker, isDotted, children }: TimelineRowProps) => (
  <View style={styles.row}>
    <View style={styles.rail}>
      <Image
        source={marker ?? (isFirst ? images.jlydl() : images.jlydh())}
        style={isFirst || marker ? styles.largeDot : styles.dot}
      />
      {!isLast && <View style={isDotted ? styles.dottedLine : styles.line} />}
    </View>
    <View style={styles.content}>{children}</View>
  </View>
)

/** The usual content of a row, a time over a text in a grey box: `<TimelineNote time={createTime} text={instructions} />`. */
export const TimelineNote = ({ time, text }: { time?: string | null; text?: string | null }) => (
  <>
    <Text style={styles.time}>{time}</Text>
    <View style={styles.box}>
      <Text style={styles.text}>{text}</Text>
    </View>
  </>
)

interface TimelineProps<T> extends TimelineLook {
  entries?: T[] | null
  renderEntry(entry: T, i: number): ReactNode
}

/**
 * What happened to a record, as dots on a line. It doesn't scroll by itself:
 * `<Timeline entries={plan.record} renderEntry={row => <TimelineNote time={row.createTime} text={row.instructions} />} />`.
 */
export const Timeline = <T,>({ entries, renderEntry, ...look }: TimelineProps<T>) => (
  <View style={styles.timeline}>
    {entries?.map((entry, i) => (
      <TimelineRow key={i} isFirst={i === 0} isLast={i === entries.length - 1} {...look}>
        {renderEntry(entry, i)}
      </TimelineRow>
    ))}
  </View>
)

const styles = StyleSheet.create({
  timeline: { paddingTop: getW(15), backgroundColor: colors.white },
  row: { flexDirection: 'row', paddingHorizontal: getW(15), backgroundColor: colors.white },
  rail: { width: getW(15), marginRight: getW(10), alignItems: 'center' },
  largeDot: { width: getW(15), height: getW(15) },
  dot: { width: getW(11), height: getW(11), marginVertical: getW(2) },
  line: { flex: 1, width: 1, backgroundColor: colors.line },
  // Phones dot a border only when all four sides have one.
  dottedLine: { flex: 1, width: 1, borderWidth: 1, borderRadius: 1, borderStyle: 'dotted', borderColor: '#CCC' },
  content: { flex: 1, paddingBottom: getW(16) },
  time: { fontSize: getF(12), lineHeight: getF(15), color: colors.faint },
  box: { marginTop: getW(8), padding: getW(10), borderRadius: getW(4), backgroundColor: colors.field },
  text: { fontSize: getF(13), lineHeight: getF(19), color: colors.text },
})
