import { Component, createRef, memo, type ReactElement, type ReactNode } from 'react'
import {
  ActivityIndicator,
  FlatList,
  type ListRenderItem,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { loadingEnded } from '../../../device/system/taps'
import { PullDown } from '../../../device/views/PullDown'
import { type Asker, ask } from '../../core/api/ask'
import { Pages, type Paging, RefreshState } from '../../core/api/paging'
import { pager, type ResponseEnvelope } from '../../core/api/post'
import type { Url } from '../../core/api/urls'
import type { AppEvent } from '../../core/events'
import { isIos } from '../../core/host/platform'
import type { RouteName } from '../../core/navigation/routes'
import { BasePage } from '../page/BasePage'
import { EmptyView } from '../page/EmptyView'
import { SafeView } from '../page/SafeView'
import { RefreshFooter } from './RefreshFooter'

/** The settings of a list: what it requests, how it renders a row, and when it reloads. */
export interface List<R> extends Paging<R> {
  url: Url
  get?: boolean
  /** The conditions, without paging. Further pages repeat those of the first. */
  query(word: string): object
  /** The paging fields go in a record `pager`. */
  nested?: boolean
  /**
   * One request loads all rows; the query sets their number and order. 'end' also shows a footer that says "all
   * loaded".
   */
  once?: 'bare' | 'end'
  /** Where the rows are in the response's data, its `list` unless said otherwise. */
  // biome-ignore lint/suspicious/noExplicitAny: each path wraps its rows in its own way
  rows?(data: any): R[] | undefined
  renderRow(row: R, i: number): ReactElement | null
  head?: ReactElement
  /** The overlay covers the page while any page loads; 'first': only the first one; 'pull': the spinner of a pull-down. */
  overlay?: 'first' | 'pull'
  /** A lost first page shows a toast in place of the network-error view, or that view only 'if empty'. */
  onNetworkError?: 'toast' | 'if empty'
  /** The style of the view for an empty list; false: no such view. */
  empty?: StyleProp<ViewStyle> | false
  /** A refused first page leaves a blank page, and not the view for an empty list. */
  isBlankWhenRefused?: boolean
  /**
   * When a refresh drops the old rows: by default with the response, even a failed one; 'asked': with the request;
   * 'replaced': only when new rows arrive, but with the request if the conditions have changed.
   */
  drop?: 'asked' | 'replaced'
  /** The events after which it loads again, and how long after them; `start` delays the first load. */
  reloadOn?: AppEvent | AppEvent[]
  wait?: number
  start?: number
  onRefresh?(body: object): void
  onResponse?(response: ResponseEnvelope, rows: R[]): void
  /** The service refused a page; `rows` are those that still show. */
  onFail?(rows: R[]): void
}

/** What a list needs of the page around it: overlay, network-error view, events and timers that end with the page. */
type ListOwner = Asker & Pick<BasePage, 'on' | 'later' | 'showToast' | 'hideNetWorkError'>

let count = 0

/** With `strictMode`, which React Native's types lack, a `FlatList` doesn't re-render unchanged rows. */
const keepRows = { strictMode: true }

/**
 * A list that loads from the service, with pull-down, further pages, footer and empty view:
 *
 *     <PagedList page={this} url="KNoticeListPath" query={keyWord => given({ keyWord })}
 *       renderRow={notice => <NoticeCard notice={notice} />} />
 *
 * The page gives the overlay and the network-error view; its `reload` calls the list's.
 */
export class PagedList<R> extends Component<List<R> & { page: ListOwner }> {
  private pages = new Pages<R>(this.props)
  private kind = `list ${++count}`
  private word = ''
  private conditions: object = {}
  private inner = createRef<Inner>()
  private view = createRef<FlatList<R>>()
  private isAlive = false
  /** The user's own pull has started the refresh. */
  private isPulled = false
  /** A response has said which rows there are. Only then a list without rows may be called empty. */
  private isKnown = false

  get rows() {
    return this.pages.rows
  }

  override componentDidMount() {
    this.isAlive = true
    const { page, reloadOn, wait, start } = this.props
    for (const event of [reloadOn ?? []].flat()) page.on(event, () => this.isAlive && this.reload(), wait)
    if (start === undefined) this.reload()
    else page.later(start, () => this.isAlive && this.reload())
  }

  override componentWillUnmount() {
    this.isAlive = false
  }

  reload = () => {
    const conditions = this.props.query(this.word)
    const { drop } = this.props
    const isOther = JSON.stringify(conditions) !== JSON.stringify(this.conditions)
    // The conditions have changed: show the new rows from the top.
    if (isOther) this.view.current?.scrollToOffset({ offset: 0, animated: false })
    this.conditions = conditions
    if (drop === 'asked' || (drop === 'replaced' && isOther)) this.pages.clear()
    this.pages.refresh(!isOther && !this.isPulled)
    this.load()
    this.props.onRefresh?.(this.conditions)
  }

  private pull = () => {
    this.isPulled = true
    this.reload()
  }

  /** Loads for new params: drops the old rows at once, whatever the response will be. */
  restart() {
    this.pages.clear()
    this.props.page.hideNetWorkError()
    this.reload()
  }

  /** The next page, or the one that failed. */
  more = () => {
    // The page around it may have failed to load something, too, and loads that in `onRefresh`.
    if (this.pages.isFirst) return this.reload()
    this.pages.more()
    this.load()
  }

  search(word: string) {
    this.word = word
    this.reload()
  }

  /** `leaves`: the conditions of the list no longer apply to the row, which still shows. */
  patch(id: unknown, change: Partial<R>, leaves = false) {
    this.pages.patch(id, change)
    if (leaves) this.pages.left(1)
    this.rerender()
  }

  remove(id: unknown) {
    const { pages } = this
    const { length } = pages.rows
    pages.remove(id)
    // Without rows there is no end to scroll to.
    if (length && !pages.rows.length && pages.hasMore && !pages.isFirst) this.more()
    else this.rerender()
  }

  private paging() {
    const { once, nested } = this.props
    const { due, wanted } = this.pages
    return once ? {} : nested ? { pager: pager(due, wanted) } : { pageIndex: due, pageSize: wanted }
  }

  private load() {
    const { page, url, get, rows = data => data?.list, once, overlay, onNetworkError, drop, onResponse } = this.props
    const { pages } = this
    const { isFirst } = pages
    pages.paging = once ? { size: Number.POSITIVE_INFINITY, ...this.props } : this.props
    const failed = (isKnown: boolean) => {
      if (isFirst) this.isKnown = isKnown
      if (isFirst && drop === 'replaced' && pages.rows.length) pages.state = RefreshState.Idle
      else pages.failed()
      // Where neither the view for an empty list nor the network-error view shows, the footer offers the first page again.
      const isBlank = this.props.empty === false && (isKnown || onNetworkError === 'toast')
      if (pages.state === RefreshState.EmptyData && isBlank) pages.state = RefreshState.Failure
    }
    ask(page, {
      url,
      get,
      kind: this.kind,
      body: { ...this.conditions, ...this.paging() },
      overlay: overlay === 'pull' || (overlay === 'first' && !isFirst) ? false : undefined,
      onResponse: () => page.hideNetWorkError(),
      onSuccess: (data, response) => {
        this.isKnown = true
        // A list without an overlay has no `LoadingView`, which would report this.
        if (isFirst) loadingEnded()
        const found = data ? rows(data) : undefined
        const isNextDue = pages.came(Array.isArray(found) ? found : [])
        if (once === 'bare') pages.state = RefreshState.Idle
        onResponse?.(response, pages.rows)
        if (isNextDue && !once) this.load()
      },
      onFail: () => {
        failed(!this.props.isBlankWhenRefused)
        this.props.onFail?.(pages.rows)
      },
      onNetworkError: () => {
        failed(false)
        if (!isFirst || (onNetworkError === 'if empty' && pages.rows.length)) return
        if (onNetworkError === 'toast') page.showToast('网络异常')
        else page.showNetWorkError()
      },
      onSettled: () => {
        this.isPulled = false
        this.rerender()
      },
    })
    this.rerender()
  }

  private reachEnd = () => {
    if (!this.props.once && this.pages.reachedEnd()) this.load()
  }

  private renderItem?: ListRenderItem<R>

  /** The list's own updates render new rows only; when the owner re-renders the list, all visible rows follow. */
  private rerender = () => this.inner.current?.forceUpdate()

  /** The index alone would pass a row's state on to another record in the same position. */
  private keyOf = (row: R, i: number) =>
    `${(row as Record<string, unknown> | null)?.[this.props.id ?? 'id'] ?? ''}.${i}`

  override render() {
    const { renderRow } = this.props
    const render = (row: R, i: number) => renderRow(row, i)
    this.renderItem = ({ item, index }) => <Row row={item} i={index} render={render} />
    return <Inner ref={this.inner} render={this.renderList} />
  }

  private renderList = () => {
    const { head, empty, overlay } = this.props
    const { rows, state } = this.pages
    const isWaiting = state === RefreshState.HeaderRefreshing
    const isPaging = state === RefreshState.FooterRefreshing || state === RefreshState.Failure
    const isEmpty = this.isKnown && !isWaiting && !isPaging
    const isSpinning = overlay === 'pull' && isWaiting
    // On iOS `refreshing` without a pull moves the rows down, and they stay there if another screen lies above.
    const hasOwnSpinner = isSpinning && isIos() && !this.isPulled
    const header = (head || hasOwnSpinner) && (
      <>
        {hasOwnSpinner && <ActivityIndicator color="#888888" style={styles.spinner} />}
        {head}
      </>
    )
    return (
      <FlatList
        ref={this.view}
        data={rows}
        style={styles.list}
        contentContainerStyle={!rows.length && styles.full}
        keyboardShouldPersistTaps="handled"
        keyExtractor={this.keyOf}
        renderItem={this.renderItem}
        {...keepRows}
        // Five screens of rows to either side, not ten: each new page costs as many steps as there are mounted rows.
        windowSize={11}
        ListHeaderComponent={header || undefined}
        ListEmptyComponent={isEmpty && empty !== false ? <EmptyView style={[styles.empty, empty]} /> : undefined}
        ListFooterComponent={rows.length || isPaging ? <RefreshFooter state={state} onAgain={this.more} /> : undefined}
        onEndReachedThreshold={0.1}
        onEndReached={this.reachEnd}
        onScrollBeginDrag={() => this.pages.scrolled()}
        refreshControl={<PullDown refreshing={isSpinning && !hasOwnSpinner} onRefresh={this.pull} />}
      />
    )
  }
}

class Inner extends Component<{ render(): ReactNode }> {
  override render() {
    return this.props.render()
  }
}

interface RowProps<R> {
  row: R
  i: number
  render(row: R, i: number): ReactElement | null
}

const RowContent = <R,>({ row, i, render }: RowProps<R>) => render(row, i)

/** Re-renders only for another record or with the list's owner. An error while rendering affects only this row. */
const Row = memo(<R,>(props: RowProps<R>) => (
  <SafeView>
    <RowContent {...props} />
  </SafeView>
))

/** A list that is a page of its own, as in a tab. Its owner gets it through `subRef` and passes it keywords. */
export abstract class ListPage<N extends RouteName, R, S = object, P = object> extends BasePage<
  N,
  S,
  P & { subRef?(list: ListPage<never, R>): void }
> {
  protected inner = createRef<PagedList<R>>()

  abstract list(): List<R>

  override componentDidMount() {
    super.componentDidMount()
    this.props.subRef?.(this as unknown as ListPage<never, R>)
  }

  searchData(word: string) {
    this.inner.current?.search(word)
  }
  onHeaderRefresh() {
    this.inner.current?.reload()
  }
  onFooterRefresh() {
    this.inner.current?.more()
  }
  override reload() {
    this.onHeaderRefresh()
  }

  /** The rows of the old params must not show under the new title. */
  override paramsChanged() {
    this.inner.current?.restart()
  }

  override renderContent(): ReactNode {
    return (
      <View style={styles.list}>
        <PagedList ref={this.inner} page={this} {...this.list()} />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  full: { flexGrow: 1 },
  empty: { flex: 1 },
  spinner: { height: 44 },
})
