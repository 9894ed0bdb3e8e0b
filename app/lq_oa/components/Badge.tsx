/*
 * Draws a small count, such as that of unread messages, or nothing when there is none to show.
 */
import { StyleSheet, Text } from 'react-native'
import { colors } from '../core/colors'
import { screenMetrics } from '../core/screenMetrics'

const { getW, getF } = screenMetrics

/** A count on a red disc, "99+" above 99 and nothing at 0: `<Badge count={unread} />`. */
export function Badge({ count }: { count?: number | string }) {
  // The number 0 is falsy but the text "0" isn't, so it needs a test of its own.
  if (!count || count === '0') return null
  // "120" and 120 both become "99+", while 99 stays.
  return <Text style={styles.badge}>{Number(count) > 99 ? '99+' : count}</Text>
}

const styles = StyleSheet.create({
  badge: {
    minWidth: getW(16),
    height: getW(16),
    lineHeight: getF(getW(16)),
    paddingHorizontal: getW(4),
    borderRadius: getW(8),
    overflow: 'hidden',
    backgroundColor: '#EA574C',
    color: colors.white,
    fontSize: getF(10),
    textAlign: 'center',
  },
})
