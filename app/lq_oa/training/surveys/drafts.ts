import { GlobalCache } from '../../core/globalCache'
import { storage } from '../../core/session/storage'
import { recordIn } from '../../core/text/json'
import type { Answer, QuestionItem } from './questions'

interface DraftedAnswer {
  value: Answer
  /** What the service had for the question, and what this phone has sent since. Any other answer there is a newer one. */
  known: string[]
}

/** The answers given on this phone that the service doesn't have yet, by `questionKeys`. */
export type Draft = Record<string, DraftedAnswer>

/**
 * Questions have no id, and their author can add, drop or reorder them between two openings. An answer therefore belongs
 * to the question's wording and options, never to a position.
 */
export function questionKeys(items: QuestionItem[]): string[] {
  const counts = new Map<string, number>()
  return items.map(({ controlType, controlValue }) => {
    const wording = JSON.stringify([controlType, controlValue?.title, controlValue?.optionsStr])
    counts.set(wording, (counts.get(wording) ?? 0) + 1)
    return `${wording}${counts.get(wording)}`
  })
}

/** Answers as they are compared: numbers and texts are the same, in any order. Empty without an answer. */
const comparable = (value?: Answer | null) => [value ?? ''].flat().sort().join()

const answersIn = (items: QuestionItem[]) =>
  new Map(questionKeys(items).map((key, i) => [key, comparable(items[i].value)]))

/**
 * What still counts of a stored draft: a question that was answered elsewhere since keeps that answer. The draft of a question
 * that is missing stays, because its author can bring it back.
 */
export function stillOpen(items: QuestionItem[], stored: Record<string, DraftedAnswer | Answer>): Draft {
  const answers = answersIn(items)
  const open = Object.entries(stored).flatMap(([key, drafted]) => {
    const answer = answers.get(key) ?? ''
    // Older versions of the app stored the bare answer.
    const isBare = typeof drafted !== 'object' || Array.isArray(drafted)
    const { value, known } = isBare ? { value: drafted, known: [answer] } : drafted
    return !answer || known.includes(answer) ? [[key, { value, known }]] : []
  })
  return Object.fromEntries(open)
}

export function withDraft(items: QuestionItem[], draft: Draft): QuestionItem[] {
  const keys = questionKeys(items)
  return items.map((item, i) => (keys[i] in draft ? { ...item, value: draft[keys[i]].value } : item))
}

/**
 * Brings an open questionnaire up to date with what the service has `stored`, as its user may have gone on with it on another
 * device. `before` is the draft with which they came back: what they have answered since is newer than any answer there.
 */
export function caughtUp(items: QuestionItem[], stored: QuestionItem[], draft: Draft, before = draft) {
  const answers = new Map(questionKeys(stored).map((key, i) => [key, stored[i].value]))
  const since = Object.entries(draft)
    .filter(([key, { value }]) => comparable(value) !== comparable(before[key]?.value))
    .map(([key, { value, known }]) => [key, { value, known: [...known, comparable(answers.get(key))] }])
  const current: Draft = { ...stillOpen(stored, draft), ...Object.fromEntries(since) }
  const withStored = questionKeys(items).map((key, i) =>
    answers.has(key) ? { ...items[i], value: answers.get(key) } : items[i],
  )
  return { draft: current, items: withDraft(withStored, current) }
}

/** The draft with one more answer. `items` hold the answers as they were before it. */
export function answered(items: QuestionItem[], draft: Draft, i: number, value: Answer): Draft {
  const key = questionKeys(items)[i]
  return { ...draft, [key]: { value, known: draft[key]?.known ?? [comparable(items[i].value)] } }
}

/** The draft when its answers go out: the service can store them although its response gets lost. */
export const sent = (draft: Draft): Draft =>
  Object.fromEntries(
    Object.entries(draft).map(([key, { value, known }]) => [key, { value, known: [...known, comparable(value)] }]),
  )

/** What a save of these items leaves on the phone: answers to questions that were missing, and those given while it was under way. */
export function unsent(items: QuestionItem[], draft: Draft): Draft {
  const answers = answersIn(items)
  return Object.fromEntries(Object.entries(draft).filter(([key, { value }]) => answers.get(key) !== comparable(value)))
}

/** Where the signed-in user's draft of a questionnaire is kept. While the user is unknown, nothing is. */
export function draftStore(questionnaireId: unknown) {
  const userId = GlobalCache.userInfo?.userId
  const key = userId && `${userId}questionnaireDraft${questionnaireId}`
  return {
    load: (done: (draft: Draft) => void) =>
      key ? storage.load(key, draft => done(recordIn<Draft>(draft) ?? {})) : done({}),
    save: (draft: Draft) => key && (Object.keys(draft).length ? storage.save(key, draft) : storage.remove(key)),
  }
}
