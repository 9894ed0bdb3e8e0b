import { View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { Tabs } from '../../components/page/Tabs'
import { handleAttendance } from '../parts/AttendanceHandleDialog'
import { DateBar } from '../parts/DateBar'
import { look } from '../parts/look'
import { AttendanceApprovalsPage, ClockRecordsPage } from './detailTabs'

/** One day's punches and its applications about attendance. */
export default class AttendanceDetailPage extends BasePage<'AttendanceDetailPage', { badgeCount: number }> {
  override state = { badgeCount: 0 }

  override paramsChanged() {
    this.setState({ badgeCount: 0 })
  }

  override renderHeader() {
    const button = { text: '考勤处理', onPress: () => handleAttendance(this, this.params.dataDic) }
    return this.bar('考勤明细', { white: true, button })
  }

  override renderContent() {
    const { clockList, approvalList, dataDic } = this.params
    return (
      <View key={dataDic?.date} style={look.grey}>
        <DateBar date={dataDic?.date} unit="day" />
        <Tabs
          titles={['打卡记录', '考勤审批']}
          counts={[0, this.state.badgeCount]}
          start={clockList?.length ? 0 : 1}
          renderPage={i =>
            i === 0 ? (
              <ClockRecordsPage dataList={clockList ?? []} />
            ) : (
              <AttendanceApprovalsPage
                dataList={approvalList ?? []}
                date={dataDic?.date}
                callback={badgeCount => this.setState({ badgeCount })}
              />
            )
          }
        />
      </View>
    )
  }
}
