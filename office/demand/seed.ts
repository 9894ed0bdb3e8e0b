/*
 * Fills a new store with a catalogue, then orders, then plans, all with dates relative to today.
 * The entries refer to each other by fixed ids, such as "demand5" or "module2", so renaming one
 * means changing each reference to it. Orders have to come before plans, because addPlan looks up
 * the plan's order and sets its processingTime from the first plan it gets.
 */
import dayjs from 'dayjs'
import type { Company, Person } from '../company.ts'
import { sampleFile } from '../files.ts'
import { type Module, type Order, type Plan, type Product, Status, type Version } from './types.ts'

/**
 * The part of the store that seeding needs. The arrays must be the store's own, since
 * seedCatalogue pushes straight into them.
 */
interface Seeded {
  company: Company
  products: Product[]
  versions: Version[]
  modules: Module[]
  addPlan(fields: Partial<Plan> & Pick<Plan, 'planName'>, me: Person): Plan
  addOrder(fields: Partial<Order> & Pick<Order, 'orderType' | 'title' | 'submitUserId' | 'leads'>): Order
}

/**
 * Worked out once, while seeding: the stored days don't move on afterwards.
 */
const day = (fromToday: number) => dayjs().add(fromToday, 'day').format('YYYY-MM-DD')
const ago = (days: number) => `${day(-days)} 09:30:00`
const lead = (userId: string, userType = 1) => ({ userId, userType })

/** Dates and progress that fit each status, `earlier` days ago. */
function course(status: number, earlier = 0): Partial<Plan> {
  // For a done plan with `earlier` 12, the planned end is 8 + 12 = 20 days ago and the actual end
  // 19 days ago, so it shows as one day late.
  const at = (days: number) => day(days - earlier)
  if (status === Status.toStart) return { startTime: at(1), endTime: at(7) }
  if (status === Status.underWay) return { startTime: at(-6), endTime: at(4), actualStartTime: at(-5), progress: 30 }
  if (status !== Status.done) return {}
  return { startTime: at(-14), endTime: at(-8), actualStartTime: at(-14), actualEndTime: at(-7), progress: 100 }
}

function development(developStatus: number): Partial<Plan> {
  // The same dates under the development names. The default for progress matters: an undefined
  // developProgress would overwrite the 0 that addPlan sets.
  const { startTime, endTime, actualStartTime, actualEndTime, progress = 0 } = course(developStatus)
  return {
    developStatus,
    developUserIds: ['u4', 'u8'],
    developStartTime: startTime,
    developEndTime: endTime,
    actualDevelopStartTime: actualStartTime,
    actualDevelopEndTime: actualEndTime,
    developProgress: progress,
  }
}

function seedCatalogue({ products, versions, modules }: Seeded) {
  products.push(
    { id: 'product1', name: '岚雀OA', describe: '移动办公应用', projectUserId: 'u1', userId: 'u5' },
    { id: 'product2', name: '客户门户', describe: '客户自助服务网站', projectUserId: 'u8', userId: 'u5' },
    { id: 'product3', name: '设备云平台', describe: '', projectUserId: 'u8', userId: 'u1' },
  )
  versions.push(
    { id: 'version1', productId: 'product1', name: 'V2.4.0', describe: '审批与考勤改版' },
    { id: 'version2', productId: 'product1', name: 'V2.3.0', describe: '消息中心' },
    { id: 'version3', productId: 'product2', name: 'V1.0.0', describe: '首个版本' },
  )
  // Ids follow the position, so the first row becomes module1. The third column and the plans
  // refer to these ids; a row added in the middle would shift them.
  const tree = [
    ['审批', 'product1', ''],
    ['考勤', 'product1', ''],
    ['审批表单', 'product1', 'module1'],
    ['附件', 'product1', 'module3'],
    ['订单查询', 'product2', ''],
    ['设备地图', 'product3', ''],
  ]
  for (const [i, [name, productId, parentId]] of tree.entries())
    modules.push({ id: `module${i + 1}`, name, productId, parentId, reviser: '王雨桐', reviseTime: ago(40) })
}

function seedOrders(store: Seeded) {
  // An order with a parent demand is a task order. planTime falls 60 days after creation: an order
  // from 45 days ago gets a day 15 days ahead. Call it oldest first, because addOrder puts each
  // order at the front.
  const order = (id: string, title: string, days: number, more: Pick<Order, 'leads'> & Partial<Order>) =>
    store.addOrder({
      id,
      title,
      orderType: more.parentPlanId ? 2 : 1,
      submitUserId: more.parentPlanId ? 'u1' : 'u9',
      createTime: ago(days),
      planTime: day(60 - days),
      ...more,
    })
  const leads = [lead('u4', 3), lead('u1', 3), lead('u5', 2), lead('u7', 4)]
  order('order5', '消息中心支持筛选', 45, {
    leads: [lead('u1')],
    content: '<p>消息太多，希望能<b>只看一种</b>。</p>',
  })
  order('order2', '审批体验优化', 30, {
    leads: [lead('u1'), lead('u5')],
    content: '<p>减少审批的步骤，请在本季度内<b>完成并上线</b>。</p>',
    background: '<p>一线员工反映在手机上审批步骤太多。</p>',
    approvalDesc: '先做请假和报销，其余流程放到下一版。',
    fileList: [sampleFile(store.company, '审批流程图.png'), sampleFile(store.company, '用户反馈.docx')],
  })
  // demand5 doesn't exist yet; addOrder just stores the id, and seedPlans adds the plan later.
  order('order4', '移动端审批改版', 18, {
    leads,
    parentPlanId: 'demand5',
    versionId: 'version1',
    content: '<p>按确认过的原型改版，先交付列表页和详情页。</p>',
  })
  order('order3', '客户自助查询订单', 12, {
    leads: [lead('u5')],
    content: '<p>客户每天来电询问订单进度，希望能<b>自己查询</b>。</p>',
  })
  // No seeded plan names this order, so it keeps no processingTime and shows as 待处理.
  order('order1', '外勤轨迹支持导出', 4, {
    leads: [lead('u1')],
    content: '<p>月底结算外勤补贴时，要把轨迹交给财务。</p>',
    approvalDesc: '请先评估工作量。',
  })
}

/** By stage. */
const describes = [
  '详见原型与需求说明。',
  '按评审的结论出稿，先交付主要页面。',
  '按视觉稿和接口文档实现，完成后提交代码审核。',
  '覆盖 Android 和 iOS，问题都提交为bug。',
  '上线后由提出人验收。',
]

/** A demand in every state of the pool, and a plan in every status of every stage; most are the first account's. */
function seedPlans(store: Seeded) {
  const { people } = store.company
  // Builds a plan from defaults, then the dates of its status, then `more`, which wins; an
  // explicit undefined in `more` therefore clears a default such as versionId. The id must end in
  // a digit, as priority comes from it: demand11 gives 1 % 4 + 1 = 2.
  const plan = (id: string, planName: string, status: number, more: Partial<Plan> = {}) => {
    const isDemand = !more.parentPlanId
    const added = store.addPlan(
      {
        id,
        planName,
        status,
        productId: 'product1',
        versionId: 'version1',
        moduleId: 'module1',
        planType: isDemand || more.planStage === 5 ? 1 : 0,
        priority: (Number(id.at(-1)) % 4) + 1,
        describe: `${planName}：${describes[(more.planStage ?? 1) - 1]}`,
        demandOrderId: isDemand ? 'order2' : undefined,
        createTime: ago(isDemand ? 28 : 16),
        ...course(status, isDemand && status === Status.done ? 12 : 0),
        ...more,
      },
      people[0],
    )
    // addPlan stamps the creation record with the current time, so it is set back to match the
    // plan.
    added.records[0].createTime = added.createTime
    return added
  }
  const { toPlan, toStart, underWay, done, closed } = Status
  const others = { userId: 'u5', submitUserId: 'u9' }
  const portal = { ...others, productId: 'product2', versionId: 'version3', moduleId: 'module5', createTime: ago(10) }

  plan('draft1', '工作台支持深色模式', toPlan, { planStatus: 1, demandOrderId: undefined, versionId: undefined })
  plan('demand11', '门户在线客服', toPlan, { ...portal, demandOrderId: 'order3', versionId: undefined })
  plan('demand10', '门户订单查询', underWay, { ...portal, demandOrderId: 'order3' })
  plan('demand9', '公告支持定时发布', closed, { ...others, demandOrderId: undefined })
  // With development done, the pool shows these demands as 已完成. The others below that are done
  // differ by developStatus: demand6 shows 待开发, demand5 开发中, and demand4, left at the default,
  // 待排期.
  const finished = { ...development(done), versionId: 'version2' }
  plan('demand8', '消息按类型筛选', done, { ...finished, demandOrderId: 'order5' })
  plan('demand7', '补卡申请一键发起', done, { ...finished, moduleId: 'module2' })
  plan('demand6', '报销单支持发票识别', done, development(toStart))
  const redesign = plan('demand5', '移动端审批改版', done, {
    ...development(underWay),
    change: 1,
    fileList: [sampleFile(store.company, '审批原型.png'), sampleFile(store.company, '需求说明.pdf')],
  })
  // Goes in front of the creation record of 28 days ago, which keeps the records newest first.
  redesign.records.unshift({
    createTime: ago(24),
    instructions: `计划结束时间变更为 ${redesign.endTime}<br/>原因：等待客户确认原型`,
    userName: people[0].realName,
    typeName: { value: 1, name: '时间变更' },
  })
  plan('demand4', '审批意见常用语', done)
  // The planned end replaces the one from course, so this unfinished demand is two days overdue.
  plan('demand3', '请假余额提醒', underWay, { endTime: day(-2), moduleId: 'module2' })
  plan('demand2', '审批单批量处理', toStart)
  plan('demand1', '审批抄送人分组', toPlan, { versionId: undefined })

  const tasks = {
    design: ['抄送页视觉稿', '审批详情交互稿', '审批列表视觉稿', '审批首页视觉稿'],
    develop: ['审批消息推送', '审批详情页开发', '审批列表页开发', '审批接口联调'],
    test: ['审批性能测试', '审批兼容性测试', '审批功能测试', '审批用例编写'],
  }
  const ofRedesign = { parentPlanId: 'demand5', demandOrderId: 'order4' }
  // The key order of `tasks` sets the stage: design is 0 + 2 = 2. Names are picked by status, so
  // develop with underWay makes develop3, the parent of the sub tasks below.
  for (const [stage, [kind, names]] of Object.entries(tasks).entries())
    for (const status of [done, underWay, toStart, toPlan])
      plan(`${kind}${status}`, names[status - 1], status, { ...ofRedesign, planStage: stage + 2 })
  const sub = { ...ofRedesign, planStage: 3, parentTaskId: 'develop3' }
  plan('sub2', '列表筛选组件', underWay, { ...sub, userId: 'u4' })
  plan('sub1', '列表空状态', toPlan, sub)

  // Nothing goes live before it is developed.
  const launch = { planStage: 5, createTime: ago(7) }
  // Replaces the dates from course, which would start before the development of demand8 has ended,
  // 7 days ago.
  const launched = { startTime: day(-6), endTime: day(-5), actualStartTime: day(-6), actualEndTime: day(-5) }
  plan('online4', '消息按类型筛选', done, { ...launch, ...launched, parentPlanId: 'demand8' })
  plan('online3', '补卡申请一键发起', underWay, { ...launch, parentPlanId: 'demand7' })
  // The development of demand6 is planned to end in 7 days, so going live starts on day 8.
  plan('online2', '报销单支持发票识别', toStart, {
    ...launch,
    startTime: day(8),
    endTime: day(10),
    parentPlanId: 'demand6',
  })
  plan('online1', '移动端审批改版', toPlan, { ...launch, parentPlanId: 'demand5' })
}

/**
 * Run it once per store: a second run would add every fixed id again, and lookups would find only
 * one of the two.
 */
export function seed(store: Seeded) {
  seedCatalogue(store)
  seedOrders(store)
  seedPlans(store)
}
