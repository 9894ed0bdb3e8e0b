import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { look } from '../parts/look'

const { getW } = screenMetrics

type Amount = string | number | null

/** How often the user reported on a day, and for how long they were out. */
export const FieldTotals = ({ count, totalTime }: { count?: Amount; totalTime?: Amount }) => (
  <View style={styles.boxes}>
    <Total label="上报(次)：" value={count} />
    <Total label="时长(工时)：" value={totalTime} />
  </View>
)

const Total = ({ label, value }: { label: string; value?: Amount }) => (
  <View style={styles.box}>
    <Text style={look.text}>{label}</Text>
    <Text style={[look.bold, look.red]}>{value}</Text>
  </View>
)

interface MapPage {
  setState(state: { showMapView: boolean }, then?: () => void): void
  leave(): boolean
}

/** A native map must be gone before its screen slides away. It comes back when there is no screen to go back to. */
export const leaveWithoutMap = (page: MapPage) =>
  page.setState({ showMapView: false }, () => page.leave() || page.setState({ showMapView: true }))

export const thumbnail = { width: getW(76), height: getW(76), borderRadius: getW(4), backgroundColor: colors.field }

const styles = StyleSheet.create({
  boxes: { flexDirection: 'row', gap: getW(10) },
  box: {
    ...look.row,
    flex: 1,
    minHeight: getW(42),
    justifyContent: 'center',
    borderRadius: getW(4),
    backgroundColor: colors.field,
  },
})
