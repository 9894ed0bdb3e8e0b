/*
 * Gives each person a message box and answers requests to list, open, count and mark its messages.
 * A box is made on first use, from the applications and tasks that exist at that moment, and is
 * then kept in memory. The handlers reach it through the same lookup and change its messages in
 * place, so a message marked as read stays so in the list and in the count.
 */
import dayjs, { type Dayjs } from 'dayjs'
import { applicationsOf, turnOf } from './applications.ts'
import { sampleDays, workdayAgo } from './attendance/book.ts'
import { type Company, isAtLanque, type Person } from './company.ts'
import { demandStore } from './demand/store.ts'
import { Status } from './demand/types.ts'
import { ok, type Paths, pageOf, refuse } from './protocol.ts'

/**
 * A message names its sender by creatorName alone, without an id. Its createTime is text whose
 * order is that of time, which the date filter relies on.
 */
interface Message {
  messageId: string
  isRead: boolean
  messageTypeName: string
  messageTitle: string
  messageContent: string
  createTime: string
  creatorName: string
  /**
   * In the messages made here, type 1 comes with a pageName and param, type 0 with a funcNO.
   */
  extras: { type: number; funcNO?: string; pageName?: string; param?: object }
}

/**
 * What depends on the kind of message; the other three fields are set for each message in
 * newMessages.
 */
type Text = Omit<Message, 'messageId' | 'isRead' | 'createTime'>

/** The newest message of each kind. It is about an existing record. */
const newestTexts = (application = '', archiveId = '', task = ''): Text[] => [
  {
    messageTypeName: '工作审批',
    messageTitle: '您有一条待审批的申请',
    messageContent: `有一份${application}等待您审批，请及时处理。`,
    creatorName: '系统通知',
    extras: { type: 1, pageName: 'ArchiveDetailPage', param: { archiveId, fromType: 2 } },
  },
  {
    messageTypeName: '异常考勤',
    messageTitle: '考勤异常提醒',
    messageContent: `您${dayjs(sampleDays().unsigned).format('M月D日')}下班未打卡，请及时补卡。`,
    creatorName: '系统通知',
    extras: { type: 1, pageName: 'PunchAttendancePage', param: {} },
  },
  {
    messageTypeName: '日报提醒',
    messageTitle: '今天的日报还没有填写',
    messageContent: '请在今日 24:00 前填写日报。',
    creatorName: '系统通知',
    extras: { type: 0, funcNO: 'WR-Day' },
  },
  {
    messageTypeName: '产品需求',
    messageTitle: '需求进度有更新',
    messageContent: '“移动端审批改版”已进入开发阶段。',
    creatorName: '陈思远',
    extras: { type: 1, pageName: 'MyDemandListPage', param: {} },
  },
  {
    messageTypeName: '新任务',
    messageTitle: '您被指派了一项任务',
    messageContent: `王雨桐将“${task}”指派给您。`,
    creatorName: '王雨桐',
    extras: { type: 1, pageName: 'ProjectManagementMainListPage', param: {} },
  },
]

/**
 * The lists differ in length so that the combinations vary: 5 applicants and 7 forms repeat as a
 * pair only after 35 rounds, 9 features and 4 stages after 36.
 */
const applicants = ['陈思远', '孙可欣', '郑文博', '何静怡', '赵一鸣']
const forms = ['加班', '出差', '补卡', '请假', '外出', '用车', '报销']
const features = [
  '考勤统计',
  '消息中心',
  '客户列表',
  '文档搜索',
  '设备地图',
  '工作台',
  '通讯录',
  '问卷导出',
  '日报提醒',
]
const stages = ['设计', '开发', '测试', '上线']
const chores = ['原型评审', '接口联调', '回归测试', '文案校对', '上线验收']

/** The texts of older messages, in the same order of kinds. */
function olderTexts(round: number, time: Dayjs): Partial<Message>[] {
  // Takes the word for the round and starts over at the end of a list. Round 7 gives the third
  // applicant, 郑文博, with the first form, 加班.
  const pick = (words: string[]) => words[round % words.length]
  // The day of the message itself, not the present one, so that its text fits its createTime.
  const today = time.format('YYYY-MM-DD')
  const [day, dayBefore] = [today, workdayAgo(1, today)].map(date => dayjs(date).format('M月D日'))
  // These entries are laid over those of newestTexts by index, so both lists must keep the same
  // order. An entry without extras keeps those of the newest message. The first one replaces them,
  // since the newest points to one particular application.
  return [
    {
      messageTitle: `${pick(applicants)}提交了${pick(forms)}申请`,
      messageContent: `${pick(applicants)}于${day}提交的${pick(forms)}申请需要您审批。`,
      extras: { type: 1, pageName: 'WaitingMeApprovalPage', param: {} },
    },
    {
      messageTitle: `${dayBefore}考勤提醒`,
      messageContent: `请核对${dayBefore}的${pick(['上班', '下班'])}打卡记录，如有遗漏请及时补卡。`,
    },
    { messageTitle: `${day}的日报待填写`, messageContent: `请在${day} 24:00 前填写日报。` },
    {
      messageTitle: `“${pick(features)}优化”有新进展`,
      messageContent: `“${pick(features)}优化”于${day}进入${pick(stages)}阶段。`,
    },
    {
      messageTitle: `新任务：${pick(features)}${pick(chores)}`,
      messageContent: `王雨桐于${day}将“${pick(features)}${pick(chores)}”指派给您。`,
    },
  ]
}

/**
 * Everybody has a thousand messages of their own, enough to try a long list. The newest few are unread. People without an
 * application to approve, or without a task, get no message about one.
 */
function newMessages(company: Company, me: Person): Message[] {
  if (!isAtLanque(me)) return []
  const waiting = applicationsOf(company).all.filter(a => turnOf(a, me))
  // Prefers the application with the id leave, then takes the first one that waits; it is
  // undefined if none does.
  const application = waiting.find(({ id }) => id === 'leave') ?? waiting[0]
  const task = demandStore(company).plans.find(
    plan => plan.planStage === 4 && plan.status === Status.underWay && plan.userId === me.userId,
  )
  // What is missing becomes an empty string in its text, but the next line leaves that kind out.
  const newest = newestTexts(application?.process.name, application?.id, task?.planName)
  // Indexes into both lists of texts. Kinds 1, 2 and 3 remain in any case, so the division by
  // kinds.length below is never by zero.
  const kinds = [...newest.keys()].filter(kind => (kind !== 0 || application) && (kind !== 4 || task))
  return Array.from({ length: 1005 }, (_, i) => {
    // The kinds take turns. With all five, i = 7 is kind 2 in round 1, dated 35 hours back. Round
    // 0 shows the newest texts unchanged.
    const [round, kind] = [Math.floor(i / kinds.length), kinds[i % kinds.length]]
    const time = dayjs().subtract(i * 5, 'hour')
    return {
      ...newest[kind],
      ...(round > 0 && olderTexts(round, time)[kind]),
      messageId: `m${i + 1}`,
      isRead: i >= 12,
      createTime: time.format('YYYY-MM-DD HH:mm:00'),
    }
  })
}

export function messagePaths(company: Company): { paths: Paths } {
  // Holds the read marks as well as the texts, so making a list anew would turn its first twelve
  // messages unread again.
  const kept = new Map<string, Message[]>()
  const of = (me: Person) => {
    // A person has a separate box for each tenant that stands first in tenantIds.
    const key = `${me.userId} ${me.tenantIds[0]}`
    const messages = kept.get(key) ?? newMessages(company, me)
    kept.set(key, messages)
    return messages
  }
  return {
    paths: {
      'v1/Message/GetMessageList': ({ body }, me) => {
        const { keyWord = '', isRead, startTime = '', endTime = '', userId } = body
        // Only the days count, and both ends are included. The range applies when startTime is
        // given; endTime alone has no effect.
        const days = [startTime, endTime].map(time => time.slice(0, 10))
        // The ids, separated by commas, are turned into people because a message knows only its
        // sender's name. An empty userId means no filter, while ids that match nobody give an
        // empty list.
        const senders = userId && company.people.filter(person => userId.split(',').includes(person.userId))
        const rows = of(me).filter(
          message =>
            (message.messageTitle + message.messageContent).includes(keyWord) &&
            (isRead === undefined || message.isRead === isRead) &&
            (!senders || senders.some((sender: Person) => sender.realName === message.creatorName)) &&
            (!startTime || (message.createTime >= days[0] && message.createTime.slice(0, 10) <= days[1])),
        )
        return pageOf(rows, body)
      },
      'v1/Message/Message': ({ query }, me) => {
        // Ids such as m1 occur in every box that isn't empty, so a message must be looked up in
        // the person's own.
        const message = of(me).find(({ messageId }) => messageId === query.MessageId)
        return message ? ok(message) : refuse('消息不存在')
      },
      'v1/Message/SetReadMessage': ({ body }, me) => {
        // The body is the list of ids itself. Ids that are not in the box are passed over.
        for (const message of of(me)) if (body.includes(message.messageId)) message.isRead = true
        return ok()
      },
      'v1/Message/SetReadMessageAll': (_call, me) => {
        for (const message of of(me)) message.isRead = true
        return ok()
      },
      'v1/Message/GetUnReadMessageCount': (_call, me) => ok(of(me).filter(message => !message.isRead).length),
    },
  }
}
