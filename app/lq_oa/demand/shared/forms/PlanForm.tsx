import { StyleSheet, Text, View } from 'react-native'
import { FormPage } from '../../../components/form/FormPage'
import type { Row } from '../../../components/form/FormRows'
import { type Ask, given } from '../../../core/api/ask'
import { type Save, save } from '../../../core/api/save'
import { colors } from '../../../core/colors'
import { type Choice, choices, entriesOf } from '../../../core/host/pick'
import { images } from '../../../core/images'
import type { RouteName } from '../../../core/navigation/routes'
import { screenMetrics } from '../../../core/screenMetrics'
import { keepTimes } from '../../../core/text/formats'
import type { Id } from '../../../core/types'
import type { DemandPlanDetail } from '../records'
import {
  idOf,
  type Listed,
  type ListName,
  listNames,
  missingToasts,
  type PlanKey,
  type PlanLists,
  type PlanValues,
  planBody,
  planTypeNameList,
  planValuesOf,
  priorityList,
} from './planValues'

const { getW, getF } = screenMetrics

export interface PlanLoads {
  /** The plan to edit; without one the form stays empty. */
  plan?: Ask
  /** Whose versions are offered until another product is picked; false: none. Forms without that row leave it out. */
  versions?: { productId?: Id } | false
  /** Whether the work orders are requested. Forms without that row leave it out. */
  orders?: boolean
}

interface PlanSave extends Pick<Save, 'url' | 'check' | 'after'> {
  /** Checked in this order, before `check`. */
  required?: (keyof typeof missingToasts)[]
  keys: PlanKey[]
  /** What the body holds besides, or in place of, the `keys`. */
  extra?: object
}

/** A form that writes or edits a plan. A screen says what is loaded, lists its rows and saves through `savePlan`. */
export abstract class PlanForm<R extends RouteName, V extends PlanValues = PlanValues> extends FormPage<R, V> {
  override showsUnfilled = true
  /** No overlay while the lists behind the rows load. */
  protected loadsListsQuietly = false
  private lists: PlanLists = {}
  /** The lists that the service has refused, for want of a right perhaps. */
  private refusedLists = new Set<ListName>()
  private versionsProductId?: Id

  abstract loads(): PlanLoads

  override source(): Ask | undefined {
    const { plan, versions } = this.loads()
    const onSuccess = () => {
      const { product, version } = this.values
      if (product) this.loadList('module')
      // The screen's params can name a former product, and other products have versions of the same names. If they name
      // none, no versions are offered, but the plan's own is still looked up when it came without its id.
      if (product?.id && (versions || (version && !version.id))) this.onProduct(this.values)
    }
    return plan && { ...plan, onSuccess, onFail: () => this.showNetWorkError() }
  }

  /** Without its plan the form can't be saved, so nobody may start to fill it. */
  override onNoRecord() {
    this.showNetWorkError()
  }

  override fill(plan: DemandPlanDetail) {
    return planValuesOf(plan) as Partial<V>
  }

  override reload() {
    const { versions, orders } = this.loads()
    this.refusedLists.clear()
    this.lists = { ...(!versions && { version: [] }), ...(!orders && { order: [] }) }
    this.versionsProductId = versions ? versions.productId : undefined
    super.reload()
    this.loadList('product')
    if (versions) this.loadList('version')
    if (orders) this.loadList('order')
  }

  private productId() {
    return idOf(this.values.product, this.lists.product) ?? this.values.product?.id
  }

  private requestOf(name: ListName): Choice {
    if (name === 'module') return { ...choices.module, body: () => given({ id: this.productId() }) }
    if (name === 'version') return { ...choices.version, body: () => given({ id: this.versionsProductId }) }
    return choices[name]
  }

  /** `then` runs once the list has arrived. The overlay shows until then, and a toast if the request fails. */
  private loadList(name: ListName, then?: () => void) {
    const keep = (entries: unknown[]) => {
      this.lists[name] = entries as Listed[]
      this.forceUpdate()
      then?.()
    }
    const onFail = () => {
      this.refusedLists.add(name)
      if (!this.mustLoad(name)) then?.()
    }
    const how: Partial<Ask> = then ? { onNetworkError: '网络异常' } : this.loadsListsQuietly ? { overlay: false } : {}
    entriesOf(this, this.requestOf(name), {}, keep, { ...how, onFail })
  }

  /**
   * What came with the plan is looked up in its list before it is sent. If the service refuses the list, the plan's own id is
   * good enough.
   */
  private mustLoad(name: ListName) {
    const entry = this.values[name]
    return !!entry?.isStored && !this.lists[name] && !(entry.id && this.refusedLists.has(name))
  }

  /** A list that failed to load is requested again by a press on its row, the modules by every press. */
  private choiceOf(name: ListName): Choice {
    const list = this.lists[name]
    return list && name !== 'module' ? { list } : this.requestOf(name)
  }

  private onProduct = ({ product }: PlanValues) => {
    if (this.loads().versions === undefined || product?.id === this.versionsProductId) return
    this.versionsProductId = product?.id
    this.lists.version = undefined
    this.loadList('version')
  }

  /** The choice rows by name; `mark` follows each label. */
  protected choiceRows(mark = '') {
    const row = (field: keyof PlanValues, label: string, from: Choice) =>
      ({ as: 'choice', field, label: label + mark, from, arrow: images.rightjt() }) as const
    return {
      type: row('planTypeName', '需求类型', { list: planTypeNameList }),
      product: {
        ...row('product', '所属产品', this.choiceOf('product')),
        resets: ['module' as const, 'version' as const],
        onChange: this.onProduct,
      },
      module: row('module', '所属模块', this.choiceOf('module')),
      priority: row('priority', '优先级', { list: priorityList }),
      version: row('version', '所属版本', this.choiceOf('version')),
      order: row('order', '关联工单', this.choiceOf('order')),
    } satisfies Record<string, Row<PlanValues>>
  }

  protected savePlan(plan: PlanSave) {
    const missing = listNames.find(name => this.mustLoad(name))
    if (missing) return this.loadList(missing, () => this.savePlan(plan))
    const { required = [], keys, extra, check = [], ...rest } = plan
    const offered = planBody(this.values, this.lists)
    const stored = planBody(this.values, {})
    save(this, {
      ...rest,
      check: [
        ...required.map((key): [boolean, string] => [(offered[key] ?? '') === '', missingToasts[key]]),
        ...check,
        // The form never received the plan's attachments, so a save would delete them.
        [this.loads().plan && !this.isFilled, '网络异常'],
      ],
      // The service drops a module or version that a save leaves out, so one that is no longer offered keeps its own id.
      body: () =>
        keepTimes(
          { ...Object.fromEntries(keys.map(key => [key, offered[key] ?? stored[key]])), ...extra },
          this.values.plan,
        ),
    })
  }
}

export const heading = (label: string): Row<PlanValues> => ({
  as: 'own',
  label,
  render: () => (
    <View style={styles.heading}>
      <View style={styles.bar} />
      <Text style={styles.headingText}>{label}</Text>
    </View>
  ),
})

export const nameRow: Row<PlanValues> = { as: 'text', field: 'planName', label: '需求名称', lines: true }

/** A text box under a heading. */
export const textSection = (field: 'desc' | 'remark', label: string, placeholder: string): Row<PlanValues>[] => [
  heading(label),
  { as: 'text', field, label: '', lines: 'box', placeholder },
]

export const filesSection = (placeholder = '上传附件'): Row<PlanValues>[] => [
  heading('附件'),
  { as: 'files', field: 'dataList', label: '', section: true, photos: true, placeholder },
]

export const datesSection = (label: string, endCaption: string): Row<PlanValues>[] => [
  heading(label),
  { as: 'period', field: 'startDate', to: 'endDate', label: '', captions: ['计划开始', endCaption] },
]

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: getW(12),
    paddingTop: getW(14),
    paddingBottom: getW(2),
    backgroundColor: colors.white,
  },
  bar: { width: getW(3), height: getW(14), marginRight: getW(6), borderRadius: getW(2), backgroundColor: colors.main },
  headingText: { fontSize: getF(14), fontWeight: 'bold', color: colors.text },
})
