import { createRef } from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewInstance,
  View,
} from 'react-native'
import type { ScrollTabBar } from '../../components/page/ScrollTabBar'
import type { Ask } from '../../core/api/ask'
import { handleAttendance } from '../parts/AttendanceHandleDialog'
import { DatedPage } from '../parts/DatedPage'
import { look } from '../parts/look'
import { StatisticsTypeTabBar } from '../parts/tabBars'
import { hasCode, type MonthSummary, monthOf } from '../records'
import { firstInView, statisticsKinds } from './figures'
import { StatisticsTypeCard } from './StatisticsTypeCard'

/** A month's figures kind by kind, with the days of each. The strip of kinds and the list follow each other. */
export default class AttendanceStatisticsDetailPage extends DatedPage<
  'AttendanceStatisticsDetailPage',
  MonthSummary,
  { listHeight: number }
> {
  override state = { listHeight: 0 }
  private strip = createRef<ScrollTabBar>()
  private list = createRef<ScrollViewInstance>()
  private heights = statisticsKinds.map(() => 0)
  private initPosition = this.params.initPosition
  /** Cancels the pending tab selection. */
  private cancelSelection?: () => void

  override source(): Ask<MonthSummary | null> {
    return { url: 'MonthStatisticsByUser', body: monthOf(this.date) }
  }

  override loaded() {
    const { initPosition } = this
    if (initPosition && statisticsKinds[initPosition]) this.selectLater(500, initPosition, true)
  }

  override showDate(date: string) {
    this.initPosition = 0
    this.cancelSelection?.()
    this.strip.current?.selectTab(0, false)
    super.showDate(date)
  }

  override paramsChanged() {
    super.paramsChanged()
    this.initPosition = this.params.initPosition
  }

  private selectLater(ms: number, position: number, needCallback: boolean) {
    this.cancelSelection?.()
    this.cancelSelection = this.later(ms, () => this.strip.current?.selectTab(position, needCallback))
  }

  private showCard = (position: number) => {
    this.cancelSelection?.()
    this.list.current?.scrollTo({ y: this.heights.slice(0, position).reduce((sum, height) => sum + height, 0) })
  }

  /** Selects the tab of the first visible card once the list has stopped scrolling. */
  private onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    this.selectLater(200, firstInView(this.heights, nativeEvent.contentOffset.y), false)

  override renderHeader() {
    return this.bar('统计明细', { white: true })
  }

  override renderData() {
    return (
      <>
        <StatisticsTypeTabBar ref={this.strip} data={statisticsKinds} selectCallback={this.showCard} />
        {this.data && this.renderCards(this.data)}
      </>
    )
  }

  private renderCards({ statistics, records, month }: MonthSummary) {
    return (
      <ScrollView
        ref={this.list}
        style={look.fill}
        scrollEventThrottle={16}
        onScroll={this.onScroll}
        onLayout={({ nativeEvent: { layout } }) => layout.height && this.setState({ listHeight: layout.height })}
      >
        {statisticsKinds.map((kind, i) => (
          <View
            key={kind.typeName}
            // So that the last card can be scrolled to the top, too.
            style={i === statisticsKinds.length - 1 && { minHeight: this.state.listHeight }}
            onLayout={({ nativeEvent }) => {
              this.heights[i] = nativeEvent.layout.height
            }}
          >
            <StatisticsTypeCard
              kind={kind}
              statistics={statistics ?? {}}
              month={month ?? monthOf(this.date).month}
              entries={(records ?? []).filter(({ type }) => hasCode(type, i + 1))}
              onHandle={() => handleAttendance(this)}
            />
          </View>
        ))}
      </ScrollView>
    )
  }
}
