import dayjs from 'dayjs'
import type { Company, Person } from '../company.ts'

export const writing = 1
export const drawing = 2

export interface Message {
  id: string
  role: 'User' | 'Assistant'
  content: string
  createTime: string
  /** A drawing answer: its images, relative to `call.base`, and what they were drawn from. */
  urls?: string[]
  prompt?: string
}

export interface Conversation {
  id: string
  me: Person
  title: string
  chatAiPlatform: number
  contentType: number
  createTime: string
  /** Oldest first. */
  messages: Message[]
}

export const daysAgo = (days = 0) => dayjs().subtract(days, 'day').format('YYYY-MM-DD HH:mm:ss')

function newRecords() {
  /** Newest first. */
  let conversations: Conversation[] = []
  const configs = new Map<Person, { imagesTranslationEnabled: boolean; imagesNumber: number }>()
  let count = 0
  const newId = (prefix: string) => `${prefix}${++count}`

  return {
    newId,
    conversationsOf: (me: Person) => conversations.filter(conversation => conversation.me === me),

    create(me: Person, title: string, contentType: number, createTime = daysAgo(), id = newId('c')) {
      const conversation: Conversation = { id, me, title, chatAiPlatform: 1, contentType, createTime, messages: [] }
      conversations = [conversation, ...conversations].sort((a, b) => b.createTime.localeCompare(a.createTime))
      return conversation
    },

    remove(conversation: Conversation) {
      conversations = conversations.filter(other => other !== conversation)
    },

    /** Stores a question with its answer, and returns the answer. */
    addExchange({ messages }: Conversation, question: string, fields: Partial<Message>, createTime = daysAgo()) {
      const asked: Message = { id: newId('m'), role: 'User', content: question, createTime }
      const answer: Message = { id: newId('m'), role: 'Assistant', content: '', createTime, ...fields }
      messages.push(asked, answer)
      return answer
    },

    /** The drawing settings, to be changed in place. */
    configOf(me: Person) {
      const config = configs.get(me) ?? { imagesTranslationEnabled: false, imagesNumber: 2 }
      configs.set(me, config)
      return config
    },
  }
}

const byCompany = new WeakMap<Company, ReturnType<typeof newRecords>>()

/** The AI conversations of a company, one object for all files that need it. */
export function aiRecordsOf(company: Company) {
  const records = byCompany.get(company) ?? newRecords()
  byCompany.set(company, records)
  return records
}
