import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native'
import { Actions } from '../../components/page/Actions'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { withToken } from '../../core/session/ownHosts'
import { type DeviceRecord, deviceTitle } from '../records'

const { getW, getF } = screenMetrics

const Fact = ({ icon, label, value }: { icon: ImageSourcePropType; label: string; value?: string }) => (
  <View style={styles.fact}>
    <Image source={icon} style={styles.icon} />
    <Text style={styles.factText}>{label + (value || '未知')}</Text>
  </View>
)

/** A device's name, model, number, photo and holder; without a device, the invitation to scan one. */
export function ScannedDevice({ device, onScan }: { device?: DeviceRecord; onScan(): void }) {
  const photo = device?.attachFiles?.[0]?.filePath
  // The record of a free device can still name who had it last.
  const holder = device?.deviceStatus ? device.userName : ''
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Text style={styles.title}>{deviceTitle(device) || '请扫设备码'}</Text>
        <Actions as="row" items={[{ text: '扫设备', look: 'blue', run: onScan }]} />
      </View>
      <View style={styles.row}>
        <Fact icon={images.ggxhicon()} label="规格型号：" value={device?.deviceModel} />
        <Fact icon={images.sbhicon()} label="设备号：" value={device?.deviceNo} />
      </View>
      <Image
        source={photo ? { uri: withToken(photo) } : images.tpzwt()}
        style={styles.photo}
        resizeMode="stretch"
        resizeMethod="resize"
      />
      {!!holder && (
        <View style={[styles.row, styles.holder]}>
          <Text style={styles.holderLabel}>该设备当前领用人：</Text>
          <UserAvatar userName={holder} size={24} />
          <Text style={styles.holderName}>{holder}</Text>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: getW(14), padding: getW(12), backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: getW(8) },
  title: { flex: 1, fontSize: getF(20), fontWeight: 'bold', color: colors.title },
  fact: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: getW(4) },
  icon: { width: getW(16), height: getW(16) },
  factText: { flex: 1, fontSize: getF(13), color: colors.soft },
  photo: { alignSelf: 'center', width: getW(180), height: getW(158) },
  holder: { padding: getW(10), borderRadius: getW(6), backgroundColor: colors.field },
  holderLabel: { fontSize: getF(13), color: colors.soft },
  holderName: { flex: 1, fontSize: getF(14), fontWeight: 'bold', color: colors.text },
})
