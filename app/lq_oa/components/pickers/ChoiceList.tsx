import { Component, type ReactNode } from 'react'
import {
  FlatList,
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  StyleSheet,
  Text,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import { Tap } from '../Tap'

interface ChoiceListProps<T> {
  items: T[]
  /** Mostly a `ChoiceRow`. */
  renderRow(item: T, isChosen: boolean, onPress: () => void): ReactNode
  /** Compares two entries; by identity if it isn't given. */
  same?(a: T, b: T): boolean
  /** What is marked at first. */
  chosen?: T[]
  many?: boolean
  /** Buttons below the list, of which one calls `done`; a press on a row then only marks it. Without them it picks at once. */
  buttons?(done: () => void): ReactNode
  /** The height that all rows have, for long lists. */
  height?: number
  style?: ViewStyle
  onDone(picked: T[]): void
}

/** The rows to choose from in a sheet or a menu: `<ChoiceList items={types} renderRow={...} onDone={([type]) => ...} />`. */
export class ChoiceList<T> extends Component<ChoiceListProps<T>, { marked?: T[] }> {
  override state: { marked?: T[] } = {}

  private press(item: T, chosen: T[]) {
    const { same = Object.is, many, buttons, onDone } = this.props
    if (!buttons) return onDone([item])
    const others = many ? chosen.filter(other => !same(item, other)) : []
    this.setState({ marked: many && others.length < chosen.length ? others : [...others, item] })
  }

  override render() {
    const { items, renderRow, same = Object.is, buttons, height, style, onDone } = this.props
    const chosen = this.state.marked ?? this.props.chosen ?? []
    return (
      <>
        <FlatList
          style={style}
          data={items}
          extraData={chosen}
          keyExtractor={(_item, i) => String(i)}
          getItemLayout={height ? (_items, index) => ({ length: height, offset: height * index, index }) : undefined}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => (
            <>
              {renderRow(
                item,
                chosen.some(other => same(item, other)),
                () => this.press(item, chosen),
              )}
            </>
          )}
        />
        {buttons?.(() => onDone(chosen))}
      </>
    )
  }
}

/** How the rows of one kind of list look. */
export interface ChoiceLook {
  row: ViewStyle
  text: TextStyle
  chosenText?: TextStyle
  /** The image at the right end, for a chosen row and for another one. */
  mark?(isChosen: boolean): ImageSourcePropType | false
  markSize?: ImageStyle
}

interface ChoiceRowProps {
  text: string
  look: ChoiceLook
  isChosen?: boolean
  onPress(): void
}

export function ChoiceRow({ text, look, isChosen = false, onPress }: ChoiceRowProps) {
  const mark = look.mark?.(isChosen)
  return (
    <Tap style={[styles.row, look.row]} aria-selected={isChosen} onPress={onPress}>
      <Text style={[styles.text, look.text, isChosen && look.chosenText]}>{text}</Text>
      {mark && <Image source={mark} style={look.markSize} />}
    </Tap>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
})
