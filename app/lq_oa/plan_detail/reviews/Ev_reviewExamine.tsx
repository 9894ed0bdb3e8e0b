/*
 * Loads a review into a form, lets the reviewer complete it and sends the verdict. The record from
 * `source` goes through `fill` into the form values, and `rows` builds the fields from those
 * values. Both buttons end in `audit`, which checks the values before it sends them. The stage of
 * the plan in `dataDic` decides which fields are shown, required and sent.
 */
import { AttachmentPreviewList } from '../../components/files/FileList'
import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { save } from '../../core/api/save'
import { dayText } from '../../core/text/formats'
import { PlanStage, stageOf } from '../../project/shared/stages'
import { dayRow } from '../blocks/formRows'
import { stageRecord } from '../blocks/StageRecordPage'
import { AuditStatus, type DemandReview } from '../records'
import { type AuditValues, auditBody, auditValues, findingRows, participantsOf } from './review'

const grades = { list: ['A', 'B', 'C', 'D', 'E'] }

/** The reviewer notes the findings of a review and passes or fails it. */
export default class Ev_reviewExamine extends FormPage<'Ev_reviewExamine', AuditValues> {
  private get stage() {
    return stageOf(this.params.dataDic)
  }

  /**
   * `review` and `bugLevel` stay unset on purpose: the first keeps `rows` empty, and the second is
   * what the check for a grade catches.
   */
  override initialValues() {
    return { actualTime: '', bug1: '', bug2: '' }
  }

  override source() {
    return stageRecord(this, 'GetDemandReview', this.params.id)
  }

  /**
   * For a demand the result holds no `bug1` or `bug2`, so the empty texts from `initialValues`
   * remain.
   */
  override fill(review: DemandReview) {
    return auditValues(review, this.stage)
  }

  override onNoRecord() {
    this.showEmptyView()
  }

  /**
   * The checks don't look at `auditStatus`: passing a demand needs a grade and a defect text just
   * as failing it does.
   */
  private audit(auditStatus: number) {
    const isDemand = this.stage === PlanStage.demand
    save(this, {
      url: 'AuditDemandReview',
      check: [
        ...this.blank('actualTime'),
        [isDemand && !this.values.bugLevel, '请选择缺陷等级'],
        [isDemand && !this.values.bug1, '请输入需求设计缺陷'],
      ],
      // `auditBody` adds `bugLevel` and `bug1` for a demand, `bug1` and `bug2` for a design, and
      // neither for any other stage.
      body: () => ({ id: this.params.id, ...auditBody(this.values, auditStatus, this.stage) }),
      after: ['toast', 'leave', 'callback'],
    })
  }

  override title() {
    return '审核'
  }

  override rows(): Rows<AuditValues> {
    const { review } = this.values
    // The values hold no review until `fill` has run, and the rows below read from it without a
    // guard.
    if (!review) return []
    const isDemand = this.stage === PlanStage.demand
    return [
      { as: 'info', label: '需求名称:', value: this.params.dataDic?.planName },
      { as: 'info', label: '原型地址:', value: review.url },
      { as: 'info', label: '附件:', value: review.attachFiles?.length || '' },
      { as: 'own', render: () => <AttachmentPreviewList dataList={review.attachFiles} thumb="header" /> },
      { as: 'info', label: '计划评审日期:', value: dayText(review.planTime) },
      isDemand && { as: 'info', label: '参与人:', value: participantsOf(review) },
      dayRow('actualTime', '实际评审日期'),
      isDemand && {
        as: 'choice',
        field: 'bugLevel',
        label: '缺陷等级:',
        star: true,
        placeholder: '请选择等级',
        from: grades,
      },
      ...findingRows<AuditValues>(this.stage, isDemand),
    ]
  }

  override buttons(): Button[] {
    return [
      ['不通过', () => this.audit(AuditStatus.failed), 'grey'],
      ['通过', () => this.audit(AuditStatus.passed)],
    ]
  }
}
