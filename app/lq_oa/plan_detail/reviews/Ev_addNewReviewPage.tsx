/*
 * A form for one review, whose fields depend on the stage of the plan. `reviewValues` turns the
 * review in the params into form values, and `reviewBody` turns them back for the same stage when
 * the form is submitted. After a successful save the user sees a toast, the form closes and the
 * opener's callback runs, in that order.
 */
import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { save } from '../../core/api/save'
import { keepTimes } from '../../core/text/formats'
import { demandText } from '../../core/text/statuses'
import { PlanStage, stageOf } from '../../project/shared/stages'
import { dayRow } from '../blocks/formRows'
import { addressLabel, findingRows, type ReviewValues, reviewBody, reviewValues } from './review'

/** Submits a review of a plan's stage to its reviewer, or edits the pending one in `itemDic`. */
export default class Ev_addNewReviewPage extends FormPage<'Ev_addNewReviewPage', ReviewValues> {
  override initialValues() {
    return reviewValues(this.params.itemDic)
  }

  private submit = () => {
    const { dataDic, itemDic } = this.params
    save(this, {
      url: 'AddUpdateDemandReview',
      check: this.blank('planTime', 'reviewer'),
      body: () => {
        const review = reviewBody(this.values, stageOf(dataDic))
        // For a new review `itemDic` is missing, so `id` is undefined. When editing, the old
        // record also goes to `keepTimes` along with the new body.
        return keepTimes({ id: itemDic?.id, demandPlanId: dataDic?.demandPlanId, ...review }, itemDic)
      },
      after: ['toast', 'leave', 'callback'],
    })
  }

  override title() {
    return this.params.itemDic ? '编辑评审' : '新建评审'
  }

  override rows(): Rows<ReviewValues> {
    const { dataDic } = this.params
    const stage = stageOf(dataDic)
    // Name and address are shown for reading and come from the plan. The entry for participants is
    // `false` outside the demand stage, so a design review has no such field.
    return [
      { as: 'info', label: `${demandText(stage)}名称:`, value: dataDic?.planName },
      { as: 'info', label: addressLabel(stage), value: dataDic?.svnUrl },
      { as: 'files', field: 'files', label: '附件:' },
      dayRow('planTime', '计划评审日期'),
      { as: 'people', field: 'reviewer', label: '评审人', star: true, placeholder: '请选择评审人' },
      stage === PlanStage.demand && {
        as: 'people',
        field: 'players',
        label: '参与人',
        many: true,
        placeholder: '请选择参与人',
      },
      ...findingRows<ReviewValues>(stage),
    ]
  }

  override buttons(): Button[] {
    return [['提交', this.submit]]
  }

  override renderContent() {
    // Without a plan there is nothing to attach a review to, so the form is not drawn.
    return this.params.dataDic ? super.renderContent() : null
  }
}
