import { type AiTaskMessage, isQuestion, type Shown, shown } from '../core/records'

/**
 * Joins a page of the history to the messages shown, both newest first. Every message sent meanwhile has moved the
 * pages on, so a page can repeat what is shown: a known id takes the place of its message, and a question that was
 * asked on this page, whose id the phone never learns, is known by the reply that follows it.
 */
export function withHistoryPage(messages: Shown<AiTaskMessage>[], page: AiTaskMessage[], replyIds: Set<string>) {
  const known = new Set(messages.map(({ id }) => id))
  const fresh = page.filter(
    (record, i) => !known.has(record.id) && !(isQuestion(record) && replyIds.has(page[i - 1]?.id)),
  )
  const updated = messages.map(message => {
    const record = page.find(({ id }) => id === message.id)
    return record ? { ...message, ...record } : message
  })
  return [...updated, ...fresh.map(shown)]
}

/** A first page that overtook a reply has brought the reply, and the question before it, already. */
export function withoutExchange(messages: Shown<AiTaskMessage>[], replyId: string) {
  const index = messages.findIndex(({ id }) => id === replyId)
  return messages.filter((message, i) => index < 0 || !(i === index || (i === index + 1 && isQuestion(message))))
}
