import { Component } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF, getSmallDP, addIpxBottomHeight } = screenMetrics

/** One thing that can be done with a record. */
export interface Action {
  text: string
  run(): void
  look?: 'line' | 'grey' | 'blue' | 'red'
  icon?: ImageSourcePropType
  /** Greyed out and not pressable. */
  disabled?: boolean
}

/** The actions whose codes the service allows for a record, in its order. Codes that `table` lacks are skipped. */
export const offered = (
  list: { value: number; name: string }[] | undefined,
  table: Record<number, () => void>,
): Action[] => (list ?? []).flatMap(({ value, name }) => (table[value] ? [{ text: name, run: table[value] }] : []))

interface ActionsProps {
  items: Action[]
  /** Buttons on a card, or a bar at the lower edge of the screen. */
  as: 'row' | 'bar'
}

/** What may be done with a record: `<Actions as="bar" items={[{ text: '同意', run: this.agree, look: 'blue' }]} />`. */
export class Actions extends Component<ActionsProps> {
  override render() {
    const { items, as } = this.props
    if (!items.length) return null
    const look = places[as]
    return (
      <View style={look.all}>
        {items.map(({ text, run, look: colour = 'line', icon, disabled }, i) => (
          <Tap
            key={`${text} ${i}`}
            style={[look.item, backgrounds[colour], disabled && styles.disabled]}
            disabled={disabled}
            onPress={run}
          >
            {icon && <Image source={icon} style={styles.icon} />}
            <Text style={[look.text, { color: textColors[colour] }]}>{text}</Text>
          </Tap>
        ))}
      </View>
    )
  }
}

const textColors = { line: colors.main, grey: colors.soft, blue: colors.white, red: colors.white }
const backgrounds = StyleSheet.create({
  line: { borderWidth: 1, borderColor: colors.main },
  grey: { borderWidth: 1, borderColor: '#C7C7C7' },
  blue: { backgroundColor: colors.main },
  red: { backgroundColor: '#FA4628' },
})

const middle = { alignItems: 'center', justifyContent: 'center' } as const
const places = {
  row: StyleSheet.create({
    all: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: getW(8) },
    item: { ...middle, height: 30, paddingHorizontal: getW(12), borderRadius: 15 },
    text: { fontSize: getF(12) },
  }),
  bar: StyleSheet.create({
    all: {
      flexDirection: 'row',
      gap: getW(10),
      padding: getW(10),
      paddingBottom: getW(10) + addIpxBottomHeight(),
      backgroundColor: colors.white,
      borderTopWidth: getSmallDP(0.5),
      borderTopColor: colors.line,
    },
    item: { ...middle, flex: 1, flexDirection: 'row', height: getW(42), borderRadius: getW(5) },
    text: { fontSize: getF(15) },
  }),
}

const styles = StyleSheet.create({
  icon: { width: getW(18), height: getW(18), marginRight: getW(8) },
  disabled: { backgroundColor: '#C7C7C7' },
})
