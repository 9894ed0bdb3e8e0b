import { type ReactNode, useEffect, useState } from 'react'
import {
  ActivityIndicator,
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
} from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { listen } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import dayjs from '../../core/text/dayjs'
import { Icon } from './controls'
import { look } from './look'

const { getW, getF } = screenMetrics

const timeNow = () => dayjs().format('HH:mm:ss')

/** A component of its own, so that a tick re-renders only this text. */
function Clock() {
  const [nowTimeStr, setNowTimeStr] = useState(timeNow)
  useEffect(() => {
    const timer = setInterval(() => setNowTimeStr(timeNow()), 1000)
    return () => clearInterval(timer)
  }, [])
  return <Text style={styles.clock}>{nowTimeStr}</Text>
}

function useCurrentAddress() {
  const [address, setAddress] = useState(GlobalCache.location?.locationAddress)
  useEffect(() => {
    const update = () => setAddress(GlobalCache.location?.locationAddress)
    const subscription = listen('refresh_location', update)
    update()
    return () => subscription.remove()
  }, [])
  return address
}

interface AddressLineProps {
  icon: ImageSourcePropType
  address?: string
  textStyle: StyleProp<TextStyle>
}

export const AddressLine = ({ icon, address, textStyle }: AddressLineProps) => (
  <View style={look.row}>
    <Icon source={icon} size={14} />
    <Text style={[textStyle, look.shrink]}>{address || '定位中，请稍候...'}</Text>
    {!address && <ActivityIndicator size="small" color={colors.faint} />}
  </View>
)

/** The round button with the running clock, over the address at which the phone is. */
export function PunchPanel({ title, onPress, children }: { title: string; onPress(): void; children?: ReactNode }) {
  const address = useCurrentAddress()
  return (
    <View style={styles.panel}>
      <Tap style={styles.button} onPress={onPress}>
        <Image source={images.card_punchButton_bg()} style={styles.background} />
        <Text style={styles.title}>{title}</Text>
        <Clock />
      </Tap>
      <AddressLine icon={images.card_location_icon()} address={address} textStyle={look.text} />
      {children}
    </View>
  )
}

const size = { width: getW(140), height: getW(140) }
const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: getW(4), paddingHorizontal: getW(20), paddingBottom: getW(14) },
  button: { ...size, alignItems: 'center', justifyContent: 'center', gap: getW(2) },
  background: { ...size, position: 'absolute' },
  title: { fontSize: getF(18), fontWeight: 'bold', color: colors.white },
  clock: { fontSize: getF(14), color: colors.white, fontVariant: ['tabular-nums'] },
})
