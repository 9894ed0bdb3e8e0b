/*
 * Lists the position reports of the selected day with their time, kind and place. DayList loads
 * the day's punches, and the reports are picked out when the day is drawn. The button sends
 * nothing itself but opens the reporting screen; a refreshHistory event makes the list load again.
 */
import { StyleSheet, View } from 'react-native'
import type { Ask } from '../../core/api/ask'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { listIn } from '../../core/text/json'
import { Link } from '../parts/controls'
import { PunchPanel } from '../parts/PunchPanel'
import { NoPunches, NumberedList, PunchCard, timeOf } from '../parts/punchLists'
import { hasCode, type PunchRecord } from '../records'
import { DayList } from './DayList'

const { getW } = screenMetrics

/** The `checkType` of a position report; the service lists the day's punches with them. */
const fieldReport = 2

/** The selected day's position reports, with the button for a new one when the day is today. */
export class OutdoorsPunchListPage extends DayList<PunchRecord[]> {
  /**
   * The super call makes the first load. The handler wraps load so that what the event carries is
   * not taken for load's options.
   */
  override componentDidMount() {
    super.componentDidMount()
    this.on('refreshHistory', () => this.load())
  }

  override source(date: string): Ask<PunchRecord[] | null> {
    return { url: 'GetRealTimeLocation', body: { date } }
  }

  /**
   * Filtering comes before numbering: of two gate punches and three reports, the reports remain as
   * 1 to 3. With no reports the notice shows and the NumberedList below it has no entries. A
   * report without a place gets a substitute text, so its card keeps the place row.
   */
  override renderDay(punches?: PunchRecord[]) {
    const reportedData = listIn<PunchRecord>(punches).filter(({ checkType }) => hasCode(checkType?.value, fieldReport))
    return (
      <>
        <View style={styles.head}>
          <Link
            text="外勤统计"
            arrow={images.kqclrjt()}
            isGrey
            onPress={() => push('FieldStatisticsPage', { date: this.props.selectDate })}
          />
        </View>
        {this.isToday && <PunchPanel title="立即上报" onPress={() => push('ReportingLocationPage', {})} />}
        {!reportedData.length && <NoPunches />}
        <NumberedList
          items={reportedData}
          renderItem={report => (
            <PunchCard
              title={timeOf(report)}
              kind={report.checkType?.name}
              place={report.checkPlace || '打卡地址未知'}
            />
          )}
        />
      </>
    )
  }
}

const styles = StyleSheet.create({
  head: { alignItems: 'flex-end', paddingHorizontal: getW(14), paddingVertical: getW(4) },
})
