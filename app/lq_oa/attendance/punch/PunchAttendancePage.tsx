/*
 * Keeps the selected day and its month's data, and hands them to the calendar, the figures and one
 * of two day lists. A press in the calendar changes just the day; the month picker, a refresh and
 * a new day go through selectMonthDeal, which loads the month as well. The mounted list is told
 * through its ref to load the day, and the figures are asked for once the marks are in. The shift
 * details concern today, whatever day is selected, and decide whether there is a punch area.
 */
import { createRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { permissionChecker } from '../../core/host/permissions'
import { push } from '../../core/navigation/navigation'
import { onNewDay } from '../../core/newDay'
import { screenMetrics } from '../../core/screenMetrics'
import dayjs from '../../core/text/dayjs'
import { dayOrToday, today } from '../../core/text/formats'
import { DateBar } from '../parts/DateBar'
import { look } from '../parts/look'
import { type AttendanceMonthDay, hasCode, type MonthSummary, monthOf } from '../records'
import { type AttendanceShiftDetails, shiftDetailsOf } from '../shared/shiftDetails'
import { InsidePunchListPage } from './InsidePunchListPage'
import { OutdoorsPunchListPage } from './OutdoorsPunchListPage'
import { publishLocation } from './publishLocation'
import { type CalendarDayMark, calendarMonthOf, markDot } from './punching'
import { FiguresRow, Legend, PunchTabs } from './punchPageParts'
import { WeekMonthCalendar } from './WeekMonthCalendar'

const { getW } = screenMetrics

interface State {
  currentDate: string
  /**
   * Undefined until the month's marks have loaded. Only then does a lost request get a message;
   * otherwise the marks on the screen stay without one.
   */
  markDate?: Record<string, CalendarDayMark>
  statistical?: MonthSummary['statistics']
  /** How the user may punch today. */
  data?: AttendanceShiftDetails | null
  /**
   * 0 is the tab with the shift and the punch button; another value shows the position reports.
   */
  tabType: number
}

/** The month's figures and calendar over the selected day's punches. Location runs for as long as it is open. */
export default class PunchAttendancePage extends BasePage<'PunchAttendancePage', State> {
  override state: State = { currentDate: today(), tabType: 0 }
  private insidePunchListPage = createRef<InsidePunchListPage>()
  private outdoorsPunchListPage = createRef<OutdoorsPunchListPage>()
  /**
   * Looks for a new day on demand, for a punch button that was pressed after midnight.
   */
  private lookForNewDay?: () => void
  /**
   * Ends the publishing that runs now; kept so that a restart and the unmount can both call it.
   */
  private stopLocation?: () => void
  private cancelMonthChange?: () => void

  override componentDidMount() {
    super.componentDidMount()
    this.reload()
    // A push notice opens this screen without the workbench's check.
    permissionChecker.checkWhenInUseLocationPermissions(isGranted => isGranted && this.locate())
    this.on('locationAllowed', () => this.locate())
    // Selecting the same day again loads its month and its punches anew while the marks and
    // figures stay visible.
    this.on('refreshDoneToday', () => this.selectMonthDeal(this.state.currentDate))
    // The phone may have travelled in a pocket since its last fix.
    this.onReturn(() => this.locate())
    this.lookForNewDay = onNewDay(this, formerToday => this.followToday(formerToday))
  }

  override componentWillUnmount() {
    super.componentWillUnmount()
    this.stopLocation?.()
  }

  /**
   * The day itself is not loaded here: a list does that when it mounts, which happens once the
   * shift details are in.
   */
  override reload() {
    this.getShiftDetails()
    this.getUserRecord()
  }

  private locate() {
    // The answer about the permission can come after the screen has closed. Location started then
    // would have no unmount left to stop it.
    if (!this.isAlive) return
    // The former run has to end first, as its stop function is overwritten in the next step and
    // could not be called any more.
    this.stopLocation?.()
    this.stopLocation = publishLocation()
  }

  /** A screen that showed today moves on when a new day has begun. */
  private followToday(formerToday: string) {
    // Asked for in any case, since the details are those of today. A user who is looking at an
    // earlier day stays there.
    this.getShiftDetails()
    if (this.state.currentDate === formerToday) this.selectMonthDeal(today())
  }

  private getShiftDetails() {
    ask(this, {
      ...shiftDetailsOf(today()),
      overlay: false,
      quiet: true,
      // Runs for a refusal, too, so the retry view goes as soon as the service has answered at
      // all.
      onResponse: () => this.hideNetWorkError(),
      // Without them there is no punch button.
      onNetworkError: this.state.data ? undefined : 'view',
      onSuccess: data => this.setState({ data }),
    })
  }

  private getUserRecord() {
    // Worked out once, so the marks and the figures that follow are for the same month even if the
    // selection moves in between.
    const month = calendarMonthOf(this.state.currentDate)
    ask<{ records?: AttendanceMonthDay[] | null } | null>(this, {
      url: 'GetUserRecord',
      body: { dailyType: 0, ...month },
      onNetworkError: this.state.markDate ? undefined : '网络异常',
      onSuccess: data => {
        // The event goes out from the callback of setState, when the new marks are in place for
        // those who listen.
        this.setState({ markDate: markDot(data?.records) }, () => emit('refresh_weekDay'))
        this.MonthStatisticsByUser(month)
      },
    })
  }

  private MonthStatisticsByUser(month: { year: string; month: string | number }) {
    ask<MonthSummary | null>(this, {
      url: 'MonthStatisticsByUser',
      body: month,
      // Figures that are missing read 0.
      onNetworkError: this.state.statistical ? undefined : '网络异常',
      // An empty response leaves the figures that are shown.
      onSuccess: data => data && this.setState({ statistical: data.statistics }),
    })
  }

  private loadDay() {
    // Without this a request that was refused at the opening would keep the punch button away for good.
    if (!this.state.data) this.getShiftDetails()
    // The tabs replace one another, so at most one ref is set. Without a punch area neither is,
    // and the list loads the day itself once it mounts.
    const list = this.insidePunchListPage.current ?? this.outdoorsPunchListPage.current
    list?.load({ onNetworkError: '网络异常' })
  }

  /**
   * The list reads the day from its props, so it may load only after the new state has been
   * rendered; calling load directly would ask for the former day.
   */
  private onDayPress = (currentDate: string) => this.setState({ currentDate }, () => this.loadDay())

  /**
   * Waits 200 ms and drops a change that is still waiting, so quick steps through the months load
   * just the last one. From 2025-01-15 to 2024-12-31 the marks and figures are cleared first; to
   * 2025-01-16 they stay until new ones arrive.
   */
  private selectMonthDeal = (date: string) => {
    this.showLoading()
    this.cancelMonthChange?.()
    this.cancelMonthChange = this.later(200, () => {
      if (!dayjs(date).isSame(this.state.currentDate, 'month')) {
        // A response that is still to come is about the former month.
        this.requests.delete('MonthStatisticsByUser')
        this.setState({ markDate: undefined, statistical: undefined })
      }
      // getUserRecord reads the day from the state and the list from its props, so both requests
      // wait for this change to be rendered.
      this.setState({ currentDate: dayOrToday(date) }, () => {
        this.getUserRecord()
        this.loadDay()
        this.hideLoading()
      })
    })
  }

  override renderHeader() {
    const button = { text: '我的假期', onPress: () => push('MyHolidaysPage', {}) }
    return this.bar('考勤打卡', { white: true, button })
  }

  override renderContent() {
    const { currentDate, markDate, statistical } = this.state
    return (
      <ScrollView style={look.white}>
        <FiguresRow statistical={statistical} onPress={() => push('AttendanceStatisticsPage', { date: currentDate })} />
        <View style={styles.gap} />
        <DateBar date={currentDate} unit="month" onPick={this.selectMonthDeal} />
        <Legend />
        <WeekMonthCalendar
          currentDate={currentDate}
          markDate={markDate}
          onDayPress={this.onDayPress}
          loadNext={this.selectMonthDeal}
        />
        <View style={styles.gap} />
        {this.renderPunchArea()}
      </ScrollView>
    )
  }

  private renderPunchArea() {
    const { data, tabType, currentDate } = this.state
    if (!data) return null
    // Both ways must be off for the note. A group that punches by machine only keeps its tabs, and
    // a press on the phone's button is then refused with a message.
    if (hasCode(data.isPhone?.value, 0) && hasCode(data.isMachine?.value, 0))
      return <Text style={styles.note}>您所在的考勤组未设置考勤方式，请联系管理员</Text>
    // Turns the list's true and false back into steps of 1 and -1 on this screen's count of
    // overlays, so a list's loading is covered by the page's own overlay.
    const list = { selectDate: currentDate, callbackLoading: (isShown: boolean) => this.countOverlay(isShown ? 1 : -1) }
    return (
      <>
        <PunchTabs tabType={tabType} onPress={tab => this.setState({ tabType: tab })} />
        {tabType === 0 ? (
          <InsidePunchListPage
            ref={this.insidePunchListPage}
            {...list}
            callback={day => this.MonthStatisticsByUser(monthOf(day))}
            onDayEnded={() => this.lookForNewDay?.()}
          />
        ) : (
          <OutdoorsPunchListPage ref={this.outdoorsPunchListPage} {...list} />
        )}
      </>
    )
  }
}

const styles = StyleSheet.create({
  gap: { height: getW(8), backgroundColor: colors.background },
  note: { ...look.text, padding: getW(30), textAlign: 'center', color: colors.faint },
})
