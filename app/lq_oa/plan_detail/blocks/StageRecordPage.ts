import type { BasePage } from '../../components/page/BasePage'
import { RecordPage } from '../../components/page/RecordPage'
import type { Ask } from '../../core/api/ask'
import type { Url } from '../../core/api/urls'
import type { RouteName } from '../../core/navigation/routes'
import type { Id } from '../../core/types'

/** The request for one of a stage's records. If it fails, the network-error view shows. */
export const stageRecord = (page: Pick<BasePage, 'hideEmptyView'>, url: Url, id?: Id) =>
  ({ url, get: true, body: { id }, onResponse: () => page.hideEmptyView(), onNetworkError: 'view' }) satisfies Ask

/** Shows the record that the param `id` names, or the empty view when the service has none. */
export abstract class StageRecordPage<R extends RouteName, T> extends RecordPage<R, T> {
  abstract readonly title: string
  abstract readonly url: Url

  override source(): Ask<T> {
    const { id } = this.params as { id?: Id }
    return { ...stageRecord(this, this.url, id), onSuccess: record => !record && this.showEmptyView() }
  }

  override renderHeader() {
    return this.bar(this.title)
  }
}
