/*
 * Lets a user move a bug to another test task and say why. The page requests the bug first; `fill`
 * then stores it together with its parent demand, which the choice of tasks depends on. Saving
 * sends the ids of the bug, the demand and the task with the reason. After it the event
 * `refresh_bug_source` makes Ev_demandSource load again, so the new source shows there.
 */
import { StyleSheet, Text } from 'react-native'
import { fieldText } from '../../components/form/FieldRow'
import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import type { Ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { choices } from '../../core/host/pick'
import { screenMetrics } from '../../core/screenMetrics'
import { withoutTags } from '../../core/text/html'
import { PlanStage } from '../../project/shared/stages'
import type { Chosen } from '../form/bugForm'
import { bugDetail, type DemandBug } from '../shared/records'

const { getW, getF } = screenMetrics

interface Values {
  bug?: DemandBug
  /** Not shown: the tasks are requested for it. */
  demand?: Chosen
  task?: Chosen
  remark: string
}

/** Moves a bug to another test task of its demand. Whether one must be chosen is the service's decision. */
export default class Ev_bugSourceChange extends FormPage<'Ev_bugSourceChange', Values> {
  override showsUnfilled = true

  /**
   * Bug, demand and task are undefined until the record or a choice fills them, which is why the
   * code below reads them with `?.`.
   */
  override initialValues(): Values {
    return { remark: '' }
  }

  override source(): Ask {
    return { ...bugDetail(this.params.id), overlay: false, onNetworkError: '网络异常' }
  }

  override fill(bug: DemandBug) {
    // A task that was chosen before the demand was known can belong to another one.
    return { bug, demand: { id: bug.parentDemandId }, task: undefined }
  }

  private submit = () => {
    // Read at the press, so the body holds the values of that moment even if it is built later.
    const { demand, task, remark } = this.values
    save(this, {
      url: 'ChangeBugRelation',
      overlay: false,
      body: () => ({
        id: this.params.id,
        parentDemandId: demand?.id,
        demandPlanId: task?.demandPlanId,
        planStage: PlanStage.test,
        remark,
      }),
      after: ['toast', ['refresh_bug_source'], 'leave'],
    })
  }

  override title() {
    return '变更来源工单'
  }

  override rows(): Rows<Values> {
    // Until a task is chosen the row shows the bug's number and its own title without HTML tags.
    // Then the number stays and the task's `planName` replaces the title.
    const { bug, task } = this.values
    return [
      {
        as: 'choice',
        field: 'task',
        label: '变更工单:',
        star: true,
        from: choices.testTask,
        by: 'search',
        title: '',
        overlay: false,
        display: (
          <>
            <Text style={styles.number}>{bug?.bugNo}</Text>
            <Text style={fieldText}>{task?.planName ?? withoutTags(bug?.title)}</Text>
          </>
        ),
      },
      { as: 'text', field: 'remark', label: '变更原因：', placeholder: '请输入变更原因', lines: 'box' },
    ]
  }

  override buttons(): Button[] {
    return [['保存', this.submit]]
  }
}

const styles = StyleSheet.create({ number: { marginRight: getW(8), fontSize: getF(13), color: colors.faint } })
