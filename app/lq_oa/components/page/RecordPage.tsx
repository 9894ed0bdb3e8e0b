import type { ReactNode } from 'react'
import { type Ask, ask } from '../../core/api/ask'
import type { AppEvent } from '../../core/events'
import type { RouteName } from '../../core/navigation/routes'
import { BasePage } from './BasePage'

/**
 * A screen that shows one record, and nothing before it is there:
 *
 *     class NoticeDetail extends RecordPage<'NoticeDetail', Notice> {
 *       source() { return { url: 'KNoticeDetailPath', body: { id: this.params.id } } }
 *       renderRecord(notice: Notice) { return <Text>{notice.title}</Text> }
 *     }
 */
export abstract class RecordPage<R extends RouteName, T, S = object, P = object> extends BasePage<R, S, P> {
  record?: T
  /** Events after which the record loads again. */
  reloadOn: AppEvent[] = []

  abstract source(): Ask<T>
  abstract renderRecord(record: T): ReactNode

  override componentDidMount() {
    super.componentDidMount()
    for (const event of this.reloadOn) this.on(event, () => this.reload())
    this.reload()
  }

  /** A reload that fails keeps the record. */
  override reload() {
    const { onSuccess, ...source } = this.source()
    this.hideNetWorkError()
    ask<T>(this, {
      overlay: this.record ? undefined : 'white',
      ...source,
      kind: 'record',
      onSuccess: (record, answer) => {
        if (record) this.record = record
        onSuccess?.(record, answer)
        this.forceUpdate()
      },
    })
  }

  /** Another record under the same screen: the old one must not stand under the new name. */
  override paramsChanged() {
    this.record = undefined
    this.reload()
  }

  override renderContent() {
    return this.record ? this.renderRecord(this.record) : null
  }
}
