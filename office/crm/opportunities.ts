/*
 * Answers the requests about clues and projects, which are one kind of record told apart by
 * status: below 3 a clue, from 3 on a project. The lists select with a predicate in page and, like
 * the single lookup, send records through shown, which adds buttons, files, summaries and
 * teamworks. The writing paths check the record and change it in place in the store that the
 * handlers share. Applications start in apply, which leaves the new status to store.follow, while
 * ProjectStatus sets it directly once a signing is agreed. AddApprovalSet changes the bindings
 * that the next apply reads.
 */
import { type ProcessId, processes } from '../approvalForms.ts'
import type { Person } from '../company.ts'
import { type Call, ok, pageOf, refuse, replaced } from '../protocol.ts'
import {
  type ApprovalType,
  approvals,
  type CrmPaths,
  type CrmStore,
  canApply,
  companyFields,
  initiated,
  isAnyBlank,
  type Project,
  signed,
  statusNames,
} from './store.ts'

/**
 * Built once at load time and returned by several paths, so a handler must not alter it for its
 * own reply.
 */
const missing = refuse('线索或项目不存在')

/** The statuses of the projects in the stages 1 to 4. */
const stages = [[], [3, 4, 5], [6], [7], [8, 9]]

/**
 * Offers are judged by truthiness, since the last entry yields an application's id or an empty
 * string, not a boolean. At status 0 a clue without an owner offers just 304; owned by me it
 * offers 304, 308, 303 and 300. At status 6 my project offers 306, 307 and 300, and 53 if it has
 * an application.
 */
function buttonsOf(project: Project, me: Person) {
  const { owner, status, applyId, signApplyId } = project
  const isMine = owner === me
  const isOpenClue = canApply(project, 70)
  const buttons: [value: number, name: string, isOffered: unknown][] = [
    [304, '分配', isOpenClue && (isMine || !owner)],
    [308, '退回', isOpenClue && isMine],
    [303, '立项', isOpenClue && isMine],
    [306, '协同', isMine && status >= initiated && status < 8],
    [305, '签约', isMine && canApply(project, 71)],
    [307, '变更状态', isMine && status >= signed && status < 8],
    [300, '写纪要', isMine],
    [53, '查看审批', isMine && (applyId || signApplyId)],
  ]
  return buttons.filter(([, , isOffered]) => isOffered).map(([value, name]) => ({ value, name }))
}

/** Rows carry the whole record too, since forms are filled from them. */
function shown(store: CrmStore, project: Project, call: Call, me: Person) {
  // The owner is taken out so that the whole Person is not sent with the row. Status and fileList
  // leave the spread too, because they go back in other shapes below.
  const { owner: _owner, status, fileList, ...fields } = project
  const own = ({ projectId }: { projectId: string }) => projectId === project.projectId
  const statusJson = { value: status, name: statusNames[status] }
  return {
    ...fields,
    projectApprovalStatus: status,
    projectApprovalStatusJson: statusJson,
    projectStatusJson: statusJson,
    buttonList: buttonsOf(project, me),
    attachFiles: fileList.map(id => store.fileRecord(id, call)),
    summarys: store.summaries
      .filter(own)
      .map(({ summaryId, content, followTime }) => ({ summaryId, content, followTime })),
    teamworks: store.teamworks
      .filter(own)
      .map(({ teamworkId, person, createTime }) => ({ teamworkId, realName: person.realName, createTime })),
  }
}

function page(store: CrmStore, call: Call, me: Person, isListed: (project: Project) => boolean) {
  // A missing title becomes an empty keyword, which includes() finds in every text, so the list
  // stays unfiltered.
  const keyword = (call.body.title ?? '').trim()
  const found = store.projects.filter(
    one => isListed(one) && [one.customName, one.title, one.content].some(text => text.includes(keyword)),
  )
  // Rows are built for all matches before pageOf receives them, so the work grows with the matches
  // and not with the page size.
  return pageOf(
    found.map(project => shown(store, project, call, me)),
    call.body,
  )
}

/** Files the application for an initiation or a signing, on the process that is bound to it. */
const apply =
  (type: ApprovalType): CrmPaths[string] =>
  (store, call, me) => {
    const { projectId, title, content, customName, fileList } = call.body
    const { key, name } = approvals[type]
    const project = store.project(projectId)
    if (!project) return missing
    // An application under way has status 1 or 4, which canApply rejects, so a second one cannot
    // be filed beside it. After a refusal, at 2 or 5, filing is open again.
    if (project.owner !== me || !canApply(project, type)) return refuse(`当前状态不能申请${name}`)
    if (isAnyBlank(title, content, customName) || !store.hasFiles(fileList)) return refuse('申请内容不完整')
    // The form's own file shape differs from fileRecord's: 2500 bytes become a size of 2.5 here.
    // hasFiles has to pass first, because fileRecord cannot read an id without a file.
    const files = (fileList as string[])
      .map(id => store.fileRecord(id, call))
      .map(({ fileId, fileName, filePath, size }) => ({
        id: fileId,
        name: fileName,
        path: filePath,
        size: size / 1000,
      }))
    const entry = { controlType: type, sort: 1, title: name, value: { title, content, customName, fileList: files } }
    // The binding is read at the moment of filing, so a change through AddApprovalSet counts from
    // the next application on.
    const application = store.applications.file({ processId: store.bindings[type], me, content: [entry] })
    // The id has to be on the project before follow runs, since follow finds the project by it. A
    // new application after a refusal replaces the former id.
    Object.assign(project, { title, content, customName, fileList, [key]: application.id })
    store.follow(application)
    return ok(null, '提交成功')
  }

/** Clues and projects, and the processes of their approvals. */
export const opportunityPaths: CrmPaths = {
  'v1/Crm/CluePage': (store, call, me) =>
    page(
      store,
      call,
      me,
      ({ status, owner }) => status < initiated && owner === (call.body.clueType === 2 ? me : undefined),
    ),
  'v1/Crm/ProjectPage': (store, call, me) =>
    page(store, call, me, ({ status }) => stages[call.body.projectStage]?.includes(status)),
  'v1/Crm/ProjectInfo'(store, call, me) {
    const project = store.project(call.body.id)
    return project ? ok(shown(store, project, call, me)) : missing
  },

  'v1/Crm/ClueSave'(store, { body: { projectId, ...fields } }) {
    // An empty projectId means a new clue, but one that matches nothing is refused and creates no
    // record. It is kept out of fields, so an empty string from the form cannot displace the id
    // that addProject generates.
    const project = store.project(projectId)
    if (projectId && !project) return missing
    if (isAnyBlank(fields.customName, fields.content) || !store.hasFiles(fields.fileList))
      return refuse('线索内容不完整')
    if (project) Object.assign(project, replaced(fields, ...companyFields, 'content', 'fileList'))
    else store.addProject(fields)
    return ok(null, '保存成功')
  },
  'v1/Crm/ProjectAssign'(store, { body }) {
    const project = store.project(body.projectId)
    // Without a userId no person is found, and that undefined owner is what puts the clue back in
    // the pool. A userId that matches nobody is refused below, so a wrong id does not empty the
    // owner.
    const person = store.company.people.find(({ userId }) => userId === body.userId)
    if (!project) return missing
    if (!canApply(project, 70)) return refuse('当前状态不能分配')
    if (body.userId && !person) return refuse('人员不存在')
    project.owner = person
    return ok(null, person ? '分配成功' : '已退回线索池')
  },

  'v1/Crm/ProjectInitiation': apply(70),
  'v1/Crm/ProjectSign': apply(71),
  'v1/Crm/ProjectStatus'(store, { body }) {
    const project = store.project(body.projectId)
    if (!project) return missing
    // From status 6 on the target may be 7, 8 or 9. The lower statuses belong to the approvals and
    // cannot be set here.
    if (project.status < signed || ![7, 8, 9].includes(body.projectStatus)) return refuse('项目签约后才能变更状态')
    project.status = body.projectStatus
    return ok(null, '变更成功')
  },

  'v1/Approval/ProcessListByModuleType'({ bindings }, { body }) {
    // Object keys come out as strings, so the type is turned back into a number: '70' becomes 70.
    const all = Object.entries(bindings).map(([type, id]) => ({
      approvalType: Number(type),
      id,
      processName: processes[id].name,
    }))
    return ok(body.moduleType === 2 ? all : [])
  },
  'v1/Approval/AddApprovalSet'({ bindings }, { body }) {
    if (body.ModuleType !== 2 || !(body.approvalType in approvals) || !processes[body.processId as ProcessId])
      return refuse('流程不存在或已停用')
    // Writes into the store's own bindings object, the one that apply reads.
    bindings[body.approvalType as ApprovalType] = body.processId
    return ok(null, '设置成功')
  },
}
