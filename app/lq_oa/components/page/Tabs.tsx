import { Component, createRef, type ReactNode } from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  Text,
  View,
} from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Badge } from '../Badge'
import { SearchBox } from '../list/SearchBox'
import { Tap } from '../Tap'
import { withErrorBoundary } from './withErrorBoundary'

const { getW, getF, swidth } = screenMetrics

/**
 * From the middle of a title to just past its end. A Chinese character is as wide as the font size, which `getF` keeps at 14 on
 * the screen when the system enlarges all letters.
 */
const badgeOffset = (title: ReactNode) => (typeof title === 'string' ? (title.length * 14) / 2 + getW(2) : getW(12))

/** A page that can be searched; lists offer it. */
export interface Searchable {
  searchData(word: string): void
}

interface TabsProps {
  titles: ReactNode[]
  /** The badge beside each title. */
  counts?: (number | undefined)[]
  start?: number
  /** Replaces the strip's own colour for titles that aren't selected. */
  titleColor?: string
  /** All titles are bold, not only the chosen one. */
  isBold?: boolean
  /** How the selected title is marked: by an underline unless set. */
  strip?: 'segments' | 'blocks'
  /** All pages mount at once by default; 'shown': each when it is first shown; 'only': the selected one alone. */
  build?: 'shown' | 'only'
  /** A search box for the chosen page. On a tab change 'clear' empties it and reloads the new page without a keyword. */
  word?: 'clear' | 'keep'
  renderPage(i: number, subRef: (page: Searchable) => void): ReactNode
  onTurn?(i: number): void
}

/**
 * Pages side by side with their strip, to be swiped or tapped. One that fails to render leaves the others:
 * `<Tabs titles={['已读', '未读']} word="clear" renderPage={(i, subRef) => <ReadList isRead={i === 0} subRef={subRef} />} />`.
 */
export class Tabs extends Component<TabsProps, { chosen: number; width: number }> {
  override state = { chosen: this.props.start ?? 0, width: swidth }
  private pager = createRef<ScrollViewInstance>()
  private box = createRef<SearchBox>()
  private pages: Searchable[] = []
  private seen = new Set([this.state.chosen])
  private resting?: ReturnType<typeof setTimeout>
  /** The page that a tap has sent the pager to, until it comes into view. */
  private ahead?: number

  override componentDidMount() {
    this.show(this.state.chosen, false)
  }

  override componentWillUnmount() {
    clearTimeout(this.resting)
  }

  private show(i: number, animated: boolean) {
    if (this.props.build !== 'only') this.pager.current?.scrollTo({ x: i * this.state.width, y: 0, animated })
  }

  turn(i: number) {
    if (i === this.state.chosen) return
    this.seen.add(i)
    // Undefined for a page that mounts only now; it loads by itself.
    const page = this.pages[i]
    this.setState({ chosen: i }, () => {
      if (this.props.word === 'clear') {
        this.box.current?.clear()
        page?.searchData('')
      }
      this.props.onTurn?.(i)
    })
  }

  private tap = (i: number) => {
    this.ahead = i
    this.turn(i)
    this.show(i, true)
  }

  /** The page that lies in the middle when a swipe has come to rest. */
  private scrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const i = Math.round(nativeEvent.contentOffset.x / this.state.width)
    if (i === this.ahead) this.ahead = undefined
    clearTimeout(this.resting)
    // After a tap the pager can halt on its way, while a phone builds the new page.
    if (this.ahead === undefined) this.resting = setTimeout(() => this.turn(i), 100)
  }

  private grabbed = () => {
    this.ahead = undefined
  }

  private strip() {
    const { titles, counts, strip, titleColor, isBold } = this.props
    const { chosen } = this.state
    const look = strip ? looks[strip] : looks.line
    return (
      <View role="tablist" style={look.strip}>
        {titles.map((title, i) => (
          <Tap
            key={i}
            role="tab"
            aria-selected={i === chosen}
            style={[look.cell, i === chosen && look.chosenCell]}
            onPress={() => this.tap(i)}
          >
            {typeof title === 'string' ? (
              <Text
                style={[
                  look.title,
                  isBold && styles.bold,
                  !!titleColor && { color: titleColor },
                  i === chosen && look.chosenTitle,
                ]}
              >
                {title}
              </Text>
            ) : (
              title
            )}
            {!!counts?.[i] && (
              <View style={[styles.count, { marginLeft: badgeOffset(title) }]}>
                <Badge count={counts[i]} />
              </View>
            )}
            {!strip && <View style={[styles.bar, i === chosen && styles.chosenBar]} />}
          </Tap>
        ))}
      </View>
    )
  }

  private page(i: number) {
    const { build, renderPage } = this.props
    if (build === 'shown' && !this.seen.has(i)) return null
    const content = renderPage(i, page => {
      this.pages[i] = page
    })
    return <Guarded>{content}</Guarded>
  }

  override render() {
    const { titles, build, word } = this.props
    const { chosen, width } = this.state
    return (
      <View style={styles.all} onLayout={({ nativeEvent }) => this.measured(nativeEvent.layout.width)}>
        {word && <SearchBox ref={this.box} closesWhenEmptied onFind={text => this.pages[chosen]?.searchData(text)} />}
        {this.strip()}
        {build === 'only' ? (
          <View key={chosen} style={styles.all}>
            {this.page(chosen)}
          </View>
        ) : (
          <ScrollView
            ref={this.pager}
            horizontal
            pagingEnabled
            showsHorizontalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            scrollEventThrottle={16}
            onScroll={this.scrolled}
            onScrollBeginDrag={this.grabbed}
            style={styles.all}
          >
            {titles.map((_title, i) => (
              <View key={i} aria-hidden={i !== chosen} style={{ width }}>
                {this.page(i)}
              </View>
            ))}
          </ScrollView>
        )}
      </View>
    )
  }

  private measured(width: number) {
    // Only now can a phone scroll to the page that the pager starts with.
    if (width) this.setState({ width }, () => this.show(this.state.chosen, false))
  }
}

const Guarded = withErrorBoundary(({ children }: { children: ReactNode }) => children)

const styles = StyleSheet.create({
  all: { flex: 1 },
  bold: { fontWeight: 'bold' },
  bar: { position: 'absolute', bottom: 0, width: getW(25), height: getW(2), borderRadius: getW(1) },
  /** Right of the title's middle, so that the title itself stays in its place. */
  count: { position: 'absolute', top: getW(4), left: '50%' },
  chosenBar: { backgroundColor: colors.main },
})

const row = { flexDirection: 'row', backgroundColor: colors.white } as const
const cell = { flex: 1, alignItems: 'center', justifyContent: 'center' } as const
const title = { fontSize: getF(14), color: colors.text }

const looks = {
  line: StyleSheet.create({
    strip: { ...row, height: 39 },
    cell,
    chosenCell: {},
    title,
    chosenTitle: { color: colors.main, fontWeight: 'bold' },
  }),
  blocks: StyleSheet.create({
    strip: { ...row, height: getW(42) },
    cell: { ...cell, backgroundColor: colors.background },
    chosenCell: { backgroundColor: colors.white },
    title: { ...title, fontSize: getF(15), fontWeight: 'bold' },
    chosenTitle: { color: colors.main },
  }),
  segments: StyleSheet.create({
    strip: {
      ...row,
      height: getW(34),
      margin: getW(10),
      borderWidth: 1,
      borderColor: colors.main,
      borderRadius: getW(17),
      overflow: 'hidden',
    },
    cell,
    chosenCell: { backgroundColor: colors.main },
    title: { ...title, color: colors.main },
    chosenTitle: { color: colors.white },
  }),
}
