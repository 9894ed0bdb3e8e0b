import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../../components/Tap'
import { colors } from '../../../core/colors'
import { images } from '../../../core/images'
import { screenMetrics } from '../../../core/screenMetrics'
import { accent } from './filterFields'

const { getW, getF, getSmallDP } = screenMetrics

/** The parts of the bar above a list. */

export const barHeight = getW(50)

export const FilterBar = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>

interface BarChoiceProps {
  text: string
  isOpen: boolean
  /** The row holds only choices, which share its width. */
  isWide?: boolean
  onPress(): void
}

export const BarChoice = ({ text, isOpen, isWide, onPress }: BarChoiceProps) => (
  <Tap aria-expanded={isOpen} style={[styles.choice, isWide ? styles.wide : styles.narrow]} onPress={onPress}>
    <Text numberOfLines={1} style={[styles.text, isOpen && styles.open]}>
      {text}
    </Text>
    <Image
      source={isOpen ? images.jtxsls() : images.jtxx()}
      tintColor={isOpen ? accent : colors.text}
      style={styles.arrow}
      resizeMode="contain"
    />
  </Tap>
)

/** "筛选", blue while the filter holds something. */
export function FilterButton({ isOn, onPress }: { isOn: boolean; onPress(): void }) {
  const color = isOn ? colors.main : colors.soft
  return (
    <Tap aria-selected={isOn} style={styles.choice} onPress={onPress}>
      <Image source={images.sxicon()} tintColor={color} style={styles.icon} resizeMode="contain" />
      <Text style={[styles.text, { color }]}>筛选</Text>
    </Tap>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getW(10),
    height: barHeight,
    paddingHorizontal: getW(12),
    backgroundColor: colors.white,
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  choice: { flexDirection: 'row', alignItems: 'center', gap: getW(3), height: getW(44) },
  narrow: { maxWidth: getW(84) },
  wide: { flex: 1, justifyContent: 'center' },
  text: { flexShrink: 1, fontSize: getF(13), color: colors.text },
  open: { color: accent },
  arrow: { width: getW(9), height: getW(9) },
  icon: { width: getW(14), height: getW(14) },
})
