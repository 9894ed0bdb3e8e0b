import { type StyleProp, StyleSheet, Text, TextInput, View, type ViewStyle } from 'react-native'
import { oneLine } from '../../device/views/oneLine'
import { Slider } from '../../device/views/Slider'
import { colors } from '../core/colors'
import { screenMetrics } from '../core/screenMetrics'

const { getW, getF } = screenMetrics

interface PercentSliderProps {
  label: string
  value: number
  style?: StyleProp<ViewStyle>
  /** Always a whole number from 0 to 100. */
  onChange(value: number): void
}

const percentOf = (text: string) => Math.min(100, Math.max(0, Number.parseInt(text, 10) || 0))

/** A percentage to drag or type: `<PercentSlider label="当前需求进展" value={progress} onChange={setProgress} />`. */
export const PercentSlider = ({ label, value, style, onChange }: PercentSliderProps) => (
  <View style={[styles.row, style]}>
    <Text style={styles.text}>{label}</Text>
    <Slider
      label={label}
      value={value}
      max={100}
      step={1}
      style={styles.slider}
      onChange={to => onChange(Math.round(to))}
    />
    <TextInput
      {...oneLine}
      style={[styles.text, styles.input]}
      keyboardType="numeric"
      placeholder="0"
      placeholderTextColor={colors.faint}
      value={String(value)}
      onChangeText={text => onChange(percentOf(text))}
    />
    <Text style={styles.text}>%</Text>
  </View>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getW(8),
    minHeight: getW(50),
    paddingHorizontal: getW(15),
    backgroundColor: colors.white,
  },
  text: { fontSize: getF(14), color: colors.text },
  slider: { flex: 1, height: 40 },
  input: {
    width: getW(44),
    height: 30,
    padding: 0,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: getW(4),
    textAlign: 'center',
  },
})
