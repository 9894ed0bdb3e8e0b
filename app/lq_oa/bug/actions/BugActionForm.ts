import { type Button, FormPage } from '../../components/form/FormPage'
import type { Row, Rows } from '../../components/form/FormRows'
import { type Save, save } from '../../core/api/save'
import type { Url } from '../../core/api/urls'
import { withoutTags } from '../../core/text/html'
import type { Chosen } from '../form/bugForm'
import { type CodeEntry, type CommonValues, remarkRow } from '../form/commonRows'
import type { BugActionParams } from '../shared/records'

export interface ActionValues extends CommonValues {
  scheme?: CodeEntry
  /** Not shown: the versions are requested for it. */
  product?: Chosen
  version?: Chosen
  resolveTime?: string
}

export interface ActionSettings {
  /** Stands before the bug's number in the title bar. */
  word: string
  url: Url
  /** Between the bug's title and the remark. */
  rows?: Rows<ActionValues>
  check?(values: ActionValues): Save['check']
  /** What is sent beside the bug's id and the remark. */
  body?(values: ActionValues): object
}

/** The star is only shown: unless a form checks for an assignee, the service decides whether one is required. */
export const assigneeRow: Row<ActionValues> = {
  as: 'people',
  field: 'assignee',
  label: '指派给:',
  placeholder: '请选择人员',
  star: true,
}

type ActionRoute = 'Ev_assignBug' | 'Ev_solveBug' | 'Ev_closeBug' | 'Ev_activateBug'

/** A form that moves one bug on: its title, the action's own rows, a remark and "保存". */
export abstract class BugActionForm<R extends ActionRoute> extends FormPage<R, ActionValues> {
  abstract settings: ActionSettings

  private get bug() {
    return this.params as BugActionParams
  }

  override initialValues(): ActionValues {
    return { assignee: [], files: [], remark: '' }
  }

  private submit = () => {
    const { url, check, body } = this.settings
    const { values } = this
    save(this, {
      url,
      check: check?.(values),
      body: () => ({ id: this.bug.id, ...body?.(values), remark: values.remark }),
      after: ['toast', ['refresh_bugMain_list'], 'leave'],
    })
  }

  override title() {
    return `${this.settings.word}|${this.bug.bugNo ?? ''}`
  }

  override rows(): Rows<ActionValues> {
    const { rows = [] } = this.settings
    return [{ as: 'info', label: 'bug 标题:', value: withoutTags(this.bug.title) }, ...rows, remarkRow]
  }

  override buttons(): Button[] {
    return [['保存', this.submit]]
  }
}
