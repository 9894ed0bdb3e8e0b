import { Component, createRef } from 'react'
import { type LayoutRectangle, ScrollView, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { listen, refreshEvents, type Subscription } from '../../core/events'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF } = screenMetrics

/**
 * How far the strip scrolls to bring a tab to the middle; the first tab is taken to be as wide as that one. No number
 * while a tab on the way has no width yet.
 */
export function offsetOf(index: number, widths: number[], screenWidth: number) {
  const middle = widths.slice(1, index).reduce((sum, width) => sum + width, widths[index] * 1.5)
  return Math.max(0, middle - screenWidth / 2)
}

interface ScrollTabBarProps {
  data: { typeName?: string }[]
  /** A tab was pressed. */
  selectCallback?(index: number): void
}

/**
 * A strip of tabs that keeps the chosen one in view. Whoever scrolls the content that the tabs lead to tells the strip
 * with `emit(refreshEvents.refresh_tab_selected, index)`.
 */
export class ScrollTabBar extends Component<ScrollTabBarProps, { selectIndex: number }> {
  override state = { selectIndex: 0 }
  private spaceTabViewWidthList: Record<number, LayoutRectangle> = {}
  private strip = createRef<ScrollView>()
  private listening?: Subscription

  override componentDidMount() {
    this.listening = listen(refreshEvents.refresh_tab_selected, payload => this.heard(payload))
  }

  override componentWillUnmount() {
    this.listening?.remove()
  }

  /** Other strips are told by records under the same event; those name no tab here. */
  protected heard(payload: unknown) {
    if (typeof payload === 'number') this.selectTab(payload, false)
  }

  protected selectTab(index: number, isPress: boolean) {
    const tab = this.spaceTabViewWidthList[index]
    if (!tab || !this.props.data[index]) return
    const widths = this.props.data.map((_tab, i) => this.spaceTabViewWidthList[i]?.width)
    const x = offsetOf(index, widths, screenMetrics.swidth)
    if (Number.isNaN(x)) return
    this.strip.current?.scrollTo({ x, y: tab.y, animated: true })
    this.setState({ selectIndex: index })
    if (isPress) this.props.selectCallback?.(index)
  }

  override render() {
    const { selectIndex } = this.state
    return (
      <ScrollView ref={this.strip} horizontal showsHorizontalScrollIndicator={false} style={styles.strip}>
        {this.props.data.map(({ typeName }, i) => (
          <Tap
            key={i}
            role="tab"
            aria-selected={i === selectIndex}
            style={styles.tab}
            onPress={() => this.selectTab(i, true)}
            onLayout={({ nativeEvent }) => {
              this.spaceTabViewWidthList[i] = nativeEvent.layout
            }}
          >
            <Text numberOfLines={1} style={[styles.text, i === selectIndex && styles.chosen]}>
              {typeName}
            </Text>
            <View style={[styles.line, i === selectIndex && styles.chosenLine]} />
          </Tap>
        ))}
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  strip: { width: screenMetrics.swidth, flexGrow: 0, backgroundColor: colors.white },
  tab: { padding: getW(15), alignItems: 'center' },
  text: { fontSize: getF(13), color: colors.text },
  chosen: { color: colors.main, fontWeight: 'bold' },
  line: { position: 'absolute', bottom: 0, width: getW(25), height: getW(2), backgroundColor: colors.white },
  chosenLine: { backgroundColor: colors.main },
})
