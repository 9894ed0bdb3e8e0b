import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../../core/colors'
import { screenMetrics } from '../../../core/screenMetrics'

const { getW, getF, swidth } = screenMetrics

/** The label of each counter by its field in the service's response; several pages make a pager. */
export type CounterPages = Record<string, string>[]

export type Statistics = Record<string, number | null | undefined>

/** The numbers above a list of plans; 0 until they have loaded. */
export function Counters({ pages, numbers }: { pages: CounterPages; numbers?: Statistics }) {
  const [index, setIndex] = useState(0)
  return (
    <View style={styles.counters}>
      <ScrollView
        horizontal
        pagingEnabled
        scrollEnabled={pages.length > 1}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setIndex(Math.round(nativeEvent.contentOffset.x / swidth))}
      >
        {pages.map((page, i) => (
          <View key={i} style={styles.page}>
            {Object.entries(page).map(([field, label]) => (
              <View key={field} accessible aria-label={`${label} ${numbers?.[field] ?? 0}`} style={styles.cell}>
                <Text style={styles.label}>{label}</Text>
                <Text style={styles.number}>{numbers?.[field] ?? 0}</Text>
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
      {pages.length > 1 && (
        <View style={styles.marks}>
          {pages.map((_page, i) => (
            <View key={i} style={[styles.mark, i === index && styles.current]} />
          ))}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  counters: { paddingVertical: getW(12), backgroundColor: colors.white },
  page: { width: swidth, flexDirection: 'row' },
  cell: { flex: 1, alignItems: 'center', gap: getW(6) },
  // Six characters must fit a fifth of a narrow screen.
  label: { fontSize: getF(Math.min(11, getW(11))), color: colors.faint },
  number: { fontSize: getF(17), fontWeight: 'bold', color: colors.text },
  marks: { flexDirection: 'row', justifyContent: 'center', gap: getW(4), marginTop: getW(8) },
  mark: { width: getW(14), height: getW(3), borderRadius: getW(2), backgroundColor: '#DBDEE2' },
  current: { backgroundColor: '#82B0DE' },
})
