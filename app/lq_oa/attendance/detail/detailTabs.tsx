import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ApprovalStatusPill } from '../../approval/shared/ApprovalStatusPill'
import { BasePage } from '../../components/page/BasePage'
import { EmptyView } from '../../components/page/EmptyView'
import { ask } from '../../core/api/ask'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, dateText } from '../../core/text/formats'
import { look } from '../parts/look'
import { kindName, NumberedList, PunchCard, timeOf } from '../parts/punchLists'
import { type AttendanceApprovalEntry, dayRecordOf, type PunchRecord } from '../records'

const { getW, addIpxBottomHeight } = screenMetrics

export function ClockRecordsPage({ dataList }: { dataList: PunchRecord[] }) {
  if (!dataList.length) return <EmptyView style={look.fill} />
  return (
    <ScrollView style={styles.punches} contentContainerStyle={styles.punchList}>
      <NumberedList
        items={dataList}
        marksSingle
        renderItem={punch => <PunchCard title={timeOf(punch)} kind={kindName(punch)} place={punch.checkPlace} />}
      />
    </ScrollView>
  )
}

interface Props {
  /** Shows until the service's own list is there. */
  dataList: AttendanceApprovalEntry[]
  date?: string | null
  callback(count: number): void
}

export class AttendanceApprovalsPage extends BasePage<never, Pick<Props, 'dataList'>, Props> {
  override state = { dataList: this.props.dataList }

  override componentDidMount() {
    super.componentDidMount()
    this.on('refreshDoneToday', () => this.reload())
    this.reload()
  }

  override reload() {
    const { date } = this.props
    if (!date) return
    ask(this, {
      ...dayRecordOf(date),
      onSuccess: day => {
        const dataList = day?.approvalList ?? []
        this.setState({ dataList })
        this.props.callback(dataList.length)
      },
    })
  }

  override renderContent() {
    const { dataList } = this.state
    if (!dataList.length) return <EmptyView style={look.fill} />
    return (
      <ScrollView contentContainerStyle={look.cards}>
        {dataList.map((entry, i) => (
          <ApplicationCard key={i} entry={entry} />
        ))}
      </ScrollView>
    )
  }
}

const moment = (time?: string | null) => dateText('MM月DD日 HH:mm', time)

function ApplicationCard({ entry }: { entry: AttendanceApprovalEntry }) {
  const { approvalStatus, approvalStatusJson, createTime, startDate, endDate, timeList } = entry
  const kind = asText(entry.controlTypeJson?.name)
  return (
    <View style={look.card}>
      <View style={look.row}>
        <Text style={[look.bold, look.shrink]}>{kind}</Text>
        <ApprovalStatusPill status={approvalStatus} text={approvalStatusJson?.name} />
        <View style={look.fill} />
        <Text style={look.note}>{moment(createTime)}</Text>
      </View>
      {!!startDate && <Text style={look.text}>{`${kind}时间: ${moment(startDate)} ~ ${moment(endDate)}`}</Text>}
      {!!timeList?.length && <Text style={look.text}>{`${kind}时间: ${timeList.map(moment).join('  ')}`}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  punches: { ...look.white, marginTop: getW(8) },
  punchList: { paddingTop: getW(14), paddingBottom: addIpxBottomHeight() },
})
