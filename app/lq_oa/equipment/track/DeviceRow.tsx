import { Pressable, StyleSheet, Text, View } from 'react-native'
import { onTap } from '../../../device/system/taps'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { AddressLine, HolderName, SignalTag } from '../cards/deviceParts'
import { type DeviceRecord, deviceTitle } from '../records'

const { getW, getF } = screenMetrics

/** A numbered device below the track. Its phone chip and its address take presses of their own. */
export function DeviceRow({ device, number, onPress }: { device: DeviceRecord; number: number; onPress?(): void }) {
  // Not a button itself: screen readers would hide the two inside it.
  return (
    <Pressable accessible={false} style={styles.row} onPress={onPress && onTap(onPress)}>
      <UserAvatar userName="" letters={String(number)} size={20} viewStyle={styles.number} />
      <View style={styles.fill}>
        <View style={styles.head}>
          <View style={styles.fill}>
            <HolderName device={device} />
          </View>
          <SignalTag device={device} />
        </View>
        <Text style={styles.title} onPress={onPress && onTap(onPress)}>
          {deviceTitle(device)}
        </Text>
        <AddressLine device={device} />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: getW(10),
    paddingVertical: getW(6),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  number: { marginTop: getW(5) },
  fill: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: getW(8), minHeight: 30 },
  title: { fontSize: getF(13), color: colors.soft },
})
