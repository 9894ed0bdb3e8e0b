import type { ReactNode } from 'react'
import { type Ask, ask } from '../core/ask'
import { BasePage } from './BasePage'

/**
 * A screen that shows one record, and nothing before it is there:
 *
 *     class NoticeDetail extends RecordPage<Notice, 'NoticeDetail'> {
 *       source() { return { url: 'KNoticeDetailPath', body: { id: this.params.id } } }
 *       show(notice: Notice) { return <Text>{notice.title}</Text> }
 *     }
 */
export abstract class RecordPage<T, N = never, S = object> extends BasePage<N, S> {
  record?: T
  /** Events after which the record loads again. */
  hears: string[] = []

  abstract source(): Ask<T>
  abstract show(record: T): ReactNode

  override componentDidMount() {
    super.componentDidMount()
    for (const event of this.hears) this.on(event, () => this.reload())
    this.reload()
  }

  /** A reload that fails keeps the record. */
  override reload() {
    const { ok, ...source } = this.source()
    this.hideNetWorkError()
    ask<T>(this, {
      overlay: this.record ? undefined : 'white',
      ...source,
      kind: 'record',
      ok: (record, answer) => {
        if (record) this.record = record
        ok?.(record, answer)
        this.forceUpdate()
      },
    })
  }

  /** Another record under the same screen: the old one must not stand under the new name. */
  override renewed() {
    this.record = undefined
    this.reload()
  }

  override renderContent() {
    return this.record ? this.show(this.record) : null
  }
}
