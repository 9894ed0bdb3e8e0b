/*
 * Shows the shift of the selected day with its sign-in and sign-out times, and sends a punch from
 * the phone. DayList does the loading; this class supplies the request, tells its owner when a day
 * is in, and draws it. A press of the button passes a guard against double presses and reaches
 * clockIn, which checks the day, the position in GlobalCache and the group's rules. After a punch
 * the day is loaded again, which is how the new time gets on the screen.
 */
import { StyleSheet, Text, View } from 'react-native'
import { save } from '../../core/api/save'
import { callOnceInInterval } from '../../core/callOnceInInterval'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, setClockData, today } from '../../core/text/formats'
import { colorStr2rgb16 } from '../../core/text/statuses'
import { handleAttendance } from '../parts/AttendanceHandleDialog'
import { Link } from '../parts/controls'
import { look } from '../parts/look'
import { PunchPanel } from '../parts/PunchPanel'
import { kindName, NoPunches, NumberedList, PunchCard } from '../parts/punchLists'
import { type AttendanceDayRecord, dayRecordOf, hasCode, type PunchRecord, type PunchStatus } from '../records'
import { AttendanceRulesDialog } from './AttendanceRulesDialog'
import { DayList } from './DayList'
import { allowedPlace, isOutside, periodText } from './punching'

const { getW } = screenMetrics

interface Props {
  /** Called when a day has loaded. */
  callback(day: string): void
  /** Called when the punch button is pressed after its day has ended. */
  onDayEnded(): void
}

/** The selected day's shift and punches, with the punch button when the day is today. */
export class InsidePunchListPage extends DayList<AttendanceDayRecord, Props> {
  override source(day: string) {
    return dayRecordOf(day)
  }

  /**
   * Runs after every successful load, so also after the one that follows a punch; the owner can
   * then renew the month's figures.
   */
  override loaded(day: string) {
    this.props.callback(day)
  }

  /**
   * The day is the record the button was drawn with, and its rules decide whether the punch may go
   * out.
   */
  private clockIn(day: AttendanceDayRecord) {
    // The service counts a punch for the moment it arrives, and the rules at hand are those of another day.
    if (!this.isToday) {
      this.showToast('日期已变更，请重新打卡')
      return this.props.onDayEnded()
    }
    // Without a position all three become empty strings, and the first check below then refuses
    // the punch unless debug is on.
    const { locationAddress = '', longitude = '', latitude = '' } = GlobalCache.location ?? {}
    const place = allowedPlace(day)
    // A check pairs a condition that forbids the punch with the message for it. The distance is
    // looked at only if the day has an allowed place; a group without one can punch from anywhere.
    save(this, {
      url: 'clockIn',
      check: [
        [!locationAddress && !GlobalCache.debug, '定位信息为空,无法提交'],
        [!hasCode(day.isPhone, 1), '您所在的班组不允许手机打卡'],
        [place && isOutside(place, { latitude, longitude }), '您所在位置不在打卡范围内'],
      ],
      // Uses the same values as the checks above, so the position that is sent is the one that was
      // measured, even if a new fix arrives meanwhile.
      body: () => ({ checkPlace: locationAddress, longitude, latitude }),
      onNetworkError: '网络异常！',
      after: ['toast', () => this.load()],
    })
  }

  /**
   * The close function that open provides becomes the dialog's callback, so the dialog can also
   * close itself when its first load fails.
   */
  private showRules = () =>
    this.open(close => <AttendanceRulesDialog dateTime={this.props.selectDate} callback={close} />)

  /**
   * Without a record nothing is drawn, the punch button included. On other days than today the
   * button is left out, but the links stay.
   */
  override renderDay(day?: AttendanceDayRecord) {
    if (!day?.record) return null
    const { record, approvalList, clockList } = day
    const place = allowedPlace(day)
    return (
      <>
        <View style={styles.head}>
          <View style={look.row}>
            <Text style={[look.bold, look.shrink, styles.team]}>{record.teamName}</Text>
            <Link text="规则" icon={images.kqgz()} onPress={this.showRules} />
            <View style={look.fill} />
            <Link
              text="考勤明细"
              arrow={images.kqclrjt()}
              isGrey
              onPress={() => push('AttendanceDetailPage', { approvalList, clockList, dataDic: record })}
            />
          </View>
          <View style={look.row}>
            <Link text="考勤处理" icon={images.kqcljb()} onPress={() => handleAttendance(this, record)} />
          </View>
        </View>
        {this.isToday && (
          <PunchPanel title="立即打卡" onPress={() => callOnceInInterval(() => this.clockIn(day), 1500)}>
            {place && (
              <>
                <Text style={look.note}>请在以下地点打卡：</Text>
                <Text style={look.note}>{`${asText(place.addressName)}【限${asText(place.distance)}米范围内】`}</Text>
              </>
            )}
          </PunchPanel>
        )}
        {this.renderPeriods(day)}
      </>
    )
  }

  /**
   * Pairs two lists by index: shiftTimes[i] gives the working hours and times[i] the two statuses.
   * With two periods in shiftTimes and one entry in times, the second disc has its hours but no
   * cards.
   */
  private renderPeriods({ record, clockList }: AttendanceDayRecord) {
    const { times, shiftTimes } = record ?? {}
    // Both are texts in the form YYYY-MM-DD, for which the order of strings is the order of dates:
    // "2025-01-16" is greater than "2025-01-15".
    const isFutureDate = this.props.selectDate > today()
    // The length is tested first, which makes times[0] safe to read. Today shows the notice until
    // its first period has a startTime, whereas a past day without one still lists its periods.
    if (!times?.length || !shiftTimes?.length || isFutureDate || (this.isToday && !times[0].startTime))
      return <NoPunches />
    return (
      <NumberedList
        items={shiftTimes}
        renderItem={(period, i) => (
          <>
            <Text style={look.text}>{`上班时间：${periodText(period)}`}</Text>
            {times[i] && <StatusCard title="签到" status={times[i].startTime} clockList={clockList} />}
            {times[i] && <StatusCard title="签退" status={times[i].endTime} clockList={clockList} />}
          </>
        )}
      />
    )
  }
}

interface StatusCardProps {
  title: string
  status?: PunchStatus | null
  clockList?: PunchRecord[] | null
}

/**
 * Takes the time and the matching punch from setClockData; kind and place come from that punch,
 * the colour from the status. Spreading a missing status adds nothing, and the title falls back to
 * an empty text. An empty time leaves the card with its title and whatever the punch adds.
 */
function StatusCard({ title, status, clockList }: StatusCardProps) {
  const { title: time, clockDic } = setClockData({ ...status, title: status?.title ?? '' }, clockList ?? [])
  return (
    <PunchCard title={title} kind={kindName(clockDic)} place={clockDic?.checkPlace}>
      {!!time && <Text style={[look.bold, { color: colorStr2rgb16(status?.colorJson?.name) }]}>{time}</Text>}
    </PunchCard>
  )
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: getW(14), paddingVertical: getW(4) },
  team: { marginRight: getW(8) },
})
