import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { dateText } from '../../core/text/formats'
import { asDeviceRecord, type DevicePosition, type DeviceRecord } from '../records'
import { DeviceBox, HolderRow, LastFix } from './deviceParts'

const { getW, getF } = screenMetrics

/** A device that the user holds. */
export const CollectingEquipmentCell = ({ itemDic }: { itemDic: DeviceRecord }) => (
  <View style={styles.card}>
    <HolderRow device={itemDic} />
    <DeviceBox device={itemDic} />
  </View>
)

/** A device in use, with the time and place of its last fix. */
export function DeviceStatusCard({ itemDic }: { itemDic: DeviceRecord }) {
  const { userName, headLoGo, locationTime } = itemDic
  const fixTime = (
    <View style={styles.fixTime}>
      <Text style={styles.atWork}>上班</Text>
      <View style={styles.moment}>
        <Text style={styles.time}>{dateText('MM月DD日', locationTime)}</Text>
        <Text style={styles.time}>{dateText('HH:mm:ss', locationTime)}</Text>
      </View>
    </View>
  )
  return (
    <View style={styles.card}>
      <HolderRow
        device={itemDic}
        avatar={<UserAvatar userName={userName} headLoGo={headLoGo} size={34} />}
        right={fixTime}
      />
      <DeviceBox device={itemDic} />
      <LastFix device={itemDic} />
    </View>
  )
}

/** The device that is selected on the map. */
export function DeviceInfoCard({ row, onClose }: { row: DevicePosition; onClose(): void }) {
  const device = asDeviceRecord(row)
  const close = (
    <Tap label="关闭" style={styles.close} onPress={onClose}>
      <Image source={images.gb()} style={styles.closeIcon} />
    </Tap>
  )
  return (
    <View style={styles.card}>
      <HolderRow device={device} right={close} />
      <DeviceBox device={device} />
      <LastFix device={device} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: getW(12),
    marginVertical: getW(6),
    padding: getW(12),
    borderRadius: getW(8),
    backgroundColor: colors.white,
  },
  fixTime: { flexDirection: 'row', alignItems: 'center', borderRadius: getW(4), backgroundColor: '#F1F7FF' },
  atWork: { width: getW(20), paddingLeft: getW(5), fontSize: getF(11), lineHeight: getF(14), color: colors.main },
  moment: { minWidth: getW(58), height: getW(36), alignItems: 'center', justifyContent: 'center' },
  time: { fontSize: getF(10), color: colors.soft },
  close: { alignSelf: 'flex-start', width: 36, height: 36, alignItems: 'flex-end' },
  closeIcon: { width: getW(20), height: getW(20) },
})
