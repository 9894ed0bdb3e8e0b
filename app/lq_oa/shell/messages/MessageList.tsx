import { StyleSheet, Text, View } from 'react-native'
import { Gradient } from '../../../device/views/Gradient'
import { type List, ListPage } from '../../components/list/PagedList'
import { Tap } from '../../components/Tap'
import { given } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { setReadMessage } from '../../core/navigation/redirects'
import { screenMetrics } from '../../core/screenMetrics'
import { dateText, getNameLastStr } from '../../core/text/formats'
import { msgBgColor } from '../../core/text/statuses'
import type { Id } from '../../core/types'
import { isUnreadOnly, judgeJump, type MessageRecord, messageFilter, unsorted } from './messages'

const { getW, getF, getSmallDP } = screenMetrics

/** The list on the page "待阅", by keyword and filter. A message that is read elsewhere is marked here as well. */
export class MessageList extends ListPage<never, MessageRecord> {
  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_message_list', this.dealMsgData)
  }

  /** Without an id it isn't known which messages have changed: the rows stay as they are until the next load. */
  dealMsgData = (messageId?: Id) => {
    if (messageId) this.inner.current?.patch(messageId, { isRead: true }, isUnreadOnly())
  }

  /** No message is unread any more. */
  readAll() {
    for (const { messageId, isRead } of this.inner.current?.rows ?? []) if (!isRead) this.dealMsgData(messageId)
  }

  _onRefresh = () => this.reload()

  private read = (messageId: string) => {
    setReadMessage(messageId, () => emit('refresh_messageCount'))
    emit('refresh_message_list', messageId)
  }

  private row = (message: MessageRecord, i: number) => {
    const kind = getNameLastStr(message.messageTypeName)
    return (
      <Tap style={[styles.row, i === 0 && styles.first]} onPress={() => judgeJump(message, this.read)}>
        <Gradient colors={msgBgColor(kind)} towards="to bottom" style={styles.badge}>
          <Text style={styles.kind}>{kind}</Text>
        </Gradient>
        <View style={styles.words}>
          <View style={styles.line}>
            <Text style={styles.title} numberOfLines={1}>
              {message.messageTitle}
            </Text>
            <Text style={styles.time}>{dateText('MM月DD日 HH:mm', message.createTime)}</Text>
          </View>
          <View style={styles.line}>
            <Text style={styles.text} numberOfLines={1}>
              {message.messageContent}
            </Text>
            {!message.isRead && <View aria-label="未读" style={styles.dot} />}
          </View>
        </View>
      </Tap>
    )
  }

  override list(): List<MessageRecord> {
    return {
      url: 'GetMessageList',
      id: 'messageId',
      size: 20,
      overlay: 'first',
      empty: styles.empty,
      query: keyWord => ({ ...unsorted, ...given({ keyWord }), ...messageFilter() }),
      renderRow: this.row,
    }
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: getW(12) },
  first: { paddingTop: getW(6) },
  badge: {
    width: getW(42),
    height: getW(42),
    borderRadius: getW(21),
    alignItems: 'center',
    justifyContent: 'center',
  },
  kind: { color: colors.white, fontSize: getF(12), fontWeight: 'bold' },
  words: {
    flex: 1,
    gap: getW(6),
    marginLeft: getW(12),
    paddingVertical: getW(14),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: getW(8) },
  title: { flex: 1, fontSize: getF(15), color: colors.title },
  time: { fontSize: getF(11), color: '#C0C0C0' },
  text: { flex: 1, fontSize: getF(13), color: colors.faint },
  dot: { width: getW(8), height: getW(8), borderRadius: getW(4), backgroundColor: '#EA574C' },
  empty: { flex: 0.7 },
})
