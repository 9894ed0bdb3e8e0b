import { Image, type ImageSourcePropType, type PressableProps, StyleSheet } from 'react-native'
import { Tap } from '../components/Tap'
import { screenMetrics } from '../core/screenMetrics'

const { getW } = screenMetrics

interface IconButtonProps extends Pick<PressableProps, 'role' | 'aria-checked'> {
  label: string
  icon: ImageSourcePropType
  onPress(): void
}

/** A small icon in a row of a list, with room for a finger around it. */
export const IconButton = ({ icon, ...props }: IconButtonProps) => (
  <Tap style={styles.button} {...props}>
    <Image source={icon} style={styles.icon} />
  </Tap>
)

const styles = StyleSheet.create({
  button: { width: getW(36), height: getW(36), alignItems: 'center', justifyContent: 'center' },
  icon: { width: getW(16), height: getW(16) },
})
