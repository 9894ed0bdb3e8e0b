import { type Button, FormPage } from '../../../components/form/FormPage'
import type { Rows } from '../../../components/form/FormRows'
import { type Save, save } from '../../../core/api/save'
import type { RouteName } from '../../../core/navigation/routes'
import type { WorkOrder } from '../records'

export interface Reassignment extends Pick<Save, 'url' | 'check'> {
  /** The body's fields besides the order's id. */
  people: object
}

/** Assigns the work order of the param `itemDic` to other people. Each kind of order has a subclass. */
export abstract class ReassignmentForm<R extends RouteName, V extends object> extends FormPage<R, V> {
  abstract peopleRows(): Rows<V>
  abstract request(values: V): Reassignment

  protected get order() {
    return (this.params as { itemDic?: WorkOrder }).itemDic
  }

  private send = () => {
    const { people, ...request } = this.request(this.values)
    save(this, { ...request, body: () => ({ id: this.order?.id, ...people }), after: ['leave', 'callback'] })
  }

  override title() {
    return '改派'
  }

  override rows(): Rows<V> {
    return [{ as: 'info', label: '工单', value: this.order?.title, section: true }, ...this.peopleRows()]
  }

  override buttons(): Button[] {
    return [['确定', this.send]]
  }

  override renderContent() {
    return this.order && super.renderContent()
  }
}
