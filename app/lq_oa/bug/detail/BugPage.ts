import { RecordPage } from '../../components/page/RecordPage'
import type { Ask } from '../../core/api/ask'
import { type BugParams, bugDetail, type DemandBug } from '../shared/records'

type BugRoute = 'Ev_lookBug' | 'Ev_bugLifeTime' | 'Ev_operatingRecord' | 'Ev_demandSource'

/** A screen that loads one bug. Its labels and links need only the id, so they show also without the record. */
export abstract class BugPage<R extends BugRoute, S = object> extends RecordPage<R, DemandBug, S> {
  hasOverlay = true

  override source(): Ask<DemandBug> {
    const { id } = this.params as BugParams
    return { ...bugDetail(id), overlay: this.hasOverlay ? undefined : false, onNetworkError: '网络异常' }
  }

  override renderContent() {
    return this.renderRecord(this.record ?? {})
  }
}
