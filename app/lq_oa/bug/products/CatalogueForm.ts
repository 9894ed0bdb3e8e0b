import { type Button, FormPage } from '../../components/form/FormPage'
import { type Save, save } from '../../core/api/save'
import type { Url } from '../../core/api/urls'
import type { RouteParams } from '../../core/navigation/routes'

type FormRoute = 'Ev_addProduct' | 'Ev_addVersion' | 'Ev_addModule'

export interface EntryKind {
  /** Follows "新增" or "编辑" in the title. */
  noun: string
  addUrl: Url
  editUrl: Url
  /** Tells the list of this kind about a save. */
  event: 'refresh_product_list' | 'refresh_version_list' | 'refresh_module_list'
}

/** The form that adds a product, a version or a module or, with `isEdit`, changes the one in `itemDic`. */
export abstract class CatalogueForm<R extends FormRoute, V extends object> extends FormPage<R, V> {
  abstract kind: EntryKind
  abstract checks(): Save['check']
  /** Without the id, which an edit adds. */
  abstract body(): object

  private get given() {
    return this.params as RouteParams[FormRoute]
  }

  /** The record that is being changed; none while one is added. */
  protected get edited() {
    return (this.given.isEdit ? this.given.itemDic : undefined) as RouteParams[R]['itemDic']
  }

  private submit = () => {
    const { addUrl, editUrl, event } = this.kind
    save(this, {
      url: this.given.isEdit ? editUrl : addUrl,
      check: this.checks(),
      body: () => ({ id: this.edited?.id, ...this.body() }),
      after: ['toast', [event], 'leave'],
    })
  }

  override title() {
    return (this.given.isEdit ? '编辑' : '新增') + this.kind.noun
  }

  override buttons(): Button[] {
    return [['保存', this.submit]]
  }
}
