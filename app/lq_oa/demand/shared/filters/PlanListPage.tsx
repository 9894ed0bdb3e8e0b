import { NoticeDialog } from '../../../components/dialogs/dialogs'
import type { List } from '../../../components/list/PagedList'
import { ask, given } from '../../../core/api/ask'
import type { Url } from '../../../core/api/urls'
import type { RouteName } from '../../../core/navigation/routes'
import { listIn, recordIn } from '../../../core/text/json'
import type { Id } from '../../../core/types'
import type { DemandPlan } from '../records'
import { type CounterPages, Counters, type Statistics } from './Counters'
import { FilterListPage } from './FilterListPage'

export interface PlanList extends Pick<List<DemandPlan>, 'url' | 'renderRow' | 'start'> {
  countersUrl: Url
  counters: CounterPages
  /** The conditions after the application and the keyword: the bar's choices and `demandFilterQuery`. */
  query(): object
}

/** Tells an applicant that no plan exists yet, and whose turn it is, if the application's `operating` text says so. */
export function waitingTip(operating?: string | null) {
  const tip = '您提报的需求申请工单还未处理'
  const assignment = recordIn<{ demandUserList?: unknown }>(operating)
  if (!assignment) return tip
  const names = listIn<{ title?: string }>(assignment.demandUserList).map(({ title }) => title)
  return `${tip}\n工单负责人：${names.join(',')}`
}

/**
 * The list of the pool and of project management: plans under their counters, reloaded on `refresh_demandMain_list`.
 * With the params `approvalId` and `operating` it shows the plans of one application.
 */
export abstract class PlanListPage<N extends RouteName> extends FilterListPage<N, DemandPlan> {
  /** The numbers keep the labels they were requested for, so one stage's never show under another's. */
  private statisticalOverData?: { labels: string; numbers: Statistics }
  private closeTip?: () => void

  abstract plans(): PlanList

  private get application(): { approvalId?: Id; operating?: string | null } {
    return this.props.route?.params ?? {}
  }

  private getStatisticalOverview(url: Url, conditions: object) {
    const labels = JSON.stringify(this.plans().counters)
    ask<Statistics>(this, {
      url,
      body: { pageIndex: 0, pageSize: 10, ...conditions },
      overlay: false,
      onSuccess: numbers => {
        this.statisticalOverData = { labels, numbers }
        this.forceUpdate()
      },
    })
  }

  private tipWhenEmpty = (rows: DemandPlan[]) => {
    const { approvalId, operating } = this.application
    this.closeTip?.()
    // The filter outlasts the list in which it was set, and can hide the plans that exist.
    if (rows.length || !approvalId || this.filter?.isSet()) return
    this.closeTip = this.open(close => <NoticeDialog modal text={waitingTip(operating)} callback={close} />)
  }

  override paramsChanged() {
    this.statisticalOverData = undefined
    super.paramsChanged()
  }

  override list(): List<DemandPlan> {
    const { countersUrl, counters, query, ...list } = this.plans()
    const counted = this.statisticalOverData
    return {
      ...list,
      query: keyWord => given({ approvalId: this.application.approvalId, keyWord, ...query() }),
      head: (
        <Counters
          pages={counters}
          numbers={counted?.labels === JSON.stringify(counters) ? counted.numbers : undefined}
        />
      ),
      overlay: 'first',
      onNetworkError: 'toast',
      reloadOn: 'refresh_demandMain_list',
      onRefresh: conditions => this.getStatisticalOverview(countersUrl, conditions),
      onResponse: (_answer, rows) => this.tipWhenEmpty(rows),
      onFail: this.tipWhenEmpty,
    }
  }
}
