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

/** A form of white cards with one button. Every text, time and person must be filled in, unless `required` is false. */
export abstract class CrmForm<R extends RouteName, V extends object> extends FormPage<R, V> {
  override white = true

  abstract override rows(): Row<V>[][]
  abstract request(values: V): FormRequest

  override buttons(): Button[] {
    return [['提交', () => this.submit()]]
  }

  private submit() {
    const fields = this.rows()
      .flat()
      .flatMap(({ as, field, required }) =>
        field && required !== false && ['text', 'date', 'people'].includes(as) ? [field] : [],
      )
    const { url, body, refresh } = this.request(this.values)
    save(this, { url, check: this.blank(...fields), body: () => body, after: ['toast', 'leave', ...refresh] })
  }
}
