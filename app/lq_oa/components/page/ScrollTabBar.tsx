import { Component, createRef } from 'react'
import { type LayoutRectangle, ScrollView, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { listen, type Subscription } from '../../core/events'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF } = screenMetrics

/**
 * The scroll offset that centres a tab; the first tab is taken to be as wide as that one. For the first tab it is 0, so that
 * a long name isn't cut off at its start. NaN while a tab up to there isn't laid out.
 */
export function offsetOf(index: number, widths: number[], screenWidth: number) {
  const middle = widths.slice(1, index).reduce((sum, width) => sum + width, widths[index] * (index ? 1.5 : 0))
  return Math.max(0, middle - screenWidth / 2)
}

interface ScrollTabBarProps {
  data: { typeName?: string | null; name?: string | null }[]
  labelField?: 'typeName' | 'name'
  /** The event's payload is `{ position, needCallback }` instead of an index. */
  followsPosition?: boolean
  /** Less space around the labels. */
  compact?: boolean
  /** The tab that is selected when the strip mounts, the first unless said otherwise. */
  initialIndex?: number
  /** A tab was pressed. */
  selectCallback?(index: number): void
}

/**
 * A strip of tabs that keeps the selected one in view. A screen whose content has scrolled to another tab selects it
 * with `emit('refresh_tab_selected', index)`.
 */
export class ScrollTabBar extends Component<ScrollTabBarProps, { selectIndex: number }> {
  override state = { selectIndex: this.props.initialIndex ?? 0 }
  private spaceTabViewWidthList: Record<number, LayoutRectangle> = {}
  private strip = createRef<ScrollViewInstance>()
  private subscription?: Subscription

  override componentDidMount() {
    this.subscription = listen('refresh_tab_selected', payload => this.follow(payload))
  }

  override componentWillUnmount() {
    this.subscription?.remove()
  }

  /** Strips of both kinds share the event; each ignores the other kind's payload. */
  private follow(payload: unknown) {
    const { position, needCallback = false } = (
      this.props.followsPosition ? Object(payload) : { position: payload }
    ) as { position?: unknown; needCallback?: boolean }
    if (typeof position === 'number' && this.props.data[position]) this.selectTab(position, needCallback)
  }

  /** Before the tabs up to this one are laid out it does nothing: `laidOut` calls it again. */
  private scrollToTab(index: number) {
    const widths = this.props.data.map((_tab, i) => this.spaceTabViewWidthList[i]?.width)
    const x = offsetOf(index, widths, screenMetrics.swidth)
    if (Number.isNaN(x)) return
    this.strip.current?.scrollTo({ x, y: this.spaceTabViewWidthList[index].y, animated: true })
  }

  private laidOut(index: number, layout: LayoutRectangle) {
    const isNew = !this.spaceTabViewWidthList[index]
    this.spaceTabViewWidthList[index] = layout
    if (isNew && index === this.state.selectIndex) this.scrollToTab(index)
  }

  selectTab(index: number, needCallback: boolean) {
    this.scrollToTab(index)
    this.setState({ selectIndex: index })
    if (needCallback) this.props.selectCallback?.(index)
  }

  override render() {
    const { labelField = 'typeName', compact } = this.props
    const { selectIndex } = this.state
    return (
      <ScrollView
        ref={this.strip}
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
      >
        {this.props.data.map((tab, i) => (
          <Tap
            key={i}
            role="tab"
            aria-selected={i === selectIndex}
            style={[styles.tab, compact && styles.compact]}
            shifts
            onPress={() => this.selectTab(i, true)}
            onLayout={({ nativeEvent }) => this.laidOut(i, nativeEvent.layout)}
          >
            <Text numberOfLines={1} style={[styles.text, i === selectIndex && styles.chosen]}>
              {tab[labelField]}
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
  compact: { paddingHorizontal: getW(10) },
  text: { fontSize: getF(13), color: colors.text },
  chosen: { color: colors.main, fontWeight: 'bold' },
  line: { position: 'absolute', bottom: 0, width: getW(25), height: getW(2), backgroundColor: colors.white },
  chosenLine: { backgroundColor: colors.main },
})
