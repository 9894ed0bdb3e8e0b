import { PureComponent, type Ref } from 'react'
import { SectionList, type SectionListProps } from 'react-native'
import { PullDown } from '../../../device/views/PullDown'
import { RefreshState } from '../../core/api/paging'
import { type FooterProps, RefreshFooter } from './RefreshFooter'

interface RefreshSectionListProps<R> extends SectionListProps<R>, FooterProps {
  refreshState?: RefreshState
  onHeaderRefresh(state: RefreshState): void
  onFooterRefresh?(state: RefreshState): void
  listRef?: Ref<SectionList<R>>
  /** The rows loaded so far; only their number counts. */
  data?: readonly unknown[]
}

/**
 * A `SectionList` with pull to refresh and paging, whose screen requests the pages and sets the state. Kept for callers
 * outside this repository; only the preview of blocks uses it. Use `PagedList`.
 */
export class RefreshSectionListView<R> extends PureComponent<RefreshSectionListProps<R>> {
  private refresh = () => {
    const { refreshState, onHeaderRefresh } = this.props
    if (refreshState !== RefreshState.HeaderRefreshing && refreshState !== RefreshState.FooterRefreshing)
      onHeaderRefresh(RefreshState.HeaderRefreshing)
  }

  private more = () => this.props.onFooterRefresh?.(RefreshState.FooterRefreshing)

  private reachEnd = () => {
    if (this.props.data?.length && this.props.refreshState === RefreshState.Idle) this.more()
  }

  override render() {
    const { refreshState, onHeaderRefresh, onFooterRefresh, listRef, data, ...list } = this.props
    return (
      <SectionList
        ref={listRef}
        onEndReachedThreshold={0.1}
        onEndReached={this.reachEnd}
        refreshControl={
          <PullDown
            refreshing={list.refreshing ?? refreshState === RefreshState.HeaderRefreshing}
            onRefresh={list.onRefresh ?? this.refresh}
          />
        }
        ListFooterComponent={<RefreshFooter {...list} state={refreshState} onAgain={this.more} />}
        {...list}
      />
    )
  }
}
