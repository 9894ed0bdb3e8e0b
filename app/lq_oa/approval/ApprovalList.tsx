/*
 * Lists the applications of one box, with a tab for each state. approvalLists turns titles and
 * states into tabs, each of which renders its own list; fromType selects the url and status shapes
 * the query. A refresh_approval_list event makes the lists load again. Every row becomes a card
 * whose title, second line and foot depend on the box, and a press opens the detail page with the
 * same fromType, so that page knows where the user came from.
 */
import { Image, StyleSheet, Text, View } from 'react-native'
import { type List, ListPage } from '../components/list/PagedList'
import { withErrorBoundary } from '../components/page/withErrorBoundary'
import { Tap } from '../components/Tap'
import type { Url } from '../core/api/urls'
import { colors } from '../core/colors'
import { Constants } from '../core/constants'
import { refreshEvents } from '../core/events'
import { images } from '../core/images'
import { navigate } from '../core/navigation/navigation'
import { screenMetrics } from '../core/screenMetrics'
import { getFirstName, timeTransform } from '../core/text/formats'
import { listIn } from '../core/text/json'
import { stringUtils } from '../core/text/stringUtils'
import { asked, type Tab } from './BoxPage'

const { getW, getF, getSmallDP } = screenMetrics
const { MY_APPLY, WAITING_MY_APPLY, COPY_FOR_ME, MY_COMPLETED } = Constants

interface ApprovalListItem {
  id: string | number
  processName?: string | null
  typeName?: string | null
  /** What the application is, in the box of those that wait for the user. */
  controlName?: string | null
  applyUser?: string | null
  createTime?: string | null
  /**
   * Serves as the position in badges; a missing one counts as 0 there.
   */
  approvalStatus?: number
  /** The first fields of the form. */
  contentList?: { key?: string; value?: string }[] | null
}

/**
 * Waiting and completed applications share one url. In the options that list() returns, only what
 * asked(status) adds can make their requests differ.
 */
const boxes: Record<number, Url> = {
  [MY_APPLY]: 'GetApprovalApplyList',
  [WAITING_MY_APPLY]: 'GetApprovalList',
  [COPY_FOR_ME]: 'GetApprovalCopyToList',
  [MY_COMPLETED]: 'GetApprovalList',
}

/**
 * Stands for position 0 and also for a status that has no badge of its own.
 */
const underWay = { icon: images.ap_approvaling, color: '#FF7D00', ground: '#FFF4EA' }
/**
 * Must stay equal to the position of the withdrawn badge below, as the card compares the same
 * approvalStatus with it to turn its texts grey.
 */
const withdrawn = 3
/**
 * The order carries the meaning, since approvalStatus is the index: 0 under way, 1 agreed, 2
 * disagreed, 3 withdrawn. Moving an entry would give applications the wrong colours and icons.
 */
const badges = [
  underWay,
  { icon: images.ap_agreed, color: '#08C55D', ground: '#E8FFF2' },
  { icon: images.ap_disagree, color: '#F4463D', ground: '#FFF5F4' },
  { icon: images.ap_withdrawn, color: colors.faint, ground: '#F6F6F6' },
]

/** The applications of one box that are in one state. */
class ApprovalList extends ListPage<never, ApprovalListItem, object, { fromType: number; status: number }> {
  /**
   * The result of asked(status) is spread first, so the keys written out after it win if both set
   * the same one.
   */
  override list(): List<ApprovalListItem> {
    const { fromType, status } = this.props
    return {
      ...asked(status),
      url: boxes[fromType],
      reloadOn: refreshEvents.refresh_approval_list,
      wait: 300,
      renderRow: item => <ApprovalCard item={item} fromType={fromType} />,
    }
  }
}

/**
 * Wrapped once at module level. Wrapping inside a render would create a new component type each
 * time, and React would remount the list and lose its state. Every tab has its own boundary, so a
 * list that fails to render doesn't take the others with it.
 */
const SafeList = withErrorBoundary(ApprovalList)

/** The tabs of a box by their titles, each with the state that it asks for. */
export const approvalLists = (fromType: number, states: Record<string, number>): Tab[] =>
  Object.entries(states).map(([title, status]) => [
    title,
    subRef => <SafeList fromType={fromType} status={status} subRef={subRef} />,
  ])

/**
 * One application as a card. Below the title come at most the first two entries of contentList,
 * with empty text for a missing key or value.
 */
function ApprovalCard({ item, fromType }: { item: ApprovalListItem; fromType: number }) {
  const { id, processName, typeName, controlName, approvalStatus, contentList } = item
  // The user's own applications have processName alone as the title, free to wrap, and the type on
  // the second line. In the other boxes the type leads the title, as in "type-name", cut to one
  // line; join() treats a null part as empty text.
  const isMine = fromType === MY_APPLY
  // Only this box names the applicant in the foot and shows controlName on the second line. Copied
  // and completed applications have no second line at all.
  const isWaiting = fromType === WAITING_MY_APPLY
  // Two fallbacks: a missing status reads position 0, and one outside the list, such as 7, finds
  // undefined and takes underWay. This settles only icon and colours; the words come from
  // getApprovalStatusDes, which gets the status as it is.
  const { icon, color, ground } = badges[approvalStatus ?? 0] ?? underWay
  // Either a style or false, which React Native skips in a style array. It stands last in those
  // arrays so that its colour wins.
  const grey = approvalStatus === withdrawn && styles.grey
  return (
    <Tap style={styles.card} onPress={() => navigate('ArchiveDetailPage', { fromType, archiveId: id })}>
      <View style={styles.head}>
        <Text style={[styles.title, grey]} numberOfLines={isMine ? undefined : 1}>
          {isMine ? processName : [typeName, processName].join('-')}
        </Text>
        <View style={[styles.badge, { backgroundColor: ground }]}>
          <Image source={icon()} style={styles.icon} />
          <Text style={[styles.status, { color }]}>{stringUtils.getApprovalStatusDes(approvalStatus).des}</Text>
        </View>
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

/**
 * For a missing name the disc is given "无", while the sentence beside it just leaves the name out.
 * The sentence takes the remaining width and is cut to one line, so a long name doesn't push the
 * time away.
 */
const Applicant = ({ applyUser, createTime }: ApprovalListItem) => (
  <>
    <View style={styles.disc}>
      <Text style={styles.letter}>{getFirstName(applyUser ?? '无')}</Text>
    </View>
    <Text style={styles.who} numberOfLines={1}>{`由${applyUser ?? ''}提交`}</Text>
    <Text style={styles.time}>{timeTransform(createTime)}</Text>
  </>
)

/**
 * Own applications show the time as timeTransform words it; the others show createTime as the
 * service sent it, behind a label.
 */
const Created = ({ createTime, isMine }: ApprovalListItem & { isMine: boolean }) => (
  <Text style={styles.time}>{isMine ? timeTransform(createTime) : `申请时间：${createTime ?? ''}`}</Text>
)

const line = { fontSize: getF(13), color: colors.soft }
/**
 * The card has no bottom padding because the foot brings its own height. A key takes at most half
 * of the row, which leaves the rest to its value. The radii of badge and disc are half their
 * heights, 11 of 22 and 12 of 24, which rounds them fully.
 */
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
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    height: getW(22),
    paddingHorizontal: getW(8),
    borderRadius: getW(11),
  },
  icon: { width: getW(12), height: getW(12), marginRight: getW(4) },
  status: { fontSize: getF(12) },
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
  disc: {
    width: getW(24),
    height: getW(24),
    marginRight: getW(8),
    borderRadius: getW(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.main,
  },
  letter: { fontSize: getF(12), color: colors.white },
  who: { flex: 1, marginRight: getW(8), fontSize: getF(12), color: colors.soft },
  time: { fontSize: getF(12), color: colors.faint },
})
