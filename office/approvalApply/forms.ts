import type { ProcessId } from '../approvalForms.ts'
import { lookup } from '../protocol.ts'

type Control = [controlType: number, title: string, settings?: object]

const must = { isMust: true }
const options = (...texts: string[]) => ({ optionSetStr: texts.join('\n') })

/** Attendance applications are due within five working days. */
export const dueDays = 5
export const correctionsPerMonth = 5

/** The processes that staff can start: what each says about itself, and its controls in the order of their `sort`. */
export const forms = lookup<Partial<Record<ProcessId, [explain: string, ...controls: Control[]]>>>({
  leave: [
    '请提前一天申请；病假需在返岗后补交医院证明。',
    [10, '请假', must],
    [2, '请假事由', { hintText: '请输入请假事由' }],
  ],
  out: ['因公外出半天以上需要申请。', [11, '外出', must], [1, '外出地点', { ...must, hintText: '请输入外出地点' }]],
  overtime: [
    '加班满半小时起算，每天最多计八小时。',
    [12, '加班', { ...must, isMinute: true, minute: 30, isMaxMinutes: true, maxMinutes: 480 }],
  ],
  rest: ['调休从累计的加班时长中扣除。', [13, '调休', { ...must, daysOffSet: 4 }]],
  regular: ['试用期满前两周内提交。', [21, '转正']],
  resign: ['请至少提前三十天提交，并安排好工作交接。', [22, '离职', must]],
  punch: [
    '每月最多补卡五次，每次最多两个时间点。',
    [
      14,
      '补卡',
      { ...must, isCardLimit: true, cardTimes: 2, cardTimesMonth: correctionsPerMonth, attendEndDays: dueDays },
    ],
  ],
  cancel: ['提前返岗时，消除未休完的假期。', [15, '销假']],
  expense: ['请附上发票照片，每笔费用填写一张报销单。', [32, '费用报销'], [9, '发票']],
  travel: ['出差结束后十个工作日内报销，每段行程填写一张报销单。', [33, '差旅报销']],
  purchase: [
    '单笔超过 2000 元的采购需附报价单。',
    [1, '采购事项', { ...must, hintText: '请输入采购事项' }],
    [2, '采购说明'],
    [3, '预算金额', { ...must, hintText: '请输入金额（元）' }],
    [4, '紧急程度', options('一般', '紧急', '非常紧急')],
    [5, '附带资料', options('报价单', '合同', '比价记录')],
    [6, '付款方式', options('对公转账', '个人垫付')],
    [7, '期望到货'],
    [8, '试用期间'],
    [9, '报价附件'],
  ],
  car: ['请至少提前半天申请，车辆和司机由审批人安排。', [43, '用车']],
  project: ['客户确认意向后申请立项。', [70, '立项材料']],
  signing: ['合同须经法务审阅后再申请签约。', [71, '合同附件']],
  golive: ['上线完成后，由需求方验收。', [2, '上线清单功能', must], [2, '验收说明'], [9, '验收材料']],
  demand: ['审批通过后生成工单，由产品部跟进。', [60, '需求附件']],
})
