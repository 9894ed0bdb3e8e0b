import dayjs from 'dayjs'
import {
  type Application,
  agreed,
  applicationsOf,
  attachments,
  type Entry,
  entriesOf,
  refused,
  valueIn,
  withdrawn,
} from './applications.ts'
import { correctionsPerMonth, dueDays, forms } from './approvalApply/forms.ts'
import { type ProcessId, processes } from './approvalForms.ts'
import type { Company, Person } from './company.ts'
import { type Call, ok, type Paths, refuse } from './protocol.ts'

const statusNames = ['审批中', '已同意', '不同意', '已撤回']
/** The controls that take up a period. */
const periodNames: Record<number, string> = { 10: '请假', 11: '外出', 12: '加班', 13: '调休', 14: '补卡' }
const punchCorrection = 14

const ids = Object.keys(forms) as ProcessId[]
const listed = (id: ProcessId) => ({ id, processName: processes[id].name, logo: '' })

interface Period {
  startDate?: string
  endDate?: string
  timeList?: string[]
}

/**
 * The files that come with an entry as whole records have their size in thousands of bytes, like all in approvals. Those of a
 * sample application were never uploaded.
 */
function withFileSizes({ files }: Company, entry: Entry): Entry {
  const { fileList } = (entry.value ?? {}) as { fileList?: { id: string; name: string }[] }
  if (!fileList) return entry
  const sized = fileList.map(file => {
    const upload = files[Number(file.id) - 1]
    return upload?.name === file.name ? { ...file, size: upload.bytes.length / 1000 } : file
  })
  return { ...entry, value: { ...(entry.value as object), fileList: sized } }
}

/** Choosing a process, its form, the checks before filing, and filing. */
export function approvalApplyPaths(company: Company): { paths: Paths } {
  const { all, file, usualApprovers } = applicationsOf(company)
  const common = new Map<Person, ProcessId[]>()

  const overlapping = (me: Person, startTime: string, endTime: string) =>
    all
      .filter(a => a.me === me && a.status <= withdrawn)
      .flatMap(a => entriesOf(a).map(({ controlType, value }) => ({ a, controlType, ...(value as Period) })))
      .filter(
        ({ controlType, startDate = '', endDate = '' }) =>
          periodNames[controlType] && startDate < endTime && endDate > startTime,
      )

  const correctionsIn = (me: Person, month: string) =>
    all
      .filter(a => a.me === me && a.status <= agreed)
      .flatMap(a => valueIn<Period>(a, punchCorrection)?.timeList ?? [])
      .filter(time => time.startsWith(month)).length

  /** Why the service would not take these entries. */
  function objection(entries: Entry[], me: Person) {
    for (const { controlType, value } of entries) {
      if (!periodNames[controlType]) continue
      const { startDate = '', endDate = '', timeList } = value as Period
      if (timeList) {
        if (correctionsIn(me, startDate.slice(0, 7)) + timeList.length > correctionsPerMonth)
          return '本月补卡次数已用完'
      } else if (endDate <= startDate) return '结束时间必须晚于开始时间'
      else if (
        overlapping(me, startDate, endDate).some(
          other => other.a.status <= agreed && [10, 13].includes(other.controlType),
        )
      )
        return '该时段已有请假或调休申请'
    }
  }

  function submit({ body }: Call, me: Person, earlier?: Application) {
    const processId = ids.find(id => id === body.processId)
    if (!processId) return refuse('流程不存在或已停用')
    const picked = company.people.filter(({ userId }) =>
      body.nowApprovalUser.some((user: Person) => user.userId === userId),
    )
    if (!picked.length) return refuse('请选择审批人')
    const entries: Entry[] = body.formsContent
    const why = objection(entries, me)
    if (why) return refuse(why)
    const fileIds = entries.flatMap(({ controlType, value }) =>
      controlType === attachments ? String(value).split(',') : [],
    )
    file({
      id: earlier?.id,
      processId,
      me,
      content: entries.map(entry => withFileSizes(company, entry)),
      approvers: processes[processId].isFixed ? undefined : [picked],
      files: [...new Set(fileIds)].filter(id => company.files[Number(id) - 1]),
      remindWay: body.remindWay,
    })
    return ok(null, '提交成功')
  }

  return {
    paths: {
      'v1/ApprovalApply/GetApprovalProcessList'({ body }) {
        const found = ids.filter(id => processes[id].name.includes(body.keyWord ?? ''))
        const types = [...new Set(found.map(id => processes[id].type))]
        return ok(
          types.map(typeName => ({ typeName, list: found.filter(id => processes[id].type === typeName).map(listed) })),
        )
      },
      'v1/ApprovalApply/GetApprovalProcessOftenList': (_call, me) =>
        ok({ typeName: '常用流程', list: (common.get(me) ?? ['leave', 'punch', 'expense']).map(listed) }),
      'v1/ApprovalApply/EditApprovalProcessOften'({ body }, me) {
        if (!body.idList.every((id: ProcessId) => forms[id])) return refuse('流程不存在或已停用')
        common.set(me, body.idList)
        return ok(null, '保存成功')
      },
      'v1/approval/getprocessinfoadd'({ query }, me) {
        const id = query.id as ProcessId
        const form = forms[id]
        if (!form) return refuse('流程不存在或已停用')
        const [processExplain, ...controls] = form
        const steps = processes[id].isFixed ? usualApprovers(id, me) : []
        return ok({
          approvalProcess: { ...listed(id), processExplain },
          formsSet: controls.map(([controlType, title, settings], i) => ({
            controlType,
            sort: i + 1,
            controlValue: { title, ...settings },
          })),
          approvalStepBranch: steps.map(people => ({
            stepType: 2,
            approvalUserList: people.map(({ userId, realName }) => ({ id: userId, name: realName, type: 2 })),
          })),
        })
      },
      // A week holds the five working days.
      'v1/ApprovalApply/ApprovalExpires': ({ body }) =>
        ok(!dayjs(body.startTime).isBefore(dayjs().subtract(dueDays + 2, 'day'), 'day')),
      'v1/ApprovalApply/ApprovalPeriodTime': ({ body }, me) =>
        ok(
          overlapping(me, body.startTime, body.endTime).map(({ a, controlType, startDate, endDate }) => ({
            id: a.id,
            approvalStatus: { value: a.status, name: statusNames[a.status] },
            controlType: { value: controlType, name: periodNames[controlType] },
            startDate,
            endDate,
            createTime: a.createTime,
          })),
        ),
      'v1/Attendance/GetFillRecord': ({ body }, me) => ok({ quantity: correctionsIn(me, body.time.slice(0, 7)) }),
      'v1/approvalapply/add': (call, me) => submit(call, me),
      'v1/ApprovalApply/Update'(call, me) {
        const earlier = all.find(a => a.id === call.body.applyId && a.me === me)
        if (!earlier) return refuse('申请不存在')
        return [refused, withdrawn].includes(earlier.status)
          ? submit(call, me, earlier)
          : refuse('只能修改被拒绝或已撤回的申请')
      },
    },
  }
}
