import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { ProgressBar } from '../../components/ProgressBar'
import { Actions } from '../../components/page/Actions'
import { Tag } from '../../components/Tag'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { copy } from '../../core/host/copy'
import { takePhone } from '../../core/host/hostActions'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { asText } from '../../core/text/formats'
import { signalStatusColor } from '../../core/text/statuses'
import { Toast } from '../../core/toast'
import { type DeviceRecord, deviceTitle, type TrackPoint } from '../records'

const { getW, getF } = screenMetrics

const batteryColor = '#43BB7B'

interface Props {
  device: DeviceRecord
}

/** The holder's name, and the chip that calls them. */
export function HolderName({ device: { userName, phone } }: Props) {
  return (
    <View style={styles.nameRow}>
      <Text style={styles.name}>{userName}</Text>
      {!!phone && (
        <Tap style={styles.phoneArea} onPress={() => takePhone(phone)}>
          <Tag text={phone} icon={images.dianhuahuangse()} color="#D98A00" background="#FFF6E3" />
        </Tap>
      )}
    </View>
  )
}

export function HolderRow({ device, avatar, right }: Props & { avatar?: ReactNode; right?: ReactNode }) {
  return (
    <View style={styles.row}>
      {avatar ?? <Image source={images.rentouicon()} style={styles.person} />}
      <View style={styles.fill}>
        <HolderName device={device} />
        <Text style={styles.note}>{[device.deptName, device.positionName].filter(Boolean).join(' - ')}</Text>
      </View>
      {right}
    </View>
  )
}

/** The colour shows the state even if the service sends no text for it. */
export const SignalTag = ({ device }: Props) => (
  <Tag text={device.signalStatusJson?.name || '\u3000'} color={signalStatusColor(device.signalStatus)} />
)

/** The device's name with its signal and battery. */
export function DeviceBox({ device }: Props) {
  const level = asText(device.electricity)
  return (
    <View style={styles.box}>
      <View style={styles.row}>
        <Text style={styles.title}>{deviceTitle(device)}</Text>
        <SignalTag device={device} />
      </View>
      <View style={styles.row}>
        <Text style={styles.note}>电量:</Text>
        <ProgressBar label="电量" value={level} color={batteryColor} trackColor="#D9EBE2" style={styles.battery} />
        <Text style={styles.level}>{level && `${level}%`}</Text>
      </View>
    </View>
  )
}

export function AddressLine({ device }: Props) {
  const address = device.address || '未知'
  return (
    <Tap style={styles.addressArea} onPress={() => copy(address)}>
      <Text style={styles.address}>
        {`地址：${address}`}
        <Text style={styles.copy}>{'  复制'}</Text>
      </Text>
    </Tap>
  )
}

function degrees(value: TrackPoint['latitude']) {
  const number = Number.parseFloat(asText(value))
  return Number.isFinite(number) ? number.toFixed(5) : ''
}

/** There is no intercom or video service yet. */
const notAvailable = () => Toast.showJs('待接口返回数据')

/** Where the device was last, and the way to its track. */
export function LastFix({ device }: Props) {
  const height = asText(device.height)
  return (
    <View>
      <AddressLine device={device} />
      <View style={styles.coordinates}>
        <Text style={styles.note}>{`经度:${degrees(device.longitude)}`}</Text>
        <Text style={styles.note}>{`纬度:${degrees(device.latitude)}`}</Text>
        <Text style={styles.note}>{`高度:${height && `${height}米`}`}</Text>
      </View>
      <Actions
        as="row"
        items={[
          { text: '发对讲', run: notAvailable },
          { text: '看视频', run: notAvailable },
          { text: '播放轨迹', look: 'blue', run: () => push('ViewingTrajectoriesPage', { itemDic: device }) },
        ]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: getW(8) },
  person: { width: getW(34), height: getW(34) },
  nameRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: getW(6) },
  name: { fontSize: getF(18), fontWeight: 'bold', color: colors.title },
  phoneArea: { height: 30, justifyContent: 'center' },
  note: { fontSize: getF(12), color: colors.faint },
  box: { gap: getW(8), marginTop: getW(10), padding: getW(10), borderRadius: getW(6), backgroundColor: colors.field },
  title: { flexShrink: 1, fontSize: getF(14), fontWeight: 'bold', color: colors.text },
  battery: { width: getW(100) },
  level: { fontSize: getF(12), fontWeight: 'bold', color: batteryColor },
  addressArea: { minHeight: 30, paddingVertical: getW(7), justifyContent: 'center' },
  address: { fontSize: getF(13), color: colors.text },
  copy: { color: colors.main },
  coordinates: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: getW(14),
    marginBottom: getW(10),
    paddingBottom: getW(10),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
})
