import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF } = screenMetrics

export interface RadioGroupProps<T> {
  options: readonly (readonly [value: T, text: string])[]
  value?: T
  /** Called only for an option that isn't the chosen one. */
  onChange(value: T): void
  disabled?: boolean
  /** Other images for the marks. */
  marks?: [chosen: ImageSourcePropType, other: ImageSourcePropType]
  /** Starts at the left edge instead of ending at the right one. */
  alignLeft?: boolean
}

/** A few options side by side: `<RadioGroup options={[[0, '无'], [1, '有']]} value={value} onChange={choose} />`. */
export function RadioGroup<T>({ options, value, onChange, disabled, marks, alignLeft }: RadioGroupProps<T>) {
  const [chosenMark, otherMark] = marks ?? [images.itemselect(), images.itemunselect()]
  return (
    <View role="radiogroup" style={[styles.group, !alignLeft && styles.right]}>
      {options.map(([option, text]) => (
        <Tap
          key={text}
          role="radio"
          aria-checked={option === value}
          disabled={disabled}
          style={styles.option}
          onPress={() => option !== value && onChange(option)}
        >
          <Image source={option === value ? chosenMark : otherMark} style={styles.mark} />
          <Text style={[styles.text, option === value && styles.chosen]}>{text}</Text>
        </Tap>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  group: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: getW(14) },
  right: { justifyContent: 'flex-end' },
  option: { flexDirection: 'row', alignItems: 'center', minHeight: getW(44) },
  mark: { width: getW(14), height: getW(14), marginRight: getW(5) },
  text: { fontSize: getF(13), color: colors.text },
  chosen: { color: colors.main },
})
