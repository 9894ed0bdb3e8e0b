import type { Company, Person } from './company.ts'
import { ok, pageOf, type Paths, refuse } from './office.ts'

interface Message {
  messageId: string
  isRead: boolean
  messageTypeName: string
  messageTitle: string
  messageContent: string
  createTime: string
  creatorName: string
  extras: { type: number; funcNO?: string; pageName?: string; param?: object }
}

const kinds: Pick<Message, 'messageTypeName' | 'messageTitle' | 'messageContent' | 'extras'>[] = [
  {
    messageTypeName: '工作审批',
    messageTitle: '您有一条待审批的申请',
    messageContent: '陈思远提交了请假申请，请及时处理。',
    extras: { type: 1, pageName: 'WaitingMeApprovalPage', param: {} },
  },
  {
    messageTypeName: '异常考勤',
    messageTitle: '昨日考勤异常提醒',
    messageContent: '您昨日下班未打卡，请及时补卡。',
    extras: { type: 1, pageName: 'PunchAttendancePage', param: {} },
  },
  {
    messageTypeName: '日报提醒',
    messageTitle: '今天的日报还没有填写',
    messageContent: '请在今日 20:00 前填写日报。',
    extras: { type: 0, funcNO: 'WR-Day' },
  },
  {
    messageTypeName: '产品需求',
    messageTitle: '需求进度有更新',
    messageContent: '“移动端审批改版”已进入开发阶段。',
    extras: { type: 1, pageName: 'MyDemandListPage', param: {} },
  },
  {
    messageTypeName: '新任务',
    messageTitle: '您被指派了一项任务',
    messageContent: '王雨桐将“登录页验收”指派给您。',
    extras: { type: 1, pageName: 'ProjectManagementMainListPage', param: {} },
  },
]

const two = (n: number) => String(n).padStart(2, '0')

/** Everybody has their own messages: a thousand, so that long lists can be felt; the newest few are unread. */
const newMessages = (): Message[] =>
  Array.from({ length: 1005 }, (_, i) => {
    const at = new Date(Date.now() - i * 5 * 3600_000)
    return {
      ...kinds[i % kinds.length],
      messageId: `m${i + 1}`,
      isRead: i >= 12,
      creatorName: '系统通知',
      createTime: `${at.getFullYear()}-${two(at.getMonth() + 1)}-${two(at.getDate())} ${two(at.getHours())}:${two(at.getMinutes())}:00`,
    }
  })

export function messagePaths(_company: Company): { paths: Paths } {
  const kept = new Map<string, Message[]>()
  const of = ({ userId }: Person) => {
    const messages = kept.get(userId) ?? newMessages()
    kept.set(userId, messages)
    return messages
  }
  return {
    paths: {
      'v1/Message/GetMessageList': ({ body }, me) => {
        const { keyWord = '', isRead, startTime, endTime } = body
        const rows = of(me).filter(
          message =>
            (message.messageTitle + message.messageContent).includes(keyWord) &&
            (isRead === undefined || message.isRead === isRead) &&
            (!startTime || (message.createTime >= startTime && message.createTime <= endTime)),
        )
        return pageOf(rows, body)
      },
      'v1/Message/Message': ({ query }, me) => {
        const message = of(me).find(({ messageId }) => messageId === query.MessageId)
        return message ? ok(message) : refuse('消息不存在')
      },
      'v1/Message/SetReadMessage': ({ body }, me) => {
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
