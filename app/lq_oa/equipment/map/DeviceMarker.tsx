import { StyleSheet, Text, View } from 'react-native'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import type { DevicePosition } from '../records'

const { getW, getF } = screenMetrics

export const isOffline = (row: DevicePosition) => row.communicationStatus === 0

interface DeviceMarkerProps {
  row: DevicePosition
  isSelected: boolean
  onPhoto?(): void
}

/** What stands for a device on the map: its holder's name above their avatar. */
export function DeviceMarker({ row, isSelected, onPhoto }: DeviceMarkerProps) {
  const { realName, headLoGo } = row
  return (
    <View style={styles.marker}>
      {!!realName && (
        <Text style={[styles.name, isOffline(row) && styles.offlineName, isSelected && styles.selectedName]}>
          {realName}
        </Text>
      )}
      <View style={[styles.ring, isSelected && styles.selectedRing]}>
        <UserAvatar userName={realName} headLoGo={headLoGo} size={32} onPhoto={onPhoto} />
        {isOffline(row) && <View style={[StyleSheet.absoluteFill, styles.veil]} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  marker: { alignItems: 'center', gap: getW(2) },
  name: {
    paddingHorizontal: getW(5),
    paddingVertical: getW(1),
    borderRadius: getW(3),
    overflow: 'hidden',
    backgroundColor: colors.white,
    fontSize: getF(11),
    color: colors.text,
  },
  offlineName: { backgroundColor: colors.faint },
  selectedName: { color: colors.red },
  ring: { borderWidth: 1.5, borderColor: colors.line, borderRadius: getW(20), overflow: 'hidden' },
  selectedRing: { borderColor: colors.red },
  veil: { backgroundColor: colors.black, opacity: 0.6 },
})
