import { Image, type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native'
import { RecordPage } from '../../components/page/RecordPage'
import { Tap } from '../../components/Tap'
import type { Ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { images } from '../../core/images'
import { setReadMessage } from '../../core/navigation/redirects'
import { screenMetrics } from '../../core/screenMetrics'
import { type MessageRecord, openRedirect } from './messages'

const { getW, getF, getSmallDP } = screenMetrics

/** One message. It is marked as read when it opens; the lists are updated when it closes. */
export default class MessageDetail extends RecordPage<'MessageDetail', MessageRecord> {
  private shownId?: string

  override componentWillUnmount() {
    super.componentWillUnmount()
    this.tellRead()
  }

  private tellRead() {
    emit('refresh_message_list', this.shownId)
    emit('refresh_messageCount')
  }

  override reload() {
    super.reload()
    const { messageId = '' } = this.params
    this.shownId = messageId
    setReadMessage(messageId, () => {})
  }

  override paramsChanged() {
    this.tellRead()
    super.paramsChanged()
  }

  override source(): Ask<MessageRecord> {
    return {
      url: 'GetMessageDetail',
      get: true,
      body: { MessageId: this.params.messageId },
      onNetworkError: '网络异常',
    }
  }

  override renderHeader() {
    return this.bar('消息详情', { white: true })
  }

  private fact = (picture: ImageSourcePropType, text?: string, canShrink?: boolean) => (
    <View style={[styles.fact, canShrink && styles.shrinking]}>
      <Image source={picture} style={styles.factIcon} />
      <Text style={styles.factText} numberOfLines={1}>
        {text}
      </Text>
    </View>
  )

  override renderRecord({
    messageTitle,
    messageTypeName,
    creatorName,
    createTime,
    messageContent,
    extras,
  }: MessageRecord) {
    return (
      <ScrollView style={styles.page}>
        <Tap style={styles.card} onPress={() => openRedirect(extras)}>
          <View style={styles.head}>
            <Text style={styles.title}>{messageTitle}</Text>
            {!!messageTypeName && <Text style={styles.tag}>{messageTypeName}</Text>}
          </View>
          <View style={styles.facts}>
            {this.fact(images.message_personnel_icon(), creatorName, true)}
            {this.fact(images.message_calendar_icon(), createTime)}
          </View>
          <Text style={styles.text}>{messageContent}</Text>
          <View style={styles.more}>
            <Text style={styles.moreText}>查看详情</Text>
            <Image source={images.message_blue_arrows()} style={styles.arrow} />
          </View>
        </Tap>
      </ScrollView>
    )
  }
}

const rule = getSmallDP(0.5)
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  card: { margin: getW(12), paddingHorizontal: getW(15), borderRadius: getW(8), backgroundColor: colors.white },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: getW(10), marginTop: getW(16) },
  title: { flex: 1, fontSize: getF(16), lineHeight: getF(22), fontWeight: 'bold', color: colors.text },
  tag: {
    maxWidth: getW(110),
    paddingHorizontal: getW(6),
    paddingVertical: getW(3),
    borderRadius: getW(4),
    overflow: 'hidden',
    fontSize: getF(11),
    color: '#FF6A11',
    backgroundColor: '#FFF2EB',
  },
  facts: { flexDirection: 'row', gap: getW(16), marginTop: getW(10) },
  fact: { flexDirection: 'row', alignItems: 'center' },
  shrinking: { flexShrink: 1 },
  factIcon: { width: getW(14), height: getW(14), marginRight: getW(4) },
  factText: { flexShrink: 1, fontSize: getF(12), color: colors.faint },
  text: {
    marginTop: getW(14),
    paddingVertical: getW(14),
    borderTopWidth: rule,
    borderBottomWidth: rule,
    borderColor: colors.line,
    fontSize: getF(14),
    lineHeight: getF(22),
    color: colors.text,
  },
  more: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: getW(46) },
  moreText: { fontSize: getF(14), color: colors.main },
  arrow: { width: getW(7), height: getW(13) },
})
