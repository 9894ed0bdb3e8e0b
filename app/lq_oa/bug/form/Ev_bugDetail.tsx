import type { ReactNode } from 'react'
import { Text } from 'react-native'
import { fieldText } from '../../components/form/FieldRow'
import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import type { Ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { choices, entriesOf } from '../../core/host/pick'
import { BugPriorityBadge, SeverityBadge } from '../badges'
import { bugTypeText, testStageText } from '../shared/codes'
import { bugDetail, type DemandBug } from '../shared/records'
import { type BugRow, type BugValues, bodyOf, bugRows, type Chosen, type ChosenField, valuesOf } from './bugForm'

type Values = BugValues & { isEdit?: boolean }

const starred = ['product', 'testStage', 'version', 'demand', 'testTask']

/** The texts that open on a page of their own, with its title. Only the bug's title can be edited. */
const htmlTitles: Record<string, string | undefined> = { title: '标题内容', content: '步骤内容', remark: '备注内容' }

/** Which lists are requested next, once a field's value has been found in its own list. */
const dependents: Partial<Record<ChosenField, ChosenField[]>> = {
  product: ['version', 'module'],
  version: ['demand'],
  demand: ['testTask', 'devTask'],
}

const isMissing = (entry?: Chosen) => !entry || entry.isUnconfirmed

/** A bug with all its fields, read-only until "编辑" or "复制" turns it into the bug form. */
export default class Ev_bugDetail extends FormPage<'Ev_bugDetail', Values> {
  override showsUnfilled = true

  override initialValues(): Values {
    return { title: '', assignee: [], files: [] }
  }

  override holdsInput() {
    return !!this.values.isEdit
  }

  override source(): Ask {
    return {
      ...bugDetail(this.params.id),
      onNetworkError: '网络异常',
      onSuccess: () => this.restore('product', this.values),
    }
  }

  override fill(bug: DemandBug): Values {
    return valuesOf(bug)
  }

  /** Looks up a loaded id in the service's list to show its current name. Another choice made meanwhile is kept. */
  private restore(field: ChosenField, loaded: Values) {
    const key = field === 'testTask' || field === 'devTask' ? 'demandPlanId' : 'id'
    const take = (entries: unknown[]) => {
      const found = (entries as Chosen[]).find(entry => String(entry[key]) === String(loaded[field]?.[key]))
      if (!found) return
      if (this.values[field] === loaded[field]) this.put({ [field]: found })
      for (const dependent of dependents[field] ?? []) this.restore(dependent, loaded)
    }
    entriesOf(this, choices[field], loaded, take, { kind: `restore ${field}`, overlay: false, quiet: true })
  }

  private saveBug = () => {
    const { id, isCopy } = this.params
    const { version, demand, testTask, title } = this.values
    save(this, {
      url: 'AddUpdateDemandBug',
      check: [
        [isMissing(version), '请选择所属版本'],
        [isMissing(demand), '请选择相关需求'],
        [isMissing(testTask), '请选择测试任务'],
        [!title, '请输入bug标题'],
        // The empty form would replace the bug's attachments.
        [!this.isFilled && !isCopy, 'bug加载失败，请返回重试'],
      ],
      body: () => bodyOf(this.values, isCopy ? undefined : id),
      after: ['toast', ['refresh_bugMain_list'], 'leave'],
    })
  }

  override renderHeader() {
    const { isEdit } = this.values
    const text = this.params.isCopy ? '复制' : '编辑'
    return this.bar('详情内容', { button: !isEdit && { text, onPress: () => this.put({ isEdit: true }) } })
  }

  private renderCode(field: string): ReactNode {
    const { testStage, bugType, severity, priority } = this.values
    const text = { testStage: testStageText(testStage?.id), bugType: bugTypeText(bugType?.id) }[field]
    if (text) return <Text style={fieldText}>{text}</Text>
    if (field === 'severity') return severity && <SeverityBadge level={severity.id} />
    if (field === 'priority') return priority && <BugPriorityBadge priority={priority.id} />
  }

  private rowOf(row: BugRow): BugRow {
    const { field, label } = row
    const { isEdit } = this.values
    if (field === 'title' && isEdit) return { as: 'text', field, label, placeholder: '-', lines: true }
    if (htmlTitles[field]) return { as: 'html', field, label, title: htmlTitles[field] }
    if (row.as === 'files') return { ...row, disabled: !isEdit, removable: true }
    return {
      ...row,
      placeholder: '-',
      disabled: !isEdit,
      star: isEdit && starred.includes(field),
      display: this.renderCode(field),
    }
  }

  override rows(): Rows<Values> {
    return bugRows.map(row => this.rowOf(row))
  }

  override buttons(): Button[] {
    return this.values.isEdit ? [['保存', this.saveBug]] : []
  }
}
