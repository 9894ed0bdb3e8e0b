/*
 * Lists the conversations of one `chatAiPlatform` page by page, with their total in the header.
 * Choosing a row hands its id to the caller and closes the page, while editing and deleting go
 * through the shared topic actions. The total comes from the list's responses and is lowered by
 * one after a deletion, so both paths write the same state.
 */
import { Image, StyleSheet, Text, View } from 'react-native'
import { type List, ListPage } from '../../components/list/PagedList'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { dayText } from '../../core/text/formats'
import { aiColors } from '../conversation/aiColors'
import type { AiConversation } from '../core/records'
import { deleteTopic, editTopic, topicQuery } from './topicActions'

const { getW, getF } = screenMetrics

/** The user's earlier conversations, to go on with one, rename or delete it. */
export default class TopicListPage extends ListPage<'TopicListPage', AiConversation, { total: number }> {
  override state = { total: 0 }

  list(): List<AiConversation> {
    return {
      url: 'ConversationPage',
      // A function, so that the parameters are read when a query is made and not when the list is
      // set up. `reload` after changed parameters relies on this.
      query: () => topicQuery(this.params.chatAiPlatform),
      // A response without a total keeps the last known one: after a 3, a reply with null data
      // leaves the header at 3.
      onResponse: ({ data }) =>
        this.setState({ total: (data as { total?: number } | null)?.total ?? this.state.total }),
      renderRow: (row, i) => this.renderRow(row, i),
    }
  }

  override paramsChanged() {
    this.reload()
  }

  /**
   * The callback gets the id before the page leaves. A platform that is missing or 0 becomes 1,
   * the same default that `topicQuery` uses for the list.
   */
  private choose({ id }: AiConversation) {
    const { callback, chatAiPlatform } = this.params
    callback?.({ conversationId: id, chatAiPlatform: chatAiPlatform || 1 })
    this.leave()
  }

  override renderHeader() {
    return this.bar(`历史对话：${this.state.total}`, { white: true })
  }

  override renderContent() {
    return <View style={styles.page}>{super.renderContent()}</View>
  }

  private renderRow(row: AiConversation, i: number) {
    // The icon comes in as a function and is called only on rendering.
    const action = (text: string, icon: typeof images.htbj, onPress: () => void) => (
      <Tap style={styles.action} onPress={onPress}>
        <Image source={icon()} style={styles.actionIcon} />
        <Text style={styles.actionText}>{text}</Text>
      </Tap>
    )
    // The actions stand beside the pressable topic, not inside it, so pressing one doesn't also
    // choose the conversation. The badge shows the position, with index 0 as NO.1, and therefore
    // changes when a row above is deleted.
    return (
      <View style={styles.card}>
        <Tap style={styles.topic} onPress={() => this.choose(row)}>
          <View style={styles.head}>
            <Text style={styles.badge}>{`NO.${i + 1}`}</Text>
            <Text style={styles.date}>{dayText(row.createTime)}</Text>
          </View>
          <Text numberOfLines={4} style={styles.title}>
            {row.title}
          </Text>
        </Tap>
        <View style={styles.actions}>
          {action('编辑', images.htbj, () => editTopic(row, () => this.reload()))}
          {action('删除', images.htsc, () => deleteTopic(this, this.inner.current, row))}
        </View>
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: aiColors.page },
  card: { marginTop: getW(12), marginHorizontal: getW(12), borderRadius: getW(4), backgroundColor: colors.white },
  topic: { gap: getW(10), padding: getW(12), borderBottomWidth: 1, borderBottomColor: colors.divider },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  badge: {
    paddingHorizontal: getW(8),
    paddingVertical: getW(2),
    borderRadius: getW(4),
    fontSize: getF(12),
    color: colors.main,
    backgroundColor: '#ECF4FE',
  },
  date: { fontSize: getF(12), color: colors.faint },
  title: { fontSize: getF(15), lineHeight: getF(getW(24)), fontWeight: 'bold', color: colors.title },
  actions: { flexDirection: 'row', height: getW(40) },
  action: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: getW(6) },
  actionIcon: { width: getW(15), height: getW(15) },
  actionText: { fontSize: getF(13), color: colors.soft },
})
