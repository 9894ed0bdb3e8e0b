import dayjs from 'dayjs'
import type { Company, Person } from '../company.ts'
import { type Answer, type Call, ok, refuse } from '../protocol.ts'
import { seed } from './seed.ts'
import { type Module, type Order, type Plan, type Product, Status, type Version } from './types.ts'

export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')

function newStore(company: Company) {
  let count = 100
  const store = {
    company,
    products: [] as Product[],
    versions: [] as Version[],
    modules: [] as Module[],
    /** Plans and orders are sorted newest first. */
    plans: [] as Plan[],
    orders: [] as Order[],

    /** Each runs after a plan has been changed through `change`. */
    afterChange: [] as ((plan: Plan, me: Person) => void)[],
    /** Each adds fields to a plan's detail. */
    detailParts: [] as ((plan: Plan, me: Person) => object)[],

    newId: (prefix: string) => `${prefix}${++count}`,
    plan: (id: unknown) => store.plans.find(plan => plan.id === id),
    order: (id: unknown) => store.orders.find(order => order.id === id),
    product: (id: unknown) => store.products.find(product => product.id === id),
    version: (id: unknown) => store.versions.find(version => version.id === id),
    module: (id: unknown) => store.modules.find(module => module.id === id),

    /** The name of a person, or of several whose ids are joined by ",". */
    nameOf: (userId?: string | null) =>
      (userId ?? '')
        .split(',')
        .flatMap(id => company.people.find(person => person.userId === id)?.realName ?? [])
        .join(','),

    /** The demand that a plan belongs to: itself in stage 1. */
    demandOf: (plan: Plan) => store.plan(plan.parentPlanId) ?? plan,
    /** The tasks of a plan's demand in stages 2 to 4, without sub tasks. */
    tasksOf: (plan: Plan) =>
      store.plans.filter(
        task => task.parentPlanId === store.demandOf(plan).id && task.planStage < 5 && !task.parentTaskId,
      ),
    subTasksOf: (plan: Plan) => store.plans.filter(task => task.parentTaskId === plan.id),

    /** A plan that comes with both planned days is scheduled already. */
    addPlan(fields: Partial<Plan> & Pick<Plan, 'planName'>, me: Person): Plan {
      const plan: Plan = {
        id: store.newId('plan'),
        planStage: 1,
        status: fields.startTime && fields.endTime ? Status.toStart : Status.toPlan,
        developStatus: Status.toPlan,
        planStatus: 2,
        planType: 0,
        priority: 3,
        describe: '',
        progressNote: '',
        fileList: [],
        userId: me.userId,
        developUserIds: [],
        submitUserId: me.userId,
        createTime: now(),
        progress: 0,
        change: 0,
        developProgress: 0,
        developmentChange: 0,
        records: [],
        extra: {},
        ...fields,
      }
      store.plans.unshift(plan)
      store.record(plan, me, '创建', `创建了“${plan.planName}”`)
      const order = store.order(plan.demandOrderId)
      if (order) order.processingTime ??= plan.createTime
      return plan
    },

    addOrder(fields: Partial<Order> & Pick<Order, 'orderType' | 'title' | 'submitUserId' | 'leads'>): Order {
      const blank = { content: '', background: '', fileList: [], approvalDesc: '' }
      const order = { id: store.newId('order'), createTime: now(), ...blank, ...fields }
      store.orders.unshift(order)
      return order
    },

    /** Removes its sub tasks, too. */
    removePlan(plan: Plan) {
      store.plans = store.plans.filter(other => other !== plan && other.parentTaskId !== plan.id)
    },

    /** Adds an entry to the plan's tracking record. */
    record(plan: Plan, me: Person, kind: string, instructions: string) {
      plan.records.unshift({
        createTime: now(),
        instructions,
        userName: me.realName,
        typeName: { value: 1, name: kind },
      })
    },

    /** Sets fields of a plan and records it: `change(plan, me, { status: Status.closed }, '关闭', why)`. */
    change(plan: Plan, me: Person, fields: Partial<Plan>, kind: string, instructions = kind) {
      Object.assign(plan, fields)
      store.record(plan, me, kind, instructions)
      for (const run of store.afterChange) run(plan, me)
    },

    /** A path that acts on the plan named by `id` or `demandPlanId`. `act` returns the reason of a refusal, or nothing. */
    onPlan:
      (act: (plan: Plan, body: Call['body'], me: Person) => string | undefined, message = '操作成功') =>
      ({ body }: Call, me: Person): Answer => {
        const plan = store.plan(body.demandPlanId ?? body.id)
        const refusal = plan ? act(plan, body, me) : '需求计划不存在'
        return refusal ? refuse(refusal) : ok(null, message)
      },
  }
  return store
}

export type DemandStore = ReturnType<typeof newStore>

const stores = new WeakMap<Company, DemandStore>()

/** The company's products, plans and work orders: one set for the pool, project management, the plan detail and bugs. */
export function demandStore(company: Company): DemandStore {
  const known = stores.get(company)
  if (known) return known
  const store = newStore(company)
  stores.set(company, store)
  seed(store)
  return store
}
