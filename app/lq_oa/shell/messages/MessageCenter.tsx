import { createRef } from 'react'
import { Image, ImageBackground, StyleSheet, Text, View } from 'react-native'
import { PagedList } from '../../components/list/PagedList'
import { SearchBox } from '../../components/list/SearchBox'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { given } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { openNotiSetting } from '../../core/host/hostActions'
import { images } from '../../core/images'
import { setReadMessage } from '../../core/navigation/redirects'
import { screenMetrics } from '../../core/screenMetrics'
import { watchNotifications } from '../../core/session/personal'
import { dateText, getNameLastStr } from '../../core/text/formats'
import { judgeJump, type MessageRecord, unsorted } from './messages'

const { getW, getF, getSmallDP } = screenMetrics

/** All messages of the user, with a search that runs while typing. */
export default class MessageCenter extends BasePage<'MessageCenter', { isNotified: boolean; hasTip: boolean }> {
  override state = { isNotified: true, hasTip: true }
  private list = createRef<PagedList<MessageRecord>>()

  override componentDidMount() {
    super.componentDidMount()
    watchNotifications(this, isNotified => this.setState({ isNotified }))
    this.on('refresh_message_list', () => this.reload())
  }

  override reload() {
    this.list.current?.reload()
  }

  setReadMessageAll = () =>
    save(this, {
      url: 'SetReadMessageAll',
      confirm: { text: '将所有信息标记为已读', split: true, modal: true },
      body: () => ({}),
      after: [() => this.showToast('暂无消息'), () => this.reload(), ['refresh_messageCount']],
    })

  override renderHeader() {
    const button = { text: '全部已读', icon: images.message_clear_icon(), onPress: this.setReadMessageAll }
    return this.bar('消息中心', { white: true, button })
  }

  private tip() {
    if (this.state.isNotified || !this.state.hasTip) return null
    return (
      <View style={styles.tip}>
        <Image source={images.message_blue_notifi()} style={styles.bell} />
        <Text style={styles.tipText}>打开通知，不再错过重要消息～！</Text>
        <Tap style={styles.tipButton} onPress={() => openNotiSetting('openNotifiSetting')}>
          <Text style={styles.tipButtonText}>去开启</Text>
        </Tap>
        <Tap label="关闭提示" style={styles.tipClose} onPress={() => this.setState({ hasTip: false })}>
          <Image source={images.message_close_icon()} style={styles.cross} />
        </Tap>
      </View>
    )
  }

  private row = (message: MessageRecord) => {
    const { isRead, messageTypeName, messageTitle, messageContent, createTime } = message
    const picture = isRead ? images.message_read_icon() : images.message_noRead_icon()
    return (
      <Tap style={styles.row} onPress={() => judgeJump(message, setReadMessage)}>
        <ImageBackground source={picture} style={styles.badge}>
          <Text style={styles.kind}>{getNameLastStr(messageTypeName)}</Text>
        </ImageBackground>
        <View style={styles.words}>
          <View style={styles.line}>
            <Text style={[styles.title, isRead && styles.read]} numberOfLines={1}>
              {messageTitle}
            </Text>
            <Text style={styles.time}>{dateText('MM-DD HH:mm', createTime)}</Text>
          </View>
          <Text style={[styles.text, isRead && styles.read]} numberOfLines={1}>
            {messageContent}
          </Text>
        </View>
      </Tap>
    )
  }

  override renderContent() {
    return (
      <View style={styles.page}>
        {this.tip()}
        <SearchBox each onFind={word => this.list.current?.search(word)} />
        <PagedList
          ref={this.list}
          page={this}
          url="GetMessageList"
          id="messageId"
          overlay="pull"
          empty={styles.empty}
          query={keyWord => ({ ...unsorted, ...given({ keyWord }) })}
          renderRow={this.row}
        />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  tip: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: getW(40),
    paddingLeft: getW(12),
    backgroundColor: '#EDF5FF',
  },
  bell: { width: getW(18), height: getW(18), marginRight: getW(6) },
  tipText: { flex: 1, fontSize: getF(12), color: colors.main },
  tipButton: {
    height: getW(24),
    paddingHorizontal: getW(10),
    borderRadius: getW(12),
    justifyContent: 'center',
    backgroundColor: colors.main,
  },
  tipButtonText: { fontSize: getF(12), color: colors.white },
  tipClose: { width: getW(40), height: getW(40), alignItems: 'center', justifyContent: 'center' },
  cross: { width: getW(14), height: getW(14) },
  row: { flexDirection: 'row', alignItems: 'center', height: getW(70), paddingLeft: getW(12) },
  badge: { width: getW(42), height: getW(42), alignItems: 'center', justifyContent: 'center' },
  kind: { fontSize: getF(12), color: colors.white },
  words: {
    flex: 1,
    height: '100%',
    justifyContent: 'center',
    gap: getW(6),
    marginLeft: getW(12),
    paddingRight: getW(12),
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.line,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: getW(8) },
  title: { flex: 1, fontSize: getF(15), color: colors.text },
  time: { fontSize: getF(11), color: colors.faint },
  text: { fontSize: getF(13), color: colors.soft },
  read: { color: colors.faint },
  empty: { flex: 0.7 },
})
