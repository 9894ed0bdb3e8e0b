import { StyleSheet } from 'react-native'
import { rowFrame } from '../../../components/form/FieldRow'
import { type Button, FormPage } from '../../../components/form/FormPage'
import type { Row, Rows } from '../../../components/form/FormRows'
import { PercentSlider } from '../../../components/PercentSlider'
import { type Save, save } from '../../../core/api/save'
import type { RouteName } from '../../../core/navigation/routes'
import { screenMetrics } from '../../../core/screenMetrics'
import type { ActionParams, DemandPlan } from '../records'
import { noInput, type PlanActionValues, type PlanRequest } from './planRequests'

type ActionRow = Row<PlanActionValues>

/** A row, or rows that depend on the input. */
export type Section =
  ActionRow | ((values: PlanActionValues, put: (part: Partial<PlanActionValues>) => void) => Rows<PlanActionValues>)

export interface PlanActionSettings {
  /** A tab has none. */
  title?: string
  /** Changes the first row, which shows the plan's name under the heading "需求名称". */
  name?: { label?: string; section?: boolean }
  /** The input that starts with the plan's values. */
  initial?: Partial<PlanActionValues>
  sections: Section[]
  request: PlanRequest
  planStage?: number
  /** In place of the toast, leaving and the callback. */
  after?: Save['after']
}

/**
 * A screen that acts on the plan in its `itemDic` param with one request:
 *
 *     class CloseDemandPage extends PlanActionPage<'CloseDemandPage'> {
 *       override settings() {
 *         return { title: '关闭需求', sections: [remarkRow('关闭原因', '请输入关闭的原因')], request: getClosePlan }
 *       }
 *     }
 */
export abstract class PlanActionPage<R extends RouteName = never, P = object> extends FormPage<
  R,
  PlanActionValues,
  object,
  P
> {
  /** Reads `this.plan`, but not `this.values`, which start from it. */
  abstract settings(): PlanActionSettings

  get plan(): Partial<DemandPlan> {
    return (this.params as Partial<ActionParams>).itemDic ?? {}
  }

  override initialValues(): PlanActionValues {
    return { ...noInput, ...this.settings().initial }
  }

  /** Runs when "确定" is pressed. */
  submit(after: Save['after'] = this.settings().after ?? ['toast', 'leave', 'callback']) {
    const { request, planStage } = this.settings()
    save(this, { ...request(this.plan, this.values, planStage), after })
  }

  override rows(): Rows<PlanActionValues> {
    const { name, sections } = this.settings()
    return [
      { as: 'info', label: '需求名称', value: this.plan.planName, section: true, ...name },
      ...sections.flatMap(section =>
        typeof section === 'function' ? section(this.values, part => this.put(part)) : [section],
      ),
    ]
  }

  override buttons(): Button[] {
    return [['确定', () => this.submit()]]
  }

  override renderHeader() {
    const { title } = this.settings()
    return title !== undefined && this.bar(title)
  }
}

const period = { field: 'startDate', to: 'endDate', section: true } as const

export const plannedPeriod = (label: string): ActionRow => ({
  ...period,
  as: 'period',
  label,
  captions: ['计划开始', '计划结束'],
})

/** The first new start moves the planned end by as many days. */
export const startPeriod = (label: string, endCaption = '计划结束'): ActionRow => ({
  ...period,
  as: 'period',
  label,
  captions: ['实际开始', endCaption],
  follow: true,
})

export const remarkRow = (label = '备注', placeholder = '请输入', star = false): ActionRow => ({
  as: 'text',
  field: 'remark',
  section: true,
  label,
  placeholder,
  star,
})

/** The slider with its number box, and at 100 the date of completion. */
export const progressEntry =
  (caption: string): Section =>
  ({ demandProgress }, put) => [
    { as: 'heading', label: '当前进度' },
    {
      as: 'own',
      render: () => (
        <PercentSlider
          label={caption}
          value={demandProgress}
          style={styles.slider}
          onChange={demandProgress => put({ demandProgress })}
        />
      ),
    },
    demandProgress === 100 && { as: 'date', field: 'finishDate', label: '实际完成时间' },
  ]

const styles = StyleSheet.create({ slider: { ...rowFrame, paddingHorizontal: screenMetrics.getW(12) } })
