import { ignoreTaps } from '../../../device/system/taps'
import { FormRows } from '../../components/form/FormRows'
import { type Action, Actions } from '../../components/page/Actions'
import { save } from '../../core/api/save'
import { type StageList, StageListPage } from '../blocks/StageListPage'
import { type CodeAuditRow, CodeReviewItem } from './CodeReviewItem'
import { ScoreDialog } from './ScoreDialog'
import { type CodeAuditScore, codeAudit, scoreOf, scoreRows } from './score'

interface State {
  isBatch: boolean
  /** The ticked rows, or the one whose "编辑" was pressed. */
  picked: CodeAuditRow[]
  /** Kept when the dialog is cancelled; a save empties it. */
  score: CodeAuditScore
}

const untouched: State = { isBatch: false, picked: [], score: scoreOf() }

/** Scores the code of a task and of its sub tasks, one by one or several at once. */
export default class Ev_CodeReviewList extends StageListPage<'Ev_CodeReviewList', CodeAuditRow, State> {
  override state = untouched
  private closeDialog?: () => void

  private get rows() {
    return this.inner.current?.rows ?? []
  }

  /** In the order of the list. A reload replaces the rows, and so clears the ticks. */
  private get selection() {
    return this.rows.filter(row => this.state.picked.includes(row))
  }

  override paramsChanged() {
    this.reset()
    super.paramsChanged()
  }

  private reset() {
    this.closeDialog?.()
    this.setState(untouched)
  }

  private switchBatch = () => {
    // The same button means the opposite now.
    ignoreTaps()
    this.setState({ isBatch: !this.state.isBatch, picked: [] })
  }

  private tick(row: CodeAuditRow) {
    if (!row.isProjectPrincipal) return this.showToast('当前项不可选择')
    this.setState(({ picked }) => ({
      picked: picked.includes(row) ? picked.filter(other => other !== row) : [...picked, row],
    }))
  }

  private editSelection = () => (this.selection.length ? this.openDialog() : this.showToast('请选择需要编辑的数据'))

  private submit = () =>
    save(this, {
      ...codeAudit(this.selection, this.state.score),
      after: ['toast', () => this.reset(), this.callback],
    })

  private openDialog() {
    const put = (part: Partial<CodeAuditScore>) => this.setState(({ score }) => ({ score: { ...score, ...part } }))
    this.closeDialog?.()
    this.closeDialog = this.open(close => (
      <ScoreDialog count={this.selection.length} onCancel={close} onConfirm={this.submit}>
        <FormRows page={this} rows={scoreRows} values={this.state.score} put={put} />
      </ScoreDialog>
    ))
  }

  override records(): StageList<CodeAuditRow> {
    const { isBatch, picked } = this.state
    const canBatch = !!this.params.dataDic?.isProjectPrincipal && this.rows.length > 0
    return {
      title: '代码审核',
      button: canBatch && { text: isBatch ? '取消编辑' : '批量编辑', onPress: this.switchBatch },
      url: 'GetCodeAuditDemandPlanList',
      renderRow: row => (
        <CodeReviewItem
          key={row.demandPlanId}
          row={row}
          isBatch={isBatch}
          isSelect={isBatch && picked.includes(row)}
          onTick={() => this.tick(row)}
          onEdit={() => this.setState({ picked: [row] }, () => this.openDialog())}
        />
      ),
    }
  }

  override renderContent() {
    const count = this.selection.length
    const buttons: Action[] = [
      { text: '取消', look: 'grey', run: this.switchBatch },
      { text: count ? `批量编辑(${count})` : '批量编辑', look: 'blue', run: this.editSelection },
    ]
    return (
      <>
        {super.renderContent()}
        {this.state.isBatch && <Actions as="bar" items={buttons} />}
      </>
    )
  }
}
