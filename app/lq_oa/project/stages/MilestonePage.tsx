import { StyleSheet, View } from 'react-native'
import { rowFrame } from '../../components/form/FieldRow'
import { BlockLabel } from '../../components/form/TextRow'
import { ask } from '../../core/api/ask'
import { responseMessage } from '../../core/api/post'
import { save } from '../../core/api/save'
import { emit } from '../../core/events'
import { push } from '../../core/navigation/navigation'
import type { RouteName } from '../../core/navigation/routes'
import { screenMetrics } from '../../core/screenMetrics'
import { dayText } from '../../core/text/formats'
import type { Id } from '../../core/types'
import type { Section } from '../../demand/shared/actions/PlanActionPage'
import type { ActionParams } from '../../demand/shared/records'
import { StageProgressStepper } from '../shared/StageProgressStepper'
import { PlanStage } from '../shared/stages'
import { orderSavedSteps, StagePage } from './StagePage'

const { getW } = screenMetrics

const goLiveAcceptance = 1

/** Starting a stage and reporting its progress. A go-live at 100 % is followed by the application for its acceptance. */
export abstract class MilestonePage<R extends RouteName> extends StagePage<R> {
  /** The go-live that is already saved. If the next request fails, pressing again repeats only that one. */
  private saved?: { request: string; message: string }
  /** The lists haven't been reloaded since that save. */
  private areListsStale = false

  /** Runs the opener's callback and opens the acceptance form with `openForm`. */
  protected abstract handOver(openForm: () => void): void

  override componentWillUnmount() {
    super.componentWillUnmount()
    if (this.areListsStale) this.refreshLists()
  }

  protected callBack() {
    this.areListsStale = false
    ;(this.params as Partial<ActionParams>).callback?.()
  }

  protected refreshLists() {
    this.callBack()
    emit('refresh_workOrder_list', {})
    emit('refresh_demandMain_list', {})
  }

  override submit() {
    const isFinished = this.values.demandProgress === 100
    if (this.stage !== PlanStage.online || !isFinished) return super.submit(isFinished ? orderSavedSteps : undefined)
    const request = this.settings().request(this.plan, this.values, this.stage)
    const sent = JSON.stringify(request.body())
    if (this.saved?.request === sent) return this.processByApprovalType()
    save(this, {
      ...request,
      after: (_data, response) => {
        if (!this.isAlive) return orderSavedSteps
        this.saved = { request: sent, message: responseMessage(response) }
        this.areListsStale = true
        return [() => this.processByApprovalType()]
      },
    })
  }

  private processByApprovalType() {
    const itemDic = this.plan
    ask<{ id?: Id } | null>(this, {
      url: 'ProcessByApprovalType',
      body: { approvalType: goLiveAcceptance },
      onNetworkError: '网络异常',
      onSuccess: process => {
        const processId = process?.id
        if (processId)
          return this.handOver(() =>
            push('NewApprovalDetailPage', { processId, type: 'add', itemDic, callback: () => void this.leave() }),
          )
        // A company without an acceptance process is done here.
        this.showToast(this.saved?.message)
        this.leave()
        this.refreshLists()
      },
    })
  }

  /** The milestones, the planned date of completion, at 100 the actual one, and the remark. */
  protected progressSection(labels: { progress: string; finish: string }, hasLongNote?: boolean): Section {
    return ({ demandProgress, endDate }, put) => [
      {
        as: 'own',
        render: () => (
          <View style={styles.progress}>
            <BlockLabel label={labels.progress} />
            <View style={styles.stepper}>
              <StageProgressStepper
                stage={this.stage}
                demandProgress={demandProgress}
                callback={chosen => put({ demandProgress: chosen })}
              />
            </View>
          </View>
        ),
      },
      // Starting a stage can move the planned end; a report has no input for it.
      { as: 'info', label: '计划完成时间', value: endDate || dayText(this.plan.endTime) },
      demandProgress === 100 && {
        as: 'date',
        field: 'finishDate',
        label: labels.finish,
        placeholder: '请选择时间',
        star: true,
      },
      { as: 'text', field: 'remark', label: '备注', placeholder: '请输入备注内容', lines: hasLongNote },
    ]
  }
}

const styles = StyleSheet.create({
  progress: { ...rowFrame, paddingBottom: getW(14) },
  stepper: { paddingHorizontal: getW(15) },
})
