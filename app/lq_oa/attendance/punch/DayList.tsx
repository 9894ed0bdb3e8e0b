import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { BasePage, type ScreenProps } from '../../components/page/BasePage'
import { type Ask, ask } from '../../core/api/ask'
import { screenMetrics } from '../../core/screenMetrics'
import { today } from '../../core/text/formats'

const { getW, addIpxBottomHeight } = screenMetrics

export interface DayListProps {
  selectDate: string
  /** Shows and hides the punch page's overlay; every call with true is followed by one with false. */
  callbackLoading(isShown: boolean): void
}

/** The body of a tab of the punch page. Its data is kept with the day it is for, and shows under no other. */
export abstract class DayList<T, P = object> extends BasePage<never, { day?: string; data?: T }, DayListProps & P> {
  override state: { day?: string; data?: T } = {}

  abstract source(day: string): Ask<T | null>
  abstract renderDay(data?: T): ReactNode
  loaded?(day: string): void

  get isToday() {
    return this.props.selectDate === today()
  }

  override componentDidMount() {
    super.componentDidMount()
    this.load()
  }

  override componentDidUpdate(before: Readonly<DayListProps & P & ScreenProps>) {
    super.componentDidUpdate(before)
    // A new day has begun: a sheet that is still open would start an application for the former one.
    if (before.selectDate !== this.props.selectDate) this.closeLayers()
  }

  override countOverlay(by: 1 | -1) {
    this.props.callbackLoading(by > 0)
  }

  /** Loads the selected day; a failure keeps what is shown of that day. */
  load(options?: Pick<Ask, 'onNetworkError'>) {
    const day = this.props.selectDate
    ask(this, {
      ...this.source(day),
      ...options,
      onSuccess: data => {
        this.setState({ day, data: data ?? undefined })
        this.loaded?.(day)
      },
    })
  }

  override render() {
    const { day, data } = this.state
    return (
      <View style={styles.list}>
        {day === this.props.selectDate && this.renderDay(data)}
        {this.layers()}
      </View>
    )
  }
}

const styles = StyleSheet.create({ list: { minHeight: getW(300), paddingBottom: getW(10) + addIpxBottomHeight() } })
