import dayjs from 'dayjs'
import { applicationsOf } from '../applications.ts'
import type { Company, Person } from '../company.ts'
import { addressOf } from '../files.ts'
import { ok, type Paths, pageOf, refuse } from '../protocol.ts'
import { aiRecordsOf, daysAgo } from './records.ts'

/** A leave as far as the user has described it. */
interface Draft {
  kind?: string
  period?: string
  reason?: string
  files: string[]
}

interface TaskMessage {
  id: string
  role: 'User' | 'Assistant'
  componentType: number
  content: unknown
  isRead: boolean
  createTime: string
  contentEx?: string[]
  componentSubTypeJson?: { name: string }
  componentStatus?: number
  relationType?: number
  relationId?: string
}

const [open, submitted, cancelled] = [1, 2, 3]
const leaveKinds: Record<string, number> = { 病假: 1, 事假: 2, 年假: 3 }
const periods: Record<string, [daysAhead: number, from: string, to: string, minutes: number]> = {
  明天上午: [1, '09:00', '12:00', 180],
  明天下午: [1, '13:30', '18:00', 270],
  明天全天: [1, '09:00', '18:00', 450],
  后天全天: [2, '09:00', '18:00', 450],
}
const prompts = ['我要请假', '帮我请明天上午的病假', '后天全天休年假']

function periodOf({ period = '' }: Draft) {
  const [daysAhead, from, to, times] = periods[period]
  const day = dayjs().add(daysAhead, 'day').format('YYYY-MM-DD')
  return { startDate: `${day} ${from}`, endDate: `${day} ${to}`, times }
}

/** The task assistant. It knows a few words about leave, asks for what is missing, and files a real application. */
export function taskPaths(company: Company): Paths {
  const { newId } = aiRecordsOf(company)
  const applications = applicationsOf(company)
  /** Newest first. */
  const histories = new Map<Person, TaskMessage[]>()
  const drafts = new Map<Person, Draft>()
  /** The draft behind each form, by the id of its message. */
  const forms = new Map<string, Draft>()

  function add(me: Person, fields: Partial<TaskMessage>) {
    const defaults = { role: 'Assistant', componentType: 1, content: '', isRead: true, createTime: daysAgo() } as const
    const message: TaskMessage = { id: newId('t'), ...defaults, ...fields }
    histories.set(me, [message, ...(histories.get(me) ?? [])])
    return message
  }

  function historyOf(me: Person) {
    if (!histories.has(me)) add(me, { content: `${me.realName}，你好！想请假的话，直接告诉我就行。`, isRead: false })
    return histories.get(me) ?? []
  }

  function fileRecord(base = '', id: string) {
    const { name, bytes } = company.files[Number(id) - 1]
    return { id, fileName: name, filePath: addressOf(base, id, name), size: bytes.length / 1024 }
  }

  /** The next question, or the form once nothing is missing. */
  function nextStep(me: Person, draft: Draft, base?: string) {
    drafts.set(me, draft)
    const { kind, period, reason, files } = draft
    if (!kind) return add(me, { content: '好的，请问是哪一种假？', contentEx: Object.keys(leaveKinds) })
    if (!period) return add(me, { content: `${kind}想请在什么时候？`, contentEx: Object.keys(periods) })
    if (!reason) return add(me, { content: '请告诉我请假缘由；如有证明，也可以先上传。', contentEx: ['上传'] })
    const form = add(me, {
      componentType: 30,
      componentStatus: open,
      componentSubTypeJson: { name: kind },
      content: { ...periodOf(draft), reason, attachments: files.map(id => fileRecord(base, id)) },
    })
    forms.set(form.id, draft)
    return form
  }

  function replyTo(me: Person, text: string, base?: string) {
    const draft = drafts.get(me)
    if (draft?.kind && draft.period && !draft.reason) return nextStep(me, { ...draft, reason: text }, base)
    const kind = Object.keys(leaveKinds).find(word => text.includes(word))
    const period = Object.keys(periods).find(word => text.includes(word))
    if (!kind && !period && !text.includes('假'))
      return add(me, { content: '我现在只会帮你**请假**，试着说“我要请假”吧。' })
    const known: Draft = draft && !draft.reason ? draft : { files: [] }
    return nextStep(me, { ...known, kind: kind ?? known.kind, period: period ?? known.period }, base)
  }

  function decide(me: Person, form: TaskMessage, draft: Draft, isSubmitted: boolean) {
    form.componentStatus = isSubmitted ? submitted : cancelled
    drafts.delete(me)
    if (!isSubmitted) return add(me, { content: '好的，这张请假申请单已取消。' })
    const { times, ...period } = periodOf(draft)
    const content = [
      { controlType: 10, sort: 1, title: leaveKinds[draft.kind ?? ''], value: { ...period, hour: times } },
      { controlType: 2, sort: 2, title: '请假事由', value: draft.reason },
    ]
    const { id } = applications.file({ processId: 'leave', me, content, files: draft.files })
    return add(me, { content: '请假申请已提交，正在等待审批。', relationType: 30, relationId: id })
  }

  return {
    'v1/AiAssistantManage/PromptList': () => ok(prompts.map(prompt => ({ prompt }))),
    'v1/AiAssistant/ConversationPage': ({ body }, me) => pageOf(historyOf(me), body),

    'v1/AiAssistant/SetRead'({ body }, me) {
      for (const message of historyOf(me)) message.isRead ||= body.idList.includes(message.id)
      return ok()
    },

    'v1/AiAssistant/Conversation'({ base, body: { componentType, parentId, prompt } }, me) {
      const form = historyOf(me).find(({ id }) => id === parentId)
      if (parentId && form?.componentStatus !== open) return refuse('该任务单已处理，不可编辑')
      if (componentType === 2) {
        const ids: string[] = prompt.split(',').filter(Boolean)
        if (ids.some(id => !company.files[Number(id) - 1])) return refuse('图片不存在')
        add(me, { role: 'User', componentType, content: ids.map(id => fileRecord(base, id)) })
        const draft = drafts.get(me) ?? { files: [] }
        return ok(nextStep(me, { ...draft, files: [...draft.files, ...ids] }, base))
      }
      add(me, { role: 'User', content: prompt })
      const draft = forms.get(parentId)
      return ok(form && draft ? decide(me, form, draft, prompt === '提交') : replyTo(me, prompt, base))
    },
  }
}
