import type { Rows } from '../../components/form/FormRows'
import type { Save } from '../../core/api/save'
import { images } from '../../core/images'
import { dayText } from '../../core/text/formats'
import { digits } from '../../core/text/typing'
import type { PlanValues } from '../../demand/shared/forms/planValues'
import type { DemandPlanDetail } from '../../demand/shared/records'
import { PlanStage } from '../../project/shared/stages'

/** The fields that each stage adds to the form of a plan's content. */

const demandDocumentList = ['有', '没有']
/** Their codes are 1 to 3. */
const debugStatusList = ['优', '良', '不需要联调']

export const stageValuesOf = (plan: Partial<DemandPlanDetail>) => ({
  rpExplainTime: dayText(plan.rpExplainTime),
  demandDocument: plan.hasDocName?.name || '没有',
  svnUrl: plan.svnUrl ?? '',
  designPageCount: Number(plan.designPageCount) ? String(plan.designPageCount) : '',
  debugStatus: (Number(plan.debugStatusName?.value) && plan.debugStatusName?.name) || '',
  testCaseTime: dayText(plan.testCaseTime),
  testFuncTime: dayText(plan.testFuncTime),
  hasAutoTest: Number(plan.hasAutoTestName?.value) || 0,
})

export type StageValues = ReturnType<typeof stageValuesOf>

interface StageFields {
  rows: Rows<StageValues>
  check?: Save['check']
  body?: object
}

export function stageFields(stage: number | undefined, values: StageValues & Pick<PlanValues, 'plan'>): StageFields {
  const { plan, rpExplainTime, demandDocument, testCaseTime, testFuncTime, hasAutoTest } = values
  // The service can keep what a save leaves out, so what was there and has been cleared is sent as empty.
  const svnUrl = values.svnUrl || (plan?.svnUrl ? '' : undefined)
  const designPageCount = values.designPageCount || (Number(plan?.designPageCount) ? '0' : undefined)
  const debugStatus = debugStatusList.indexOf(values.debugStatus) + 1
  const choice = { as: 'choice', arrow: images.rightjt() } as const
  const date = { as: 'date', placeholder: '请选择时间', arrow: choice.arrow } as const
  const address = { as: 'text', field: 'svnUrl', lines: true } as const
  const count = { as: 'text', field: 'designPageCount', keyboard: 'number-pad', take: digits(undefined, '') } as const

  switch (stage) {
    case PlanStage.demand:
    case PlanStage.online:
      return {
        rows: [
          { ...date, field: 'rpExplainTime', label: '原型讲解日期:' },
          { ...choice, field: 'demandDocument', label: '需求文档:', from: { list: demandDocumentList } },
          { ...address, label: '原型地址:' },
        ],
        check: [[!rpExplainTime, '请选择原型讲解日期']],
        body: { rpExplainTime, svnUrl, hasDoc: demandDocument === '有' ? 1 : 0 },
      }
    case PlanStage.design:
      return {
        rows: [
          { ...count, label: '页面数量:', placeholder: '请输入页面数量' },
          { ...address, label: '设计地址:', placeholder: '请输入设计地址' },
        ],
        body: { svnUrl, designPageCount },
      }
    case PlanStage.development:
      return {
        rows: [{ ...choice, field: 'debugStatus', label: '联调情况:', star: true, from: { list: debugStatusList } }],
        check: [[!debugStatus, '请选择联调情况']],
        body: { debugStatus },
      }
    case PlanStage.test:
      return {
        rows: [
          { ...date, field: 'testCaseTime', label: '完成测试用例:', star: true },
          { ...date, field: 'testFuncTime', label: '完成功能测试:', star: true },
          {
            as: 'radio',
            field: 'hasAutoTest',
            label: '自动化测试:',
            star: true,
            options: [
              [0, '无'],
              [1, '有'],
            ],
          },
          { ...count, label: '用例数量:', star: true, maxLength: 4 },
        ],
        check: [
          [!testCaseTime, '请选择完成测试用例日期'],
          [!testFuncTime, '请选择完成功能测试日期'],
          [!values.designPageCount, '请输入用例数量'],
        ],
        body: { testCaseTime, testFuncTime, hasAutoTest, designPageCount },
      }
    default:
      return { rows: [] }
  }
}
