import { Component, createRef } from 'react'
import { FlatList, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, Text, View } from 'react-native'
import { colors } from '../core/colors'
import { screenMetrics } from '../core/screenMetrics'
import { Tap } from './Tap'

const { getW, getF } = screenMetrics
const rowHeight = getW(40)
/** Rows above and below the chosen one. */
const margin = 2

interface WheelProps {
  rows: string[]
  chosen: number
  onTurn(row: number): void
}

/** One column of rows to turn through with a finger, a mouse wheel or a tap; the middle one is chosen. */
export class Wheel extends Component<WheelProps> {
  private list = createRef<FlatList<string>>()
  private resting?: ReturnType<typeof setTimeout>
  private top = 0

  override componentDidUpdate({ rows, chosen }: WheelProps) {
    const isElsewhere = Math.round(this.top / rowHeight) !== this.props.chosen
    if ((rows !== this.props.rows || chosen !== this.props.chosen) && isElsewhere) this.turnTo(this.props.chosen, false)
  }

  override componentWillUnmount() {
    clearTimeout(this.resting)
  }

  private turnTo(row: number, animated: boolean) {
    this.list.current?.scrollToOffset({ offset: row * rowHeight, animated })
  }

  private scrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    this.top = nativeEvent.contentOffset.y
    clearTimeout(this.resting)
    this.resting = setTimeout(this.rest, 120)
  }

  /** Browsers don't stop at a row by themselves. */
  private rest = () => {
    const { rows, chosen, onTurn } = this.props
    const row = Math.min(rows.length - 1, Math.max(0, Math.round(this.top / rowHeight)))
    if (Math.abs(this.top - row * rowHeight) > 1) this.turnTo(row, true)
    if (row !== chosen && row >= 0) onTurn(row)
  }

  override render() {
    const { rows, chosen, onTurn } = this.props
    return (
      <View style={styles.wheel}>
        <View style={styles.middle} />
        <FlatList
          ref={this.list}
          data={rows}
          extraData={chosen}
          keyExtractor={(_row, i) => String(i)}
          getItemLayout={(_rows, index) => ({ length: rowHeight, offset: (margin + index) * rowHeight, index })}
          initialNumToRender={Math.min(rows.length, chosen + 8)}
          contentContainerStyle={styles.content}
          showsVerticalScrollIndicator={false}
          snapToInterval={rowHeight}
          decelerationRate="fast"
          scrollEventThrottle={16}
          onScroll={this.scrolled}
          onLayout={() => this.turnTo(chosen, false)}
          renderItem={({ item, index }) => (
            <Tap
              style={styles.row}
              aria-selected={index === chosen}
              onPress={() => {
                this.turnTo(index, true)
                onTurn(index)
              }}
            >
              <Text numberOfLines={1} style={[styles.text, index === chosen && styles.chosen]}>
                {shortened(item)}
              </Text>
            </Tap>
          )}
        />
      </View>
    )
  }
}

/** Only what is drawn is cut: the full row is what was chosen. */
const shortened = (row: string) => (row.length > 20 ? `${row.slice(0, 20)}…` : row)

const styles = StyleSheet.create({
  wheel: { flex: 1, height: rowHeight * (2 * margin + 1) },
  middle: {
    position: 'absolute',
    top: margin * rowHeight,
    left: getW(10),
    right: getW(10),
    height: rowHeight,
    borderRadius: getW(6),
    backgroundColor: 'rgba(70,146,246,0.1)',
  },
  content: { paddingVertical: margin * rowHeight },
  row: { height: rowHeight, alignItems: 'center', justifyContent: 'center', paddingHorizontal: getW(12) },
  text: { fontSize: getF(16), color: colors.faint },
  chosen: { color: colors.text },
})
