/*
 * Lays out punches for the attendance screens: a numbered timeline, a card for one punch and a
 * notice for a day without any. The timeline knows nothing of punches and leaves the content
 * beside a disc to renderItem, so a caller can put one card or several there. Two small functions
 * turn a punch record into texts that callers hand to the card.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, dateText } from '../../core/text/formats'
import type { PunchRecord } from '../records'
import { Icon } from './controls'
import { look } from './look'

const { getW, getF } = screenMetrics

interface NumberedListProps<T> {
  items: T[]
  /** A single entry is marked, too. */
  marksSingle?: boolean
  /**
   * The index i counts from 0, while the disc beside the entry shows i + 1.
   */
  renderItem(item: T, i: number): ReactNode
}

/** Entries in their order, each with a numbered disc that a dotted line joins to the next. */
export function NumberedList<T>({ items, marksSingle, renderItem }: NumberedListProps<T>) {
  return (
    <View style={styles.timeline}>
      {items.map((item, i) => (
        <View key={i} style={styles.entry}>
          {(marksSingle || items.length > 1) && (
            <View style={styles.rail}>
              <View style={styles.disc}>
                <Text style={styles.number}>{i + 1}</Text>
              </View>
              {i < items.length - 1 && (
                // iOS draws a dotted border only around all four sides, so three of them are clipped.
                <View style={styles.clip}>
                  <View style={styles.dots} />
                </View>
              )}
            </View>
          )}
          <View style={styles.content}>{renderItem(item, i)}</View>
        </View>
      ))}
    </View>
  )
}

/** The service names the kind "0" where it knows none. */
export const kindName = (punch?: PunchRecord) => asText(punch?.checkTypeJson?.name).replace(/^0$/, '')

/**
 * Asks for no more than a checkTime, so a caller need not have a whole PunchRecord.
 */
export const timeOf = ({ checkTime }: { checkTime?: string | null }) => dateText('HH:mm:ss', checkTime)

interface PunchCardProps {
  title: string
  /** Stands between the title and the kind. */
  children?: ReactNode
  /**
   * Shown in brackets. Null and the empty text that kindName makes of "0" leave out the brackets,
   * too.
   */
  kind?: string | null
  /**
   * Null or an empty text leaves out the whole row, icon included.
   */
  place?: string | null
}

/**
 * The double negations turn the texts into booleans: an empty string to the left of && would
 * itself become a child of a View, and React Native accepts text only inside a Text.
 */
export const PunchCard = ({ title, children, kind, place }: PunchCardProps) => (
  <View style={styles.card}>
    <View style={look.row}>
      <Text style={look.bold}>{title}</Text>
      {children}
      {!!kind && <Text style={[look.note, look.shrink]}>{`(${kind})`}</Text>}
    </View>
    {!!place && (
      <View style={look.row}>
        <Icon source={images.dwdzkq()} />
        <Text style={[look.note, look.shrink]}>{place}</Text>
      </View>
    )}
  </View>
)

export const NoPunches = () => (
  <View style={styles.none}>
    <Icon source={images.card_noRecord_icon()} size={110} />
    <Text style={look.note}>无打卡记录</Text>
  </View>
)

/**
 * The clip is 1 wide and the dotted box in it 4, so just the box's left border shows. The space
 * between entries is the bottom padding of content, not a gap of the timeline: that way the rail
 * is as tall as the whole entry and its line reaches the next disc.
 */
const styles = StyleSheet.create({
  timeline: { paddingHorizontal: getW(14) },
  entry: { flexDirection: 'row', gap: getW(10) },
  rail: { alignItems: 'center' },
  disc: {
    width: getW(18),
    height: getW(18),
    borderRadius: getW(9),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.main,
  },
  number: { fontSize: getF(11), color: colors.white },
  clip: { flex: 1, width: 1, overflow: 'hidden' },
  dots: { flex: 1, width: 4, borderWidth: 1, borderStyle: 'dotted', borderColor: '#bababa' },
  content: { flex: 1, gap: getW(8), paddingBottom: getW(14) },
  card: { ...look.card, backgroundColor: colors.field },
  none: { alignItems: 'center', gap: getW(6), paddingVertical: getW(14) },
})
