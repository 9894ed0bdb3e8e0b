import type { Info } from '../../components/list/InfoRows'
import { RecordPage } from '../../components/page/RecordPage'
import { HtmlTextView } from '../../components/text/HtmlTextView'
import { navigate, push } from '../../core/navigation/navigation'
import { dayText } from '../../core/text/formats'
import { demandText } from '../../core/text/statuses'
import type { Coded } from '../../core/types'
import { PriorityBadge } from '../../demand/shared/badges'
import { type DemandPlanDetail, planDetails } from '../../demand/shared/records'
import { isDemandStage, PlanStage } from '../../project/shared/stages'
import { FactsView, FactsWithFiles } from '../blocks/facts'

/** The service names a code that isn't set "0". */
const nameOf = (coded?: Coded) => (String(coded?.name) === '0' ? '' : coded?.name)

function stageRows(plan: DemandPlanDetail, stage?: number): Info[] {
  const count = plan.designPageCount || ''
  switch (stage) {
    case PlanStage.demand:
    case PlanStage.online:
      return [
        ['原型讲解日期:', dayText(plan.rpExplainTime)],
        ['需求文档:', plan.hasDocName?.name],
        ['原型地址:', plan.svnUrl],
      ]
    case PlanStage.design:
      return [
        ['页面数量:', count],
        ['设计地址:', plan.svnUrl],
      ]
    case PlanStage.development:
      return [['联调情况:', nameOf(plan.debugStatusName)]]
    case PlanStage.test:
      return [
        ['完成测试用例:', dayText(plan.testCaseTime)],
        ['完成功能测试:', dayText(plan.testFuncTime)],
        ['自动化测试:', plan.hasAutoTestName?.name],
        ['用例数量:', count],
      ]
    default:
      return []
  }
}

const htmlRow = (name: string, html?: string): Info => [
  `${name}:`,
  <HtmlTextView key={name} html={html} />,
  { onPress: () => navigate('Ev_htmlPage', { html: html ?? '', title: `${name}详情` }) },
]

/** The fields of a plan's content, which depend on its stage. The person in charge can edit them. */
export default class Ev_DemandContent extends RecordPage<'Ev_DemandContent', DemandPlanDetail> {
  private get stage() {
    return Number(this.params.planStage) || undefined
  }

  override source() {
    const { id } = this.params
    return id && this.stage ? planDetails(id, { planStage: this.stage }) : undefined
  }

  private edit = () => {
    const { id } = this.params
    const callback = () => this.reload()
    if (id) push('Ev_EditDemandContent', { id, productId: this.record?.productId, planStage: this.stage, callback })
  }

  override renderHeader() {
    const button = this.record?.isPrincipal && { text: '编辑', onPress: this.edit }
    return this.bar(`${demandText(this.stage)}内容`, { button })
  }

  override renderRecord(plan: DemandPlanDetail) {
    const word = demandText(this.stage)
    return (
      <FactsView>
        <FactsWithFiles
          rows={[
            isDemandStage(this.stage) && ['需求类型:', nameOf(plan.planTypeName)],
            ['所属产品:', plan.productName],
            ['所属模块:', plan.moduleName],
            ['优先级:', <PriorityBadge key="priority" priority={plan.priority} />],
            ['所属版本:', plan.versionName],
            ...stageRows(plan, this.stage),
            [`${word}标题:`, plan.planName],
            htmlRow(`${word}描述`, plan.describe),
            htmlRow('备注', plan.progressNote),
          ]}
          files={plan.attachFiles}
        />
      </FactsView>
    )
  }
}
