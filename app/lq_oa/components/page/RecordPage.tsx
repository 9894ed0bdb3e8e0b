import type { ReactNode } from 'react'
import { PullDown } from '../../../device/views/PullDown'
import { type Ask, ask } from '../../core/api/ask'
import type { AppEvent } from '../../core/events'
import type { RouteName } from '../../core/navigation/routes'
import { BasePage, type ScreenProps } from './BasePage'

const requestKey = (request?: Pick<Ask, 'url' | 'body'>) => request && JSON.stringify([request.url, request.body])

/**
 * A screen that loads one record and shows it:
 *
 *     class NoticeDetail extends RecordPage<'NoticeDetail', Notice> {
 *       override source(): Ask<Notice> { return { url: 'KNoticeDetailPath', body: { id: this.params.id } } }
 *       override renderRecord(notice: Notice) { return <Text>{notice.title}</Text> }
 *     }
 *
 * As a tab page it takes props instead of params, and loads anew when they name another record.
 */
export abstract class RecordPage<R extends RouteName, T, S = object, P = object> extends BasePage<R, S, P> {
  record?: T
  /** Events after which the record loads again. */
  reloadOn: AppEvent[] = []

  private isPulled = false
  /** The path and body of the last request. */
  private requested?: string

  /** The request, from params or props; none while they name no record. */
  abstract source(): Ask<T> | undefined
  abstract renderRecord(record: T): ReactNode

  override componentDidMount() {
    super.componentDidMount()
    for (const event of this.reloadOn) this.on(event, () => this.reload())
    this.reload()
  }

  override componentDidUpdate(before: Readonly<P & ScreenProps>) {
    super.componentDidUpdate(before)
    if (before !== this.props && this.requested !== requestKey(this.source())) this.paramsChanged()
  }

  /** Reloads on a pull-down: `<ScrollView refreshControl={this.pullDown()}>`. */
  pullDown() {
    const onRefresh = () => {
      // The spinner shows only where no overlay does.
      this.isPulled = this.source()?.overlay === false
      this.reload()
      this.forceUpdate()
    }
    return <PullDown refreshing={this.isPulled} onRefresh={onRefresh} />
  }

  /** A reload that fails keeps the record. A lost first load shows the network-error view unless `source` says otherwise. */
  override reload(): void {
    const request = this.source()
    this.requested = requestKey(request)
    this.hideNetWorkError()
    if (!request) return void this.requests.delete('record')
    const { onSuccess, onSettled, onNetworkError = 'view', ...source } = request
    ask<T>(this, {
      overlay: this.record ? undefined : 'white',
      ...source,
      onNetworkError: onNetworkError === 'view' ? () => this.record || this.showNetWorkError() : onNetworkError,
      kind: 'record',
      onSuccess: (record, answer) => {
        if (record) this.record = record
        onSuccess?.(record, answer)
      },
      onSettled: () => {
        this.isPulled = false
        onSettled?.()
        this.forceUpdate()
      },
    })
  }

  /** The screen got params for another record: the old one must not show under the new title. */
  override paramsChanged() {
    this.dropPrevious()
    this.record = undefined
    this.reload()
    this.forceUpdate()
  }

  override renderContent() {
    return this.record ? this.renderRecord(this.record) : null
  }
}
