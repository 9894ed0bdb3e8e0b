import type { ReactNode } from 'react'
import { View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { type Ask, ask } from '../../core/api/ask'
import type { RouteName } from '../../core/navigation/routes'
import { dayOrToday } from '../../core/text/formats'
import { DateBar, type DateBarProps, dateBarHeight } from './DateBar'
import { look } from './look'

/**
 * A screen that shows what the service has for one month or day, under a bar that chooses another. It starts at the
 * param `date`, or today. The data goes when the date changes, so it never shows under another date.
 */
export abstract class DatedPage<R extends RouteName, T, S = object> extends BasePage<R, S> {
  date = this.startDate()
  unit: DateBarProps['unit'] = 'month'
  /** Undefined until the response for `date` is there; null when that has no data. */
  data?: T | null

  abstract source(): Ask<T | null>
  abstract renderData(): ReactNode
  /** Called after new data has been rendered. */
  loaded?(): void

  private startDate() {
    return dayOrToday((this.params as { date?: string }).date)
  }

  override componentDidMount() {
    super.componentDidMount()
    this.reload()
  }

  override paramsChanged() {
    this.showDate(this.startDate())
  }

  showDate(date: string) {
    this.date = dayOrToday(date)
    this.data = undefined
    this.forceUpdate()
    this.reload()
  }

  override reload() {
    this.hideNetWorkError()
    ask(this, {
      onNetworkError: 'view',
      ...this.source(),
      onSuccess: data => {
        this.data = data ?? null
        this.forceUpdate(() => this.loaded?.())
      },
    })
  }

  /** Starts below the bar, so that another date can be chosen. */
  override networkError(retry?: () => void) {
    return super.networkError(retry, false, { top: dateBarHeight })
  }

  override renderContent() {
    return (
      <View style={look.grey}>
        <DateBar key={this.date} date={this.date} unit={this.unit} onPick={date => this.showDate(date)} />
        {this.renderData()}
      </View>
    )
  }
}
