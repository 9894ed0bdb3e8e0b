import { type Button, FormPage } from '../../components/form/FormPage'
import type { Row, Rows } from '../../components/form/FormRows'
import { type Save, type Step, save } from '../../core/api/save'
import type { Url } from '../../core/api/urls'
import type { RouteName } from '../../core/navigation/routes'
import { type DemandPlan, priorities } from '../../demand/shared/records'
import { orderSavedSteps } from '../stages/StagePage'
import { type Owned, ownerId, ownerRow, signedInOwner } from './owner'

export interface TaskValues extends Owned {
  demandName: string
  /** Both are picked at once, or neither. */
  startDate: string
  endDate: string
  demand?: DemandPlan
  priority?: string
}

/** The differences between the forms for a task and for a sub task. */
export interface TaskKind {
  title: string
  url: Url
  hasLongName?: boolean
  /** "相关需求". */
  demandRow: Row<TaskValues>
  check?: Save['check']
  /** The new task's stage, product and parents. */
  place: object
}

const taskFields = (values: TaskValues) => ({
  planName: values.demandName,
  userId: ownerId(values),
  ...(values.priority && { priority: Number(values.priority) }),
  ...(values.startDate && values.endDate && { startTime: values.startDate, endTime: values.endDate }),
})

/** Adds a task. "保存并继续新增" keeps everything but the name for the next one. */
export abstract class TaskForm<R extends RouteName> extends FormPage<R, TaskValues> {
  abstract kind(): TaskKind

  override initialValues(): TaskValues {
    return { demandName: '', startDate: '', endDate: '', ...signedInOwner() }
  }

  private send(after: Step[]) {
    const { url, check = [], place } = this.kind()
    const { demandName, startDate, endDate } = this.values
    save(this, {
      url,
      check: [[!demandName, '请输入需求名称'], ...check, [endDate < startDate, '结束时间不能早于开始时间']],
      // The service takes a list, even of one task.
      body: () => [{ ...place, ...taskFields(this.values) }],
      after,
    })
  }

  override title() {
    return this.kind().title
  }

  override rows(): Rows<TaskValues> {
    const { hasLongName, demandRow } = this.kind()
    return [
      { as: 'text', field: 'demandName', label: '任务名称', placeholder: '请输入', star: true, lines: hasLongName },
      demandRow,
      { as: 'choice', field: 'priority', label: '优先级', placeholder: '请选择优先级', from: { list: priorities } },
      { as: 'range', field: 'startDate', to: 'endDate', label: '计划时间', placeholder: '请选择计划时间' },
      ownerRow<TaskValues>(),
    ]
  }

  override buttons(): Button[] {
    return [
      ['保存并继续新增', () => this.send(['toast', () => this.put({ demandName: '' })]), 'line'],
      ['保存', () => this.send(orderSavedSteps)],
    ]
  }
}
