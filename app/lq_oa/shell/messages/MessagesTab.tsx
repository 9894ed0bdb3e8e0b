import { createRef } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { SearchBox } from '../../components/list/SearchBox'
import { BasePage } from '../../components/page/BasePage'
import { EmptyView } from '../../components/page/EmptyView'
import { Tabs } from '../../components/page/Tabs'
import { withErrorBoundary } from '../../components/page/withErrorBoundary'
import { Tap } from '../../components/Tap'
import { ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { MessageFilterPanel } from './MessageFilterPanel'
import { MessageList } from './MessageList'

const { getW } = screenMetrics

const pages = ['待阅', '待办', '单聊', '邮件', 'AI助手']

interface State {
  page: number
  unread: number
  isSearching: boolean
}

/** The tab "消息". Only its first page has content: the list of messages. */
class MessagesTab extends BasePage<never, State> {
  override state: State = { page: 0, unread: 0, isSearching: false }
  private list = createRef<MessageList>()
  private box = createRef<SearchBox>()

  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_messageCount', this.getUnReadMessageCount)
    this.getUnReadMessageCount()
  }

  /** After a failure the badge keeps its number. */
  getUnReadMessageCount = () =>
    ask<number>(this, {
      url: 'GetUnReadMessageCount',
      overlay: false,
      quiet: true,
      onSuccess: unread => {
        this.setState({ unread })
        // All were read in the message centre, or on another device.
        if (unread === 0) this.list.current?.readAll()
      },
    })

  setReadMessageAll = () =>
    save(this, {
      url: 'SetReadMessageAll',
      confirm: '将所有信息标记为已读?',
      body: () => ({}),
      after: [() => this.list.current?._onRefresh(), this.getUnReadMessageCount],
    })

  private filter = () =>
    this.open(close => (
      <MessageFilterPanel
        cancle={close}
        callback={() => {
          close()
          this.list.current?._onRefresh()
        }}
      />
    ))

  /** A page change clears the search box, but the list keeps its keyword. */
  private turn = (page: number) => {
    this.setState({ page })
    this.box.current?.clear()
  }

  private icon = (label: string, picture: ImageSourcePropType, onPress: () => void) => (
    <Tap label={label} style={styles.button} onPress={onPress}>
      <Image source={picture} style={styles.icon} resizeMode="contain" />
    </Tap>
  )

  override renderHeader() {
    const { page, isSearching } = this.state
    const isList = page === 0
    if (isSearching)
      return (
        <SearchBox
          ref={this.box}
          // On the other pages only an emptied box counts: nobody sees there that the messages are still narrowed.
          onFind={word => (isList || !word) && this.list.current?.searchData(word)}
          onCancel={() => this.setState({ isSearching: false })}
        />
      )
    const right = (
      <>
        {this.icon('搜索', images.message_search_icon(), () => this.setState({ isSearching: true }))}
        {isList && this.icon('筛选', images.sxicon(), this.filter)}
        {isList && this.icon('全部已读', images.message_clear_icon(), this.setReadMessageAll)}
      </>
    )
    return this.bar('消息', {
      white: true,
      isNotNeedBackIcon: true,
      titleViewStyle: styles.title,
      rightStyle: styles.right,
      right,
    })
  }

  override renderContent() {
    return (
      <View style={styles.page}>
        <Tabs
          titles={pages}
          counts={[this.state.unread]}
          build="shown"
          onTurn={this.turn}
          renderPage={i => (i === 0 ? <MessageList ref={this.list} /> : <EmptyView style={styles.empty} />)}
        />
      </View>
    )
  }
}

export default withErrorBoundary(MessagesTab)

const styles = StyleSheet.create({
  title: { flex: 1.4 },
  right: { paddingRight: getW(6) },
  button: { width: getW(32), height: getW(45), alignItems: 'center', justifyContent: 'center' },
  icon: { width: getW(20), height: getW(20) },
  page: { flex: 1, backgroundColor: colors.white },
  empty: { flex: 1 },
})
