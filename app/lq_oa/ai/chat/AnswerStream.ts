import { type EventStream, openEventStream } from '../../../device/requests/eventStream'
import { urls } from '../../core/api/urls'
import { log } from '../../core/errors/log'
import { GlobalCache } from '../../core/globalCache'
import { os } from '../../core/host/platform'
import { getToken } from '../../core/session/login'
import { asText } from '../../core/text/formats'
import { recordIn } from '../../core/text/json'

export interface AiStreamChunk {
  /** The answer's id; with the role "error", the signal's code. */
  id: string
  role?: string
  content?: string | null
}

export interface Question {
  conversationId: string
  parentMessageId: string
  content: string
}

interface Callbacks {
  /** The first event of the answer has arrived. */
  onOpen(chunk: AiStreamChunk): void
  /** `shownText` has grown by a character. */
  onType(): void
  /** The service sent an error signal, or without one the connection failed. What has arrived is still typed out. */
  onFail(signal?: AiStreamChunk): void
  /** The last callback: the stream has ended, well or not, and all its text is shown. */
  onTyped(text: string, isComplete: boolean): void
}

const typingInterval = 20

/** The answer to one question: received as server-sent events and typed out at an even pace. */
export class AnswerStream {
  private text = ''
  private typedCount = 0
  private isOpen = false
  private ending?: 'complete' | 'failed'
  private connection: EventStream
  private timer = setInterval(() => this.type(), typingInterval)

  constructor(
    question: Question,
    private on: Callbacks,
  ) {
    this.connection = openEventStream({
      url: GlobalCache.baseUrl + urls.Conversation,
      // The service requires exactly these headers, even this content type for a JSON body.
      headers: { os: os(), 'Content-Type': 'text/event-stream', authorization: getToken() },
      body: JSON.stringify({ ...question, isCustomStream: false }),
      idleTimeout: 10_000,
      marker: '[lqoazs]',
      onOpen: () => log('Open SSE connection.'),
      onMessage: data => this.receive(data),
      onError: error => {
        log('Connection error:', error.message)
        this.fail()
      },
      onClose: () => log('Close SSE connection.'),
    })
  }

  get shownText() {
    // The first half of an emoji would show as a broken glyph.
    return this.text.slice(0, this.typedCount).replace(/[\ud800-\udbff]$/, '')
  }

  /** Ends the stream and the typing without any further callback. */
  cancel() {
    clearInterval(this.timer)
    this.connection.close()
  }

  private receive(data: string) {
    if (data === '[DONE]') {
      this.ending = 'complete'
      return this.connection.close()
    }
    const chunk = recordIn<AiStreamChunk>(data)
    if (!chunk) return log('Error:', 'An event of the answer could not be read')
    if (chunk.role === 'error') return this.fail(chunk)
    if (!this.isOpen) this.on.onOpen(chunk)
    this.isOpen = true
    // Answers tend to open with an empty paragraph.
    if (this.text || chunk.content !== '\n\n') this.text += asText(chunk.content)
  }

  private fail(signal?: AiStreamChunk) {
    this.ending = 'failed'
    this.connection.close()
    this.on.onFail(signal)
  }

  private type() {
    if (this.typedCount < this.text.length) {
      this.typedCount += 1
      this.on.onType()
    } else if (this.ending) {
      clearInterval(this.timer)
      this.on.onTyped(this.text, this.ending === 'complete')
    }
  }
}
