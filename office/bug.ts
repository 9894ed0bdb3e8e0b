/*
 * Answers the requests of the bug screens: lists, details, the choices of the form, and the steps
 * from active to resolved to closed and back. Handlers find a bug by its id, check that the step
 * is allowed and leave the change itself to `newBugs`, which also writes the history. Deletion,
 * and the clearing of old results when a bug is reopened, are done here directly. Names of people,
 * plans and products are looked up in the demand store for each answer, since a bug holds just
 * their ids.
 */
import { type Bug, BugStatus, bugFields, newBugs } from './bug/bugs.ts'
import type { Company, Person } from './company.ts'
import { attachFiles } from './demand/present.ts'
import { demandStore } from './demand/store.ts'
import { type Call, ok, type Paths, pageOf, refuse, replaced } from './protocol.ts'

/**
 * Codes count from 1 and the list from 0: value 2 with the three status names gives the second,
 * '已解决'. A value outside the list gets an undefined name.
 */
const coded = (value: number, names: string[]) => ({ value, name: names[value - 1] })

/**
 * A filter that is missing or empty lets every bug through; those given must all hold.
 */
function matches(bug: Bug, body: Call['body'], me: Person) {
  // The first ten characters are the date, as in 2024-05-06. Dates written so sort as text, so
  // plain comparison works and both bounds are inclusive. A missing bound is replaced by the bug's
  // own day and passes.
  const day = bug.createTime.slice(0, 10)
  const fields = ['bugStatus', 'productId', 'versionId', 'moduleId', 'userId'] as const
  return (
    fields.every(field => !body[field] || body[field] === bug[field]) &&
    (body.queryUType !== 1 || bug.creator === me.userId) &&
    day >= (body.startTime ?? day) &&
    day <= (body.endTime ?? day) &&
    bug.title.toLowerCase().includes((body.title ?? '').toLowerCase())
  )
}

export function bugPaths(company: Company): { paths: Paths } {
  const store = demandStore(company)
  const bugs = newBugs(store)
  // Reads `bugs.all` at each call, because a deletion puts a new array there. Holding on to the
  // old array would bring deleted bugs back.
  const find = (id: unknown) => bugs.all.find(bug => bug.id === id)
  const gone = 'bug不存在'

  /** A path that acts on the bug named by `id`. `act` returns the reason of a refusal, or nothing. */
  const onBug =
    (message: string, act: (bug: Bug, body: Call['body'], me: Person) => string | undefined) =>
    ({ body }: Call, me: Person) => {
      const bug = find(body.id)
      // A text from `act` becomes the refusal, so `act` has to check before it changes anything.
      // Returning nothing means success.
      const refusal = bug ? act(bug, body, me) : gone
      return refusal ? refuse(refusal) : ok(null, message)
    }

  // The part that a list row and the detail share. An empty name of the assignee becomes null.
  const rowOf = ({ id, bugNo, title, productId, bugLevel, priority, creator, userId, bugStatus }: Bug) => ({
    ...{ id, bugNo, title, productId, bugLevel, priority, creator },
    bugStatusName: coded(bugStatus, ['激活', '已解决', '已关闭']),
    createUserName: store.nameOf(creator),
    userName: store.nameOf(userId) || null,
  })

  function detailOf(bug: Bug, call: Call) {
    const task = store.plan(bug.testPlanId)
    // Bugs under the same main demand, without this one. There are none when the bug's test plan
    // isn't found.
    const related = bugs.all.filter(other => other !== bug && task && other.parentDemandId === bug.parentDemandId)
    return {
      ...bug,
      ...rowOf(bug),
      productName: store.product(bug.productId)?.name,
      versionName: store.version(bug.versionId)?.name,
      moduleName: store.module(bug.moduleId)?.name,
      parentDemandName: store.plan(bug.parentDemandId)?.planName,
      testPlanName: task?.planName,
      devPlanName: store.plan(bug.devPlanId)?.planName,
      attachFiles: attachFiles(store, bug.fileList, call),
      taskList: task ? [{ name: task.planName }] : [],
      bugList: related.map(({ title }) => ({ name: title })),
    }
  }

  const paths: Paths = {
    'v1/DemandBug/DemandBugList': ({ body }, me) =>
      pageOf(bugs.all.filter(bug => matches(bug, body, me)).map(rowOf), body),
    'v1/DemandBug/DemandBugDetail'(call) {
      const bug = find(call.body.id)
      return bug ? ok(detailOf(bug, call)) : refuse(gone)
    },
    'v1/Demand/GetDemandFeedbackList': ({ body: { demandPlanId } }) =>
      ok(
        bugs.all
          .filter(bug => demandPlanId && [bug.testPlanId, bug.devPlanId].includes(demandPlanId))
          .map(bug => ({
            id: bug.id,
            startTime: bug.createTime,
            endTime: bug.resolveTime ?? '',
            testStageName: coded(bug.testStage, ['内部测试', '上线验收', '上线后运行']),
            realName: store.nameOf(bug.creator),
            content: bug.bugNo,
          })),
      ),

    'v1/DemandBug/BugMainDemandPlanList': ({ body: { productId, versionId } }) =>
      ok(
        store.plans
          .filter(plan => plan.planStage === 1 && plan.planStatus !== 1 && plan.productId === productId)
          .filter(plan => !versionId || plan.versionId === versionId)
          .map(({ id, planName }) => ({ id, planName })),
      ),
    'v1/DemandBug/GetTaskDemandPlanList': ({ body }) =>
      ok(
        store.plans
          .filter(plan => plan.planStage === body.planStage && plan.parentPlanId === body.demandPlanId)
          .map(({ id, planName }) => ({ demandPlanId: id, planName })),
      ),
    'v1/DemandBug/SystemBrowser': () =>
      ok({ system: ['Android', 'iOS', 'Windows', 'macOS'], browser: ['Chrome', 'Safari', 'Edge', 'Firefox'] }),

    'v1/DemandBug/AddUpdateDemandBug'({ body }, me) {
      // The checks come before any change, so a refused save leaves the bugs as they were.
      if (!store.product(body.productId)) return refuse('产品不存在')
      if (!body.title?.trim()) return refuse('bug标题不能为空')
      const bug = find(body.id)
      // An unknown id is refused. Without this check it would fall through to `add` and create a
      // second bug.
      if (body.id && !bug) return refuse(gone)
      if (bug) bugs.change(bug, me, replaced(body, ...bugFields), '编辑', '修改了bug的内容')
      else bugs.add(body, me)
      return ok(null, '保存成功')
    },
    'v1/DemandBug/ChangeBugUser': onBug('指派成功', (bug, { userId, remark }, me) => {
      if (!userId) return '请选择指派人'
      bugs.change(bug, me, { userId }, '指派', `指派给 <b>${store.nameOf(userId)}</b> ${remark}`)
    }),
    'v1/DemandBug/ResolveDemandBug': onBug('解决成功', (bug, body, me) => {
      // Resolving twice would overwrite the first result, so a resolved or closed bug has to be
      // activated again first.
      if (bug.bugStatus !== BugStatus.active) return '只有激活的bug可以解决'
      const { resolveScheme, resolveTime, userId, remark } = body
      // New files are added to those of the report, in a new list. The request has to send a list,
      // even an empty one.
      const fileList = [...bug.fileList, ...body.fileList]
      bugs.resolve(bug, me, { resolveScheme, resolveTime, userId, fileList }, remark)
    }),
    'v1/DemandBug/CloseDemandBug': onBug('关闭成功', (bug, { remark }, me) => {
      if (bug.bugStatus !== BugStatus.resolved) return '只有已解决的bug可以关闭'
      bugs.close(bug, me, remark)
    }),
    'v1/DemandBug/ActiveDemandBug': onBug('激活成功', (bug, { userId, fileList, remark }, me) => {
      if (bug.bugStatus === BugStatus.active) return 'bug已经是激活状态'
      if (!userId) return '请选择指派人'
      // These belong to the previous resolution and closing. If they stayed, an active bug would
      // still show who resolved it and when. The history keeps its entries.
      for (const field of ['resolveUserName', 'resolveTime', 'resolveScheme', 'closeUserName', 'closeTime'] as const)
        bug[field] = undefined
      const fields = { bugStatus: BugStatus.active, userId, fileList: [...bug.fileList, ...fileList] }
      bugs.change(bug, me, fields, '激活', remark || '激活了bug')
    }),
    'v1/DemandBug/ChangeBugRelation': onBug('变更成功', (bug, { demandPlanId, remark }, me) => {
      const task = store.plan(demandPlanId)
      // Just the test plan changes; the main demand and the development plan of the bug stay as
      // they are.
      if (!task) return '请选择测试任务'
      bugs.change(bug, me, { testPlanId: task.id }, '变更来源', `来源变更为“${task.planName}” ${remark}`)
    }),
    'v1/DemandBug/DeleteDemandBug': onBug('删除成功', bug => {
      bugs.all = bugs.all.filter(other => other !== bug)
      return undefined
    }),
  }
  return { paths }
}
