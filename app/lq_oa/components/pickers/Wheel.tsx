import { Component, createRef, memo } from 'react'
import { FlatList, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { firstCharacters } from '../../core/text/formats'
import { Tap } from '../Tap'

const { getW, getF } = screenMetrics
/** Rows above and below the chosen one. */
const margin = 2

interface WheelProps {
  rows: string[]
  chosen: number
  /** Called for every row that reaches the middle, so that the visible row is always the chosen one. */
  onTurn(row: number): void
  /** How high a row is. */
  height?: number
  /** The chosen row stands bold between two lines instead of on a tinted band. */
  look?: 'lines'
}

/**
 * One column of rows to turn through with a finger, a mouse wheel or a tap; the middle one is chosen:
 * `<Wheel rows={names} chosen={index} onTurn={index => ...} />`.
 */
export class Wheel extends Component<WheelProps> {
  private list = createRef<FlatList<string>>()
  private resting?: ReturnType<typeof setTimeout>
  private top = 0
  /** The row that was last reported to the owner or set by it. */
  private row = this.props.chosen
  /** Until this time the wheel scrolls by itself, and doesn't report the rows that it passes. */
  private turningUntil = 0
  private isHeld = false

  override shouldComponentUpdate({ rows, chosen }: WheelProps) {
    return rows !== this.props.rows || chosen !== this.props.chosen
  }

  override componentDidUpdate() {
    if (this.row !== this.props.chosen) this.turnTo(this.props.chosen, false)
  }

  override componentWillUnmount() {
    clearTimeout(this.resting)
  }

  private get height() {
    return this.props.height ?? getW(40)
  }

  private turnTo(row: number, animated: boolean) {
    this.row = row
    this.turningUntil = Date.now() + 500
    this.list.current?.scrollToOffset({ offset: row * this.height, animated })
  }

  /** Repeats a scroll that had no effect, because the rows weren't laid out yet. */
  private settle = () => {
    if (Math.abs(this.top - this.row * this.height) > 1) this.turnTo(this.row, false)
  }

  private scrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    this.top = nativeEvent.contentOffset.y
    clearTimeout(this.resting)
    this.resting = setTimeout(this.rest, 120)
    if (Date.now() > this.turningUntil) this.report()
    else if (this.middle() === this.row) this.turningUntil = 0
  }

  private middle = () => Math.min(this.props.rows.length - 1, Math.max(0, Math.round(this.top / this.height)))

  private report() {
    const row = this.middle()
    if (row === this.row || row < 0) return
    this.row = row
    this.props.onTurn(row)
  }

  private grabbed = () => {
    this.isHeld = true
    this.turningUntil = 0
  }

  private released = () => {
    this.isHeld = false
    clearTimeout(this.resting)
    this.resting = setTimeout(this.rest, 120)
  }

  /** Browsers don't snap to a row by themselves. The wheel stays where it is while a finger holds it. */
  private rest = () => {
    if (this.isHeld) return
    // On its way to a pressed row a busy phone can halt for a moment.
    const left = this.turningUntil - Date.now()
    if (left > 0) {
      this.resting = setTimeout(this.rest, left)
      return
    }
    this.report()
    if (Math.abs(this.top - this.row * this.height) > 1)
      this.list.current?.scrollToOffset({ offset: this.row * this.height, animated: true })
  }

  private press = (row: number) => {
    this.turnTo(row, true)
    this.props.onTurn(row)
  }

  override render() {
    const { height } = this
    const { rows, chosen, look } = this.props
    return (
      // Wheels side by side are as wide as their rows are long, so that years fit with large letters, too.
      <View style={{ flex: 2 + (rows[0]?.length ?? 0), height: height * (2 * margin + 1) }}>
        <View style={[look ? styles.lines : styles.band, { top: margin * height, height }]} />
        <FlatList
          ref={this.list}
          data={rows}
          extraData={chosen}
          keyExtractor={(_row, i) => String(i)}
          getItemLayout={(_rows, index) => ({ length: height, offset: (margin + index) * height, index })}
          initialNumToRender={Math.min(rows.length, chosen + 8)}
          contentContainerStyle={{ paddingVertical: margin * height }}
          showsVerticalScrollIndicator={false}
          // Android cuts `snapToInterval` to whole pixels, which adds up to half a row over fifty rows.
          snapToOffsets={rows.map((_row, i) => i * height)}
          decelerationRate="fast"
          scrollEventThrottle={16}
          onScroll={this.scrolled}
          onScrollBeginDrag={this.grabbed}
          onScrollEndDrag={this.released}
          onLayout={this.settle}
          onContentSizeChange={this.settle}
          renderItem={({ item, index }) => (
            <Row
              text={item}
              index={index}
              height={height}
              isChosen={index === chosen}
              look={look}
              onPress={this.press}
            />
          )}
        />
      </View>
    )
  }
}

interface RowProps {
  text: string
  index: number
  height: number
  isChosen: boolean
  look?: 'lines'
  onPress(index: number): void
}

/** Memoised, so that a turn renders only the two rows that change. */
const Row = memo(({ text, index, height, isChosen, look, onPress }: RowProps) => (
  <Tap style={[styles.row, { height }]} aria-selected={isChosen} onPress={() => onPress(index)}>
    <Text
      numberOfLines={1}
      style={[styles.text, look && styles.plain, isChosen && (look ? styles.bold : styles.chosen)]}
    >
      {shortened(text)}
    </Text>
  </Tap>
))

/** Only the shown text is cut: the full row is what was chosen. */
const shortened = (row: string) => {
  const start = firstCharacters(row, 20)
  return start.length < row.length ? `${start}…` : row
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    left: getW(10),
    right: getW(10),
    borderRadius: getW(6),
    backgroundColor: 'rgba(70,146,246,0.1)',
  },
  lines: { position: 'absolute', left: 0, right: 0, borderTopWidth: 1, borderBottomWidth: 1, borderColor: '#E8E9EF' },
  row: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: getW(4) },
  text: { fontSize: getF(16), color: colors.faint },
  plain: { fontSize: getF(15) },
  chosen: { color: colors.text },
  bold: { color: '#212121', fontWeight: 'bold' },
})
