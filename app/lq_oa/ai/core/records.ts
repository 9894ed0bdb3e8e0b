import { ask } from '../../core/api/ask'
import type { ResponseEnvelope } from '../../core/api/post'
import type { FileRecord } from '../../core/host/files'
import dayjs from '../../core/text/dayjs'
import type { Coded } from '../../core/types'

export type AiType = 'aiChat' | 'aiDraw' | 'aiTask'

export interface AiConversation {
  id: string
  title?: string
  /** 1 is "智能机器人", the only platform that the app offers. */
  chatAiPlatform?: number
  /** 1 writing, 2 drawing. */
  contentType?: number
  imageCount?: number
  createTime?: string
}

/** The images that one request gave. Its `id` is that of the answer in the conversation. */
export interface AiImageRecord {
  id: string
  conversationId: string
  /** The description that they were drawn from. */
  content?: string
  imageList?: string[]
  createTime?: string
}

/** What a history list hands back; `id` names the drawing to scroll to. */
export interface ConversationChoice {
  conversationId: string
  chatAiPlatform: number
  id?: string
}

export interface HistoryParams {
  chatAiPlatform?: number
  callback?(choice: ConversationChoice): void
}

export interface Message {
  id: string
  /** "User" asks; every other role, and none, answers. */
  role?: string
  content?: unknown
  createTime?: string
}

export interface AiMessage extends Message {
  /** In a drawing answer, the JSON text of a list of image addresses. */
  content?: string
  /** On the phone only, while the answer is typed out. */
  typing?: { readonly shownText: string }
}

/** The leave application that the task assistant has filled in. */
export interface AiTaskForm {
  startDate?: string
  endDate?: string
  /** Minutes. */
  times?: number
  reason?: string
  attachments?: FileRecord[]
}

export interface AiTaskMessage extends Message {
  /** 1 text, 2 images, 30 and 50 a form. */
  componentType?: number
  componentSubTypeJson?: Coded
  /** A form is submitted (2), cancelled (3) or else open. */
  componentStatus?: number
  content?: string | FileRecord[] | AiTaskForm
  /** Options to answer with. */
  contentEx?: string[]
  /** 30: `relationId` is an application for approval. */
  relationType?: number
  relationId?: string
  isRead?: boolean
  /** On the phone only: the form that this message submits or cancels, kept for a resend. */
  formAction?: { parentId: string; status: number }
}

export interface AiTaskPrompt {
  prompt?: string
}

export interface AiCommonTopic {
  chatAiCommontopicsType?: number
  /** `WelcomeView` leaves out those without one. */
  promptName: string
  content?: string
  iconUrl?: string
}

/** The request state of a question that was asked on this phone. */
export const ReqStatus = { done: 0, waiting: 1, failed: 2 } as const

/** A message as a page holds it. Its `key` is unique, even where the service repeats or omits ids. */
export type Shown<M> = M & { key: string; reqStatus?: number }

let keyCount = 0

export const shown = <M>(message: M): Shown<M> => ({ ...message, key: `message-${++keyCount}` })

/** A message that is created on the phone. If the service gave it no id, its key serves as id. */
export function shownNow<M extends Message>(fields: Partial<M>, reqStatus?: number): Shown<M> {
  const message = shown(fields as M)
  return { ...message, id: fields.id ?? message.key, createTime: dayjs().format('YYYY-MM-DD HH:mm:ss'), reqStatus }
}

export const isQuestion = (message?: Message) => message?.role === 'User'

/** A message's text; empty if its content is an object. */
export const textOf = ({ content }: Message) => (typeof content === 'object' ? '' : String(content ?? ''))

/** When the package is used up, the service still replies with the status of a success, but adds a `code`. */
export const isOverQuota = ({ code }: ResponseEnvelope & { code?: unknown }) => code === 1 || code === 2

/** Tells the service that a message was copied. The copy is done by then, so the response doesn't matter. */
export const MessageCopySave = (conversationId: string | 0, messageAskContent: string) =>
  ask(null, { url: 'MessageCopySave', body: { conversationId, messageAskContent }, quiet: true })
