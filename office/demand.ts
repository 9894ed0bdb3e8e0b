/*
 * Turns agreed applications that carry a demand into work orders and joins the paths that serve
 * them. demandPaths first raises orders from the applications agreed already, sorts them, and then
 * listens for further agreements. The three groups of paths receive the same store, so an order
 * raised later shows up in all of them.
 */
import { type Application, agreed, applicationsOf, decidedAt, valueIn } from './applications.ts'
import type { Company } from './company.ts'
import { changePaths } from './demand/changes.ts'
import { orderPaths } from './demand/orders.ts'
import { poolPaths } from './demand/pool.ts'
import { type DemandStore, demandStore } from './demand/store.ts'
import type { Paths } from './protocol.ts'

const demandControl = 60

interface Demand {
  title: string
  content?: string
  background?: string
  fileList?: { id: string; name: string }[]
}

/** An agreed application with a demand in its form becomes a work order of the people whom the approver assigned. */
function raiseOrder(store: DemandStore, application: Application) {
  // Applications without this control have nothing to do with demands and raise no order.
  const demand = valueIn<Demand>(application, demandControl)
  if (!demand) return
  // An empty operating text is read as an empty object, so the order gets no leads, no planTime
  // and an empty description.
  const { userIdList = [], planTime, ApprovalDesc = '' } = JSON.parse(application.operating || '{}')
  // The files of a sample application were never uploaded, so their ids would name somebody else's.
  const uploads = (demand.fileList ?? []).filter(({ id, name }) => store.company.files[Number(id) - 1]?.name === name)
  store.addOrder({
    orderType: 1,
    approvalId: application.id,
    createTime: decidedAt(application),
    title: demand.title,
    content: demand.content ?? '',
    background: demand.background ?? '',
    fileList: [...uploads.map(({ id }) => id), ...application.files],
    submitUserId: application.me.userId,
    leads: userIdList.map((userId: string) => ({ userId, userType: 1 })),
    planTime,
    approvalDesc: ApprovalDesc,
  })
}

export function demandPaths(company: Company): { paths: Paths } {
  const store = demandStore(company)
  const applications = applicationsOf(company)
  for (const sample of applications.all) if (sample.status === agreed) raiseOrder(store, sample)
  // The newest come first, by comparing the time strings. This happens once, before the listener
  // is attached.
  store.orders.sort((a, b) => b.createTime.localeCompare(a.createTime))
  applications.on('agreed', application => raiseOrder(store, application))
  return { paths: { ...poolPaths(store), ...orderPaths(store), ...changePaths(store) } }
}
