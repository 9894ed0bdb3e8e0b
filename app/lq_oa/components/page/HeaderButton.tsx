import { Image, type ImageSourcePropType, StyleSheet, Text } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF } = screenMetrics

export interface HeaderButtonProps {
  /** With an `icon` it is only the name for screen readers. */
  text: string
  icon?: ImageSourcePropType
  iconSize?: number
  /** The text's colour. */
  color?: string
  onPress(): void
}

/**
 * A text or image button at the right of the title bar. Most screens get it from `BasePage.bar`:
 * `this.bar('公告', { button: { text: '筛选', onPress: this.openFilter } })`.
 */
export const HeaderButton = ({ text, icon, iconSize = 20, color = colors.white, onPress }: HeaderButtonProps) => (
  <Tap label={icon ? text : undefined} style={styles.button} onPress={() => onPress()}>
    {icon ? (
      <Image source={icon} style={{ width: getW(iconSize), height: getW(iconSize) }} resizeMode="contain" />
    ) : (
      <Text style={[styles.text, { color }]}>{text}</Text>
    )}
  </Tap>
)

const styles = StyleSheet.create({
  button: {
    minWidth: getW(44),
    height: getW(45),
    paddingLeft: getW(8),
    paddingRight: getW(15),
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
  text: { fontSize: getF(14) },
})
