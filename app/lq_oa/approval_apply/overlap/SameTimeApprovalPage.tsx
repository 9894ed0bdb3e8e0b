import { FlatList, Image, StyleSheet, Text, View } from 'react-native'
import { PullDown } from '../../../device/views/PullDown'
import { ControlType } from '../../approval/shared/controls'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { ApprovalStatus } from '../../core/approvalForm'
import { colors } from '../../core/colors'
import { Constants } from '../../core/constants'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { listIn } from '../../core/text/json'
import { checkOverlap, type OverlappingApplication } from './overlap'

const { getW, getF } = screenMetrics

const refusedLook = { color: '#EF4343', stamp: images.ix_bty }
const looks: Record<string, typeof refusedLook> = {
  [ApprovalStatus.inProcess]: { color: '#FF6F29', stamp: images.ix_spz },
  [ApprovalStatus.agreed]: { color: '#2AC151', stamp: images.ix_ty },
}

function OverlapCard({ id, approvalStatus, controlType, startDate, endDate, createTime }: OverlappingApplication) {
  const { color, stamp } = looks[String(approvalStatus?.value)] ?? refusedLook
  const isPunch = Number(controlType?.value) === ControlType.punchCorrection
  // A correction lasts from its first to its last punch, mostly one and the same.
  const punches = [...new Set([startDate, endDate])].filter(Boolean).join('\n')
  const lines = [
    ['开始时间:', !isPunch && startDate],
    ['结束时间:', !isPunch && endDate],
    ['补卡时间:', isPunch && (punches || createTime)],
  ] as const
  return (
    <Tap style={styles.card} onPress={() => push('ArchiveDetailPage', { fromType: Constants.MY_APPLY, archiveId: id })}>
      <Image source={stamp()} style={styles.stamp} resizeMode="contain" />
      <View style={styles.line}>
        <Text style={[styles.tag, { backgroundColor: color }]}>{approvalStatus?.name}</Text>
        <Text style={styles.title}>{controlType?.name}</Text>
      </View>
      {lines.map(([label, time]) => (
        <View key={label} style={styles.line}>
          <Text style={styles.label}>{label}</Text>
          <Text style={styles.time}>{time || '-'}</Text>
        </View>
      ))}
    </Tap>
  )
}

/** The applications that overlap the period of the form below. */
export default class SameTimeApprovalPage extends BasePage<'SameTimeApprovalPage', { list: OverlappingApplication[] }> {
  override state = { list: listIn<OverlappingApplication>(this.params.sameTimeApprocalBeanList) }

  override componentDidMount() {
    super.componentDidMount()
    this.on('currentRouteName', () => this.isOnTop() && this.reload())
  }

  override paramsChanged() {
    this.dropPrevious()
    this.show(listIn(this.params.sameTimeApprocalBeanList))
  }

  override reload() {
    checkOverlap(this, this.params.formsSetBean || undefined, list => this.show(list), { onNetworkError: '网络异常' })
  }

  private show(list: OverlappingApplication[]) {
    this.setState({ list })
    if (list.length) this.hideEmptyView()
    else this.showEmptyView()
  }

  override renderHeader() {
    return this.bar('查看', { white: true })
  }

  override renderContent() {
    return (
      <FlatList
        style={styles.list}
        contentContainerStyle={styles.content}
        data={this.state.list}
        keyExtractor={(_row, i) => String(i)}
        renderItem={({ item }) => <OverlapCard {...item} />}
        refreshControl={<PullDown refreshing={false} onRefresh={() => this.reload()} />}
      />
    )
  }
}

const styles = StyleSheet.create({
  list: { backgroundColor: colors.background },
  content: { gap: getW(10), padding: getW(12) },
  card: { gap: getW(8), padding: getW(12), borderRadius: getW(8), backgroundColor: colors.white },
  stamp: { position: 'absolute', right: getW(8), bottom: getW(8), width: getW(64), height: getW(64) },
  line: { flexDirection: 'row', alignItems: 'center', gap: getW(8) },
  tag: {
    paddingHorizontal: getW(6),
    paddingVertical: getW(2),
    borderRadius: getW(3),
    overflow: 'hidden',
    fontSize: getF(11),
    color: colors.white,
  },
  title: { flex: 1, fontSize: getF(15), fontWeight: 'bold', color: colors.text },
  label: { fontSize: getF(13), color: colors.faint },
  time: { fontSize: getF(13), color: colors.text },
})
