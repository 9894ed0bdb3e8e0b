import { type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Timeline } from '../../../components/list/Timeline'
import { CutText } from '../../../components/text/CutText'
import { colors } from '../../../core/colors'
import { screenMetrics } from '../../../core/screenMetrics'

const { getW, getF } = screenMetrics

interface RecordTimelineProps {
  entries?: { who?: string; kind?: string; time?: string; text: string }[]
  /** Cuts each text after so many lines, until it is tapped. */
  lines?: number
  marker?: ImageSourcePropType
  isDotted?: boolean
}

/** A page with who did what to a plan or a bug, and when. */
export const RecordTimeline = ({ lines, ...timeline }: RecordTimelineProps) => (
  <ScrollView style={styles.page}>
    <Timeline
      {...timeline}
      renderEntry={({ who, kind, time, text }) => (
        <>
          <View style={styles.head}>
            <Text style={[styles.bold, styles.who]}>{who}</Text>
            <Text style={[styles.bold, styles.kind]}>{kind}</Text>
            <Text style={styles.time}>{time}</Text>
          </View>
          {lines ? (
            <CutText style={styles.text} numberOfLines={lines}>
              {text}
            </CutText>
          ) : (
            <Text style={styles.text}>{text}</Text>
          )}
        </>
      )}
    />
  </ScrollView>
)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  head: { flexDirection: 'row', gap: getW(8) },
  bold: { fontSize: getF(14), lineHeight: getF(16), fontWeight: 'bold', color: colors.text },
  who: { flexShrink: 1 },
  kind: { flex: 1, minWidth: getF(60) },
  time: { fontSize: getF(12), lineHeight: getF(16), color: colors.faint },
  text: { marginTop: getW(8), fontSize: getF(13), lineHeight: getF(19), color: colors.soft },
})
