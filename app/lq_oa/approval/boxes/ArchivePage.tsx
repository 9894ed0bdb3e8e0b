import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { type List, ListPage } from '../../components/list/PagedList'
import { Actions } from '../../components/page/Actions'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import { ask } from '../../core/api/ask'
import { responseMessage } from '../../core/api/post'
import { colors } from '../../core/colors'
import { Constants } from '../../core/constants'
import { navigate } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { changes } from '../actions'
import { BoxPage, listRequest, type Tab } from './BoxPage'

const { getW, getF, getSmallDP } = screenMetrics

interface ArchiveListItem {
  id: string
  applyUser?: string | null
  applyUserPosition?: string
  typeName?: string
  archiveUser?: string
  deleteTime?: string
  deleteUser?: string
  /** A summary to be read, not the form itself. */
  formsContent?: string
}

class ArchivedList extends ListPage<never, ArchiveListItem> {
  override list(): List<ArchiveListItem> {
    return {
      ...listRequest(),
      url: 'GetArchiveList',
      renderRow: item => (
        <ArchiveCard
          item={item}
          fromType={Constants.ARCHIVE}
          left={<Text style={styles.text}>{`类型：${item.typeName ?? ''}`}</Text>}
          right={`归档人：${item.archiveUser ?? ''}`}
          badge={item.typeName}
        />
      ),
    }
  }
}

class RecycleBinList extends ListPage<never, ArchiveListItem> {
  /** The applications that are being restored. No overlay covers the list, so others can be restored meanwhile. */
  private restoring = new Set<string>()

  private restore(id: string) {
    if (this.restoring.has(id)) return
    this.restoring.add(id)
    const { url, get, body } = changes.restore
    // The message is shown also when the user has left.
    ask(null, {
      url,
      get,
      body: body(id),
      onNetworkError: '网络异常',
      onResponse: () => this.restoring.delete(id),
      onSuccess: (_data, answer) => {
        this.showToast(responseMessage(answer))
        this.reload()
      },
    })
  }

  override list(): List<ArchiveListItem> {
    return {
      ...listRequest(),
      url: 'GetRecycledList',
      reloadOn: 'refresh_recycleList_page',
      wait: 0,
      renderRow: item => (
        <ArchiveCard
          item={item}
          fromType={Constants.DELETE}
          left={
            <Text style={styles.text}>
              删除时间：<Text style={styles.deleted}>{item.deleteTime}</Text>
            </Text>
          }
          right={`删除人：${item.deleteUser ?? ''}`}
        >
          <View style={styles.buttons}>
            <Actions as="row" items={[{ text: '还原', look: 'blue', run: () => this.restore(item.id) }]} />
          </View>
        </ArchiveCard>
      ),
    }
  }
}

interface ArchiveCardProps {
  item: ArchiveListItem
  fromType: number
  left: ReactNode
  right: string
  badge?: string
  children?: ReactNode
}

const ArchiveCard = ({ item, fromType, left, right, badge, children }: ArchiveCardProps) => (
  // Not a button: the card can hold one, and buttons can't be nested.
  <Tap role="group" style={styles.card} onPress={() => navigate('ArchiveDetailPage', { fromType, archiveId: item.id })}>
    <View style={styles.head}>
      <UserAvatar userName={item.applyUser} size={40} />
      <View style={styles.who}>
        <Text style={styles.name}>{item.applyUser}</Text>
        <Text style={styles.position}>{item.applyUserPosition}</Text>
      </View>
      {!!badge && (
        <Text style={styles.badge} numberOfLines={1}>
          {badge}
        </Text>
      )}
    </View>
    <View style={styles.line}>
      {left}
      <Text style={styles.text}>{right}</Text>
    </View>
    <Text style={[styles.text, styles.summary]} numberOfLines={2}>{`申请摘要：${item.formsContent ?? ''}`}</Text>
    {children}
  </Tap>
)

/** Archived and deleted applications. */
export default class ArchivePage extends BoxPage {
  override title = '归档'
  override tabColor = colors.soft
  override tabs: Tab[] = [
    ['已归档', subRef => <ArchivedList subRef={subRef} />],
    ['回收站', subRef => <RecycleBinList subRef={subRef} />],
  ]
}

const styles = StyleSheet.create({
  card: {
    marginTop: getW(12),
    marginHorizontal: getW(12),
    padding: getW(15),
    borderRadius: getW(8),
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  head: { flexDirection: 'row', alignItems: 'center' },
  who: { flex: 1, marginLeft: getW(10) },
  name: { fontSize: getF(15), fontWeight: 'bold', color: colors.text },
  position: { marginTop: getW(2), fontSize: getF(12), color: colors.faint },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: getW(10),
    rowGap: getW(6),
    marginTop: getW(12),
  },
  text: { flexShrink: 1, fontSize: getF(13), color: colors.soft },
  deleted: { color: '#EF4343' },
  summary: { marginTop: getW(6), lineHeight: getF(getW(19)) },
  /** In the card's corner, through its padding. */
  badge: {
    alignSelf: 'flex-start',
    maxWidth: '45%',
    marginTop: -getW(15),
    marginRight: -getW(15),
    marginLeft: getW(10),
    paddingHorizontal: getW(10),
    paddingVertical: getW(4),
    borderBottomLeftRadius: getW(8),
    backgroundColor: 'rgba(39, 186, 151, 0.7)',
    fontSize: getF(12),
    color: colors.white,
  },
  buttons: {
    marginTop: getW(12),
    paddingTop: getW(10),
    borderTopWidth: getSmallDP(0.5),
    borderTopColor: colors.line,
  },
})
