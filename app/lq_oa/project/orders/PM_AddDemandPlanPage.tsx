/*
 * Collects the fields of a new task plan and saves it under the order from the route. The
 * signed-in user starts as the owner. The product is shown but not editable: its id comes from the
 * order's demand or, if that has just a name, from the product list. That list is loaded with the
 * page and once more on saving if it is needed and absent.
 */
import type { Rows } from '../../components/form/FormRows'
import { choices, entriesOf } from '../../core/host/pick'
import type { Named } from '../../core/types'
import { noPlan, OrderPlanForm, type OrderPlanValues } from '../../demand/shared/forms/OrderPlanForm'
import { priorities } from '../../demand/shared/records'
import { type Owned, ownerId, signedInOwner } from '../tasks/owner'

type Values = OrderPlanValues & Owned

/** A new task plan under a task order. Its product is that of the order's demand and can't be changed. */
export default class PM_AddDemandPlanPage extends OrderPlanForm<'PM_AddDemandPlanPage', Values> {
  /**
   * Undefined means not loaded or failed, while an empty array means loaded without products. Only
   * the first leads to another request on saving.
   */
  private productAllList?: Named[]

  override initialValues(): Values {
    return { ...noPlan, ...signedInOwner() }
  }

  override reload() {
    this.productAllList = undefined
    this.loadProducts()
  }

  private loadProducts(then?: () => void) {
    // Stores the list before going on, because the save that follows looks up the product in it.
    const keep = (products: unknown[]) => {
      this.productAllList = products as Named[]
      then?.()
    }
    // The load on opening fails silently. On saving there is a next step, so a failure shows
    // "网络异常", the next step doesn't run and nothing is sent.
    entriesOf(this, choices.product, {}, keep, then && { onNetworkError: '网络异常' })
  }

  /** The user can't pick the product, so a list that failed to load is requested again. */
  override getAddDemandPlan() {
    // True when the demand names a product, no id can be found and the list is absent. If the list
    // did load but lacks the name, the normal save runs and its check asks for the product.
    const isLost = !!this.params.dataDetail?.parentDemondPlan?.productName && !this.productId() && !this.productAllList
    if (isLost) this.loadProducts(() => super.getAddDemandPlan())
    else super.getAddDemandPlan()
  }

  /** The demand can name its product without an id. */
  override productId() {
    const { productId, productName } = this.params.dataDetail?.parentDemondPlan ?? {}
    if (!productName) return undefined
    // An empty id counts as missing because of `||`, so { productName: '客户门户', productId: '' } is
    // looked up by name and gives "product2".
    return productId || this.productAllList?.find(({ name }) => name === productName)?.id
  }

  override extraFields() {
    // The owners are sent as one text of ids, for example "u4,u7" for two people.
    return { userId: ownerId(this.values) }
  }

  override title() {
    return '新增任务计划'
  }

  override rows(): Rows<Values> {
    return [
      { as: 'text', field: 'demandName', label: '任务名称', star: true, lines: true },
      {
        as: 'info',
        label: '所属产品',
        value: this.params.dataDetail?.parentDemondPlan?.productName,
        placeholder: '请选择',
      },
      {
        as: 'range',
        field: 'startDate',
        to: 'endDate',
        label: '计划时间',
        placeholder: '请选择计划时间',
        onChange: this.onDates,
      },
      this.samePeriodRow(),
      { as: 'choice', field: 'priority', label: '优先级', placeholder: '请选择优先级', from: { list: priorities } },
      { as: 'people', field: 'owners', label: '负责人', placeholder: '请选择负责人', many: true },
    ]
  }
}
