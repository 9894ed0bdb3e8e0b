import type { List } from '../../components/list/PagedList'
import { given } from '../../core/api/ask'
import { GlobalCache } from '../../core/globalCache'
import { push } from '../../core/navigation/navigation'
import { withoutTags } from '../../core/text/html'
import { chooser, FilterListPage, type ListFilter, productChooser } from '../../demand/shared/filters/FilterListPage'
import { bugStatuses } from '../shared/codes'
import type { DemandBug } from '../shared/records'
import { BugFilterPanel } from './BugFilterPanel'
import { BugListItem } from './BugListItem'
import { bugFilterQuery, isBugFilterSet, resetBugFilter } from './bugFilter'

const statuses = [
  { name: '全部', id: 0 },
  ...Object.entries(bugStatuses).map(([code, { name }]) => ({ name, id: Number(code) })),
]

/** The company's bugs, by product, status, keyword and filter. */
export default class Ev_bugManagement extends FilterListPage<'Ev_bugManagement', DemandBug> {
  private product = productChooser('全部产品', { storageKey: 'productSelectItem' })
  private status = chooser(statuses, { storageKey: 'statusItem' })
  override choosers = [this.product, this.status]
  override keyword = GlobalCache.bug_title
  override searchesEachChange = true
  override filter: ListFilter = {
    isSet: isBugFilterSet,
    renderPanel: props => <BugFilterPanel productId={this.product.chosen.id} {...props} />,
    onDismiss: resetBugFilter,
  }

  override onKeyword(keyword: string) {
    GlobalCache.bug_title = keyword
  }

  override list(): List<DemandBug> {
    return {
      url: 'DemandBugList',
      query: () => ({
        ...bugFilterQuery(GlobalCache, GlobalCache.userInfo?.userId),
        ...given({ bugStatus: this.status.chosen.id || undefined, productId: this.product.chosen.id }),
        sortField: 'createTime',
        sortOrder: 1,
      }),
      // Unlike the service, the list tells upper from lower case.
      keep: ({ title }) => withoutTags(title).includes(GlobalCache.bug_title),
      renderRow: bug => <BugListItem itemDic={bug} />,
      reloadOn: 'refresh_bugMain_list',
      start: 300,
    }
  }

  override renderHeader() {
    const onPress = () => push('Ev_submitBug', { isFormRn: 1 })
    return this.bar(this.params.moduleName ?? 'bug管理', { button: { text: '提bug', onPress } })
  }
}
