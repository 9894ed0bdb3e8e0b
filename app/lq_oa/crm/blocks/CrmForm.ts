import { type Button, FormPage } from '../../components/form/FormPage'
import type { Row } from '../../components/form/FormRows'
import { type Step, save } from '../../core/api/save'
import type { Url } from '../../core/api/urls'
import type { RouteName } from '../../core/navigation/routes'

export interface FormRequest {
  url: Url
  body: object
  /** What follows once the form has closed. */
  refresh: Step[]
}

export type CrmRow<V> = Row<V> & { optional?: boolean }

/** A form of white cards with one button. Every text, time and person must be filled in, unless its row is `optional`. */
export abstract class CrmForm<R extends RouteName, V extends object> extends FormPage<R, V> {
  override white = true

  abstract override rows(): CrmRow<V>[][]
  abstract request(values: V): FormRequest

  override buttons(): Button[] {
    return [['提交', () => this.submit()]]
  }

  private submit() {
    const fields = this.rows()
      .flat()
      .flatMap(({ as, field, optional }) =>
        field && !optional && ['text', 'date', 'people'].includes(as) ? [field] : [],
      )
    const { url, body, refresh } = this.request(this.values)
    save(this, { url, check: this.blank(...fields), body: () => body, after: ['toast', 'leave', ...refresh] })
  }
}
