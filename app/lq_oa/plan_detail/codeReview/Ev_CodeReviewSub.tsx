import { FormPage } from '../../components/form/FormPage'
import { save } from '../../core/api/save'
import { CodeReviewItem } from './CodeReviewItem'
import { type CodeAuditScore, codeAudit, scoreOf, scoreRows } from './score'

/** The score of one sub task: a form for the project's lead, a card for everybody else. */
export default class Ev_CodeReviewSub extends FormPage<'Ev_CodeReviewSub', CodeAuditScore> {
  private get canScore() {
    return !!this.params.dataDic?.isProjectPrincipal
  }

  override initialValues() {
    return scoreOf(this.params.dataDic)
  }

  private submit = () =>
    save(this, { ...codeAudit([this.params.dataDic ?? {}], this.values), after: ['toast', 'leave', 'callback'] })

  override renderHeader() {
    return this.bar('代码审核', { button: this.canScore && { text: '提交', onPress: this.submit } })
  }

  override rows() {
    return this.canScore ? scoreRows : []
  }

  override renderHead() {
    const plan = this.params.dataDic
    if (!plan || this.canScore) return null
    // A plan's record has no review status, so its score shows once there is progress.
    const codeAuditStatus = Number(plan.progress) > 0 ? 1 : 0
    return <CodeReviewItem row={{ ...plan, codeAuditStatus, realName: plan.userName }} keepsLabels />
  }
}
