import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, TextInput, View } from 'react-native'
import { onTap } from '../../../../device/system/taps'
import { placeholderColor } from '../../../components/form/FieldRow'
import { Tap } from '../../../components/Tap'
import { colors } from '../../../core/colors'
import { images } from '../../../core/images'
import { screenMetrics } from '../../../core/screenMetrics'
import { shortcuts } from './filters'

const { getW, getF, addIpxBottomHeight } = screenMetrics

/** The parts of a side filter panel. */

export const accent = '#1783F2'

interface FilterLineProps {
  label: string
  children: ReactNode
  /** A tap on the label. */
  onPress?(): void
}

export const FilterLine = ({ label, children, onPress }: FilterLineProps) => (
  <View style={styles.line}>
    <Text style={styles.label} onPress={onPress && onTap(onPress)} suppressHighlighting>
      {label}
    </Text>
    {children}
  </View>
)

interface FieldProps {
  /** The name for screen readers. */
  name: string
  value: string
  placeholder: string
}

export const FilterInput = ({ name, onChange, ...input }: FieldProps & { onChange(text: string): void }) => (
  <TextInput
    aria-label={name}
    style={[styles.field, styles.value]}
    placeholderTextColor={placeholderColor}
    onChangeText={onChange}
    {...input}
  />
)

export const FilterField = (props: FieldProps & { arrow: 'down' | 'right'; onPress(): void }) => (
  <Tap label={props.value ? `${props.name} ${props.value}` : props.name} style={styles.field} onPress={props.onPress}>
    <Text numberOfLines={1} style={[styles.value, !props.value && styles.placeholder]}>
      {props.value || props.placeholder}
    </Text>
    <Image
      source={props.arrow === 'down' ? images.jtxx() : images.rightjt()}
      style={styles.arrow}
      resizeMode="contain"
    />
  </Tap>
)

interface ShortcutsProps {
  chosen: unknown
  /** Joined buttons instead of circle marks. */
  isJoined: boolean
  onChoose(shortcut: number): void
}

export const Shortcuts = ({ chosen, isJoined, onChoose }: ShortcutsProps) => (
  <View role="radiogroup" style={[styles.shortcuts, isJoined && styles.joined]}>
    {shortcuts.map((word, i) => {
      const isChosen = chosen === i
      const color = !isChosen ? colors.soft : isJoined ? colors.white : colors.main
      return (
        <Tap
          key={word}
          role="radio"
          aria-checked={isChosen}
          style={[styles.shortcut, isJoined && i > 0 && styles.seam, isJoined && isChosen && styles.filled]}
          onPress={() => onChoose(i)}
        >
          {!isJoined && <View style={[styles.mark, isChosen && styles.marked]} />}
          <Text style={[styles.word, { color }]}>{word}</Text>
        </Tap>
      )
    })}
  </View>
)

export const FilterButtons = ({ onReset, onSearch }: { onReset(): void; onSearch(): void }) => (
  <View style={styles.buttons}>
    <Tap style={styles.button} onPress={onReset}>
      <Text style={styles.reset}>重置</Text>
    </Tap>
    <Tap style={[styles.button, styles.search]} onPress={onSearch}>
      <Text style={styles.searchText}>搜索</Text>
    </Tap>
  </View>
)

const frame = { borderWidth: 1, borderColor: '#E2E4E8', borderRadius: getW(4) }
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', marginTop: getW(15), paddingRight: getW(12) },
  label: { width: getW(76), marginRight: getW(10), textAlign: 'right', fontSize: getF(13), color: colors.soft },
  field: {
    ...frame,
    flex: 1,
    minWidth: 0,
    flexDirection: 'row',
    alignItems: 'center',
    height: getW(36),
    paddingHorizontal: getW(8),
    paddingVertical: 0,
  },
  value: { flex: 1, fontSize: getF(13), color: colors.text },
  placeholder: { color: placeholderColor },
  arrow: { width: getW(11), height: getW(11) },
  shortcuts: { flex: 1, flexDirection: 'row', height: getW(36) },
  joined: { ...frame, overflow: 'hidden' },
  shortcut: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: getW(5) },
  seam: { borderLeftWidth: 1, borderLeftColor: frame.borderColor },
  filled: { backgroundColor: colors.main },
  mark: { width: getW(14), height: getW(14), borderRadius: getW(7), borderWidth: 1, borderColor: colors.faint },
  marked: { borderWidth: getW(4), borderColor: colors.main },
  word: { fontSize: getF(13) },
  buttons: {
    ...frame,
    flexDirection: 'row',
    overflow: 'hidden',
    margin: getW(15),
    marginBottom: getW(15) + addIpxBottomHeight(),
    borderColor: accent,
  },
  button: { flex: 1, height: getW(42), alignItems: 'center', justifyContent: 'center' },
  reset: { fontSize: getF(15), color: accent },
  search: { backgroundColor: accent },
  searchText: { fontSize: getF(15), color: colors.white },
})
