import { createRef, memo, PureComponent, type ReactElement } from 'react'
import { FlatList, type ListRenderItem, type ListViewToken, StyleSheet, View } from 'react-native'
import { RefreshFooter } from '../../components/list/RefreshFooter'
import { SafeView } from '../../components/page/SafeView'
import { RefreshState } from '../../core/api/paging'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import type { Shown } from '../core/records'

const { getW, getF } = screenMetrics

interface MessageListProps<M> {
  /** Newest first. */
  messages: Shown<M>[]
  refreshState: RefreshState
  endText?: string
  /** Messages far out of view are unmounted. Only for bubbles without state. */
  isWindowed?: boolean
  renderMessage(message: Shown<M>): ReactElement
  onFooterRefresh(): void
}

/** The messages of a conversation, the newest at the bottom. Older ones are asked for at the top. */
export class MessageList<M> extends PureComponent<MessageListProps<M>> {
  private view = createRef<FlatList<Shown<M>>>()
  /** The message to scroll to, until it has come into view. */
  private soughtKey?: string

  scrollToNewest() {
    this.soughtKey = undefined
    this.view.current?.scrollToOffset({ offset: 0, animated: false })
  }

  /** A row can be scrolled to only once it is measured, so the list tries whenever its layout has changed. */
  scrollTo(key: string) {
    this.soughtKey = key
    this.forceUpdate()
  }

  private seek = () => {
    const index = this.soughtKey ? this.props.messages.findIndex(({ key }) => key === this.soughtKey) : -1
    if (index > 0) this.view.current?.scrollToIndex({ index, viewPosition: 0.5 })
  }

  private onViewable = ({ viewableItems }: { viewableItems: ListViewToken[] }) => {
    const isInView = viewableItems.some(({ key }) => key === this.soughtKey)
    this.seek()
    if (isInView) this.soughtKey = undefined
  }

  private onEndReached = () => {
    const { messages, refreshState, onFooterRefresh } = this.props
    if (messages.length && refreshState === RefreshState.Idle) onFooterRefresh()
  }

  private renderItem: ListRenderItem<Shown<M>> = ({ item }) => <Row message={item} render={this.props.renderMessage} />

  private renderFooter() {
    const { messages, refreshState, endText, onFooterRefresh } = this.props
    const hasFooter =
      refreshState === RefreshState.NoMoreData
        ? !!endText && messages.length > 10
        : refreshState === RefreshState.FooterRefreshing || refreshState === RefreshState.Failure
    return hasFooter ? (
      <RefreshFooter
        state={refreshState}
        footerRefreshingText=""
        footerNoMoreDataText={endText}
        footerTextStyle={styles.footerText}
        onAgain={onFooterRefresh}
      />
    ) : undefined
  }

  override render() {
    // Each typed character costs time for every mounted row. But a row to scroll to must be mounted to be measured.
    const mounted = this.props.isWindowed && !this.soughtKey ? nearRows : allRows
    return (
      <FlatList
        ref={this.view}
        inverted
        data={this.props.messages}
        renderItem={this.renderItem}
        {...mounted}
        contentContainerStyle={styles.content}
        alwaysBounceVertical={false}
        keyboardShouldPersistTaps="handled"
        ListHeaderComponent={Gap}
        ListFooterComponent={this.renderFooter()}
        onEndReachedThreshold={0.1}
        onEndReached={this.onEndReached}
        onContentSizeChange={this.seek}
        onViewableItemsChanged={this.onViewable}
        onScrollToIndexFailed={awaitLayout}
      />
    )
  }
}

const allRows = { initialNumToRender: 1000 }
const nearRows = { initialNumToRender: 30, windowSize: 11 }

const awaitLayout = () => {}

const Gap = () => <View style={styles.gap} />

interface RowProps<M> {
  message: M
  render(message: M): ReactElement
}

const Bubble = <M,>({ message, render }: RowProps<M>) => render(message)

/** Re-renders only when its own message changes. An error while rendering affects only this row. */
const Row = memo(<M,>(props: RowProps<M>) => (
  <SafeView>
    <Bubble {...props} />
  </SafeView>
))

const styles = StyleSheet.create({
  // The list is inverted, so this puts a short conversation right under the title bar.
  content: { flexGrow: 1, justifyContent: 'flex-end' },
  gap: { height: getW(50) },
  footerText: { fontSize: getF(12), color: colors.faint },
})
