import { type FilterDraft, FilterPanel, FilterRow, FilterSection } from '../../components/dialogs/FilterPanel'
import { ask } from '../../core/api/ask'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { resetMsgstatus } from '../../core/listFilters'
import { unsorted } from './messages'

interface MessageFilter extends FilterDraft {
  statusType: number
}

/** Filters the messages by sender, by whether they have been read, and by day. */
export class MessageFilterPanel extends FilterPanel<MessageFilter> {
  override state: MessageFilter = {
    startDate: GlobalCache.startDate_dymsg,
    endDate: GlobalCache.endDate_dymsg,
    userList: GlobalCache.userList_dymsg,
    userType: GlobalCache.userType_dymsg,
    statusType: GlobalCache.statusType_dymsg,
  }
  private total = 0
  private unread = 0

  override componentDidMount() {
    super.componentDidMount()
    ask<{ total: number }>(this, {
      url: 'GetMessageList',
      body: { pageIndex: 0, pageSize: 20, ...unsorted },
      onSuccess: list => {
        this.total = list?.total ?? 0
        this.forceUpdate()
      },
    })
    ask<number>(this, {
      url: 'GetUnReadMessageCount',
      overlay: false,
      quiet: true,
      onSuccess: unread => {
        this.unread = Number(unread) || 0
        this.forceUpdate()
      },
    })
  }

  override store(draft: MessageFilter) {
    GlobalCache.startDate_dymsg = draft.startDate
    GlobalCache.endDate_dymsg = draft.endDate
    GlobalCache.userList_dymsg = draft.userList
    GlobalCache.userType_dymsg = draft.userType
    GlobalCache.statusType_dymsg = draft.statusType
  }

  override reset() {
    resetMsgstatus()
  }

  override renderSections() {
    const statuses = [
      { text: '全部', icon: images.notice_gray(), count: this.total },
      { text: '已读', icon: images.ydicon(), count: Math.max(0, this.total - this.unread) },
      { text: '未读', icon: images.message_blue_notifi(), count: this.unread },
    ]
    return (
      <>
        <FilterSection title="人员">
          {this.renderPeople(images.zzjgicon(), images.message_personnel_icon())}
        </FilterSection>
        <FilterSection title="状态">
          {statuses.map((row, statusType) => (
            <FilterRow
              key={row.text}
              {...row}
              isSelected={this.state.statusType === statusType}
              onPress={() => this.setState({ statusType })}
            />
          ))}
        </FilterSection>
        <FilterSection title="日期时间">{this.renderDates(images.message_calendar_icon())}</FilterSection>
      </>
    )
  }
}
