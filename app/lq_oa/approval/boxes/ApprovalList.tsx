import { StyleSheet, Text, View } from 'react-native'
import { type List, ListPage } from '../../components/list/PagedList'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import type { Url } from '../../core/api/urls'
import { ApprovalStatus } from '../../core/approvalForm'
import { colors } from '../../core/colors'
import { Constants } from '../../core/constants'
import { navigate } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { timeTransform } from '../../core/text/formats'
import { listIn } from '../../core/text/json'
import { ApprovalStatusPill } from '../shared/ApprovalStatusPill'
import type { Tab } from './BoxPage'
import { listRequest } from './BoxPage'

const { getW, getF, getSmallDP } = screenMetrics
const { MY_APPLY, WAITING_MY_APPLY, COPY_FOR_ME, MY_COMPLETED } = Constants

interface ApprovalListItem {
  id: string | number
  processName?: string | null
  typeName?: string | null
  /** The type of the application; only in the list of those that wait for the user. */
  controlName?: string | null
  applyUser?: string | null
  createTime?: string | null
  approvalStatus?: number
  /** The first fields of the form. */
  contentList?: { key?: string; value?: string }[] | null
}

const boxes: Record<number, Url> = {
  [MY_APPLY]: 'GetApprovalApplyList',
  [WAITING_MY_APPLY]: 'GetApprovalList',
  [COPY_FOR_ME]: 'GetApprovalCopyToList',
  [MY_COMPLETED]: 'GetApprovalList',
}

/** The applications of one box that are in one state. */
class ApprovalList extends ListPage<never, ApprovalListItem, object, { fromType: number; status: number }> {
  override list(): List<ApprovalListItem> {
    const { fromType, status } = this.props
    return {
      ...listRequest(status),
      url: boxes[fromType],
      reloadOn: 'refresh_approval_list',
      wait: 300,
      renderRow: item => <ApprovalCard item={item} fromType={fromType} />,
    }
  }
}

/** Returns the `status` that a kind of list requests; it depends on the box. */
type ListKind = (fromType: number) => number

const everyState = 11
const waitingForMe = 6

export const ApprovalAllList: ListKind = () => everyState
export const ApprovalInProcessList: ListKind = () => ApprovalStatus.inProcess
export const ApprovalAgreedList: ListKind = () => ApprovalStatus.agreed
export const ApprovalDisagreedList: ListKind = () => ApprovalStatus.disagreed
export const ApprovalWithdrawnOrWaitingList: ListKind = fromType =>
  fromType === MY_APPLY ? ApprovalStatus.withdrawn : waitingForMe

/** The tabs of a box by their titles, each with its kind of list. */
export const approvalLists = (fromType: number, kinds: Record<string, ListKind>): Tab[] =>
  Object.entries(kinds).map(([title, statusIn]) => [
    title,
    subRef => <ApprovalList fromType={fromType} status={statusIn(fromType)} subRef={subRef} />,
  ])

function ApprovalCard({ item, fromType }: { item: ApprovalListItem; fromType: number }) {
  const { id, processName, typeName, controlName, approvalStatus, contentList } = item
  const isMine = fromType === MY_APPLY
  const isWaiting = fromType === WAITING_MY_APPLY
  const grey = approvalStatus === ApprovalStatus.withdrawn && styles.grey
  return (
    <Tap style={styles.card} onPress={() => navigate('ArchiveDetailPage', { fromType, archiveId: id })}>
      <View style={styles.head}>
        <Text style={[styles.title, grey]} numberOfLines={isMine ? undefined : 1}>
          {isMine ? processName : [typeName, processName].join('-')}
        </Text>
        <ApprovalStatusPill status={approvalStatus} />
      </View>
      {(isMine || isWaiting) && (
        <Text style={[styles.line, grey]} numberOfLines={1}>
          {`流程类型：${(isMine ? typeName : controlName) ?? ''}`}
        </Text>
      )}
      {listIn<{ key?: string; value?: string }>(contentList)
        .slice(0, 2)
        .map(({ key, value }, i) => (
          <View key={i} style={styles.pair}>
            <Text style={[styles.line, styles.key, grey]} numberOfLines={1}>{`${key ?? ''}：`}</Text>
            <Text style={[styles.line, styles.value, grey]} numberOfLines={1}>{`${value ?? ''}`}</Text>
          </View>
        ))}
      <View style={styles.foot}>{isWaiting ? <Applicant {...item} /> : <Created {...item} isMine={isMine} />}</View>
    </Tap>
  )
}

const Applicant = ({ applyUser, createTime }: ApprovalListItem) => (
  <>
    <UserAvatar userName={applyUser ?? '无'} size={24} />
    <Text style={styles.who} numberOfLines={1}>{`由${applyUser ?? ''}提交`}</Text>
    <Text style={styles.time}>{timeTransform(createTime)}</Text>
  </>
)

const Created = ({ createTime, isMine }: ApprovalListItem & { isMine: boolean }) => (
  <Text style={styles.time}>{isMine ? timeTransform(createTime) : `申请时间：${createTime ?? ''}`}</Text>
)

const line = { fontSize: getF(13), color: colors.soft }
const styles = StyleSheet.create({
  card: {
    marginTop: getW(12),
    marginHorizontal: getW(12),
    padding: getW(15),
    paddingBottom: 0,
    borderRadius: getW(8),
    backgroundColor: colors.white,
  },
  head: { flexDirection: 'row', alignItems: 'flex-start', marginBottom: getW(4) },
  title: { flex: 1, marginRight: getW(10), fontSize: getF(16), fontWeight: 'bold', color: colors.text },
  grey: { color: colors.faint },
  line: { ...line, marginTop: getW(6) },
  pair: { flexDirection: 'row' },
  key: { maxWidth: '50%' },
  value: { flex: 1 },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    height: getW(44),
    marginTop: getW(12),
    borderTopWidth: getSmallDP(0.5),
    borderTopColor: colors.line,
  },
  who: { flex: 1, marginHorizontal: getW(8), fontSize: getF(12), color: colors.soft },
  time: { fontSize: getF(12), color: colors.faint },
})
