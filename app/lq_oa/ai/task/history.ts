import { type AiTaskMessage, isQuestion, type Shown, shown } from '../core/records'

/**
 * Adds a page of the history to the messages shown, both newest first. Messages that were sent meanwhile shift the
 * pages, so a page can repeat messages. One with a known id updates its message. A question asked on this phone never
 * gets its id from the service, so it is recognised by the reply that follows it.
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

/** Removes a reply and its question from the list: the first page of the history can arrive before the reply itself. */
export function withoutExchange(messages: Shown<AiTaskMessage>[], replyId: string) {
  const index = messages.findIndex(({ id }) => id === replyId)
  return messages.filter((message, i) => index < 0 || !(i === index || (i === index + 1 && isQuestion(message))))
}
