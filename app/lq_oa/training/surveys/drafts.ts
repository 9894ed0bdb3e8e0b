import { GlobalCache } from '../../core/globalCache'
import { storage } from '../../core/session/storage'
import { recordIn } from '../../core/text/json'
import type { Answer, QuestionItem } from './questions'

/** The answers given on this phone that the service doesn't have yet, by `questionKeys`. */
export type Draft = Record<string, Answer>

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

export function withDraft(items: QuestionItem[], draft: Draft): QuestionItem[] {
  const keys = questionKeys(items)
  return items.map((item, i) => (keys[i] in draft ? { ...item, value: draft[keys[i]] } : item))
}

/** Where the signed-in user's draft of a questionnaire is kept. While the user is unknown, nothing is. */
export function draftStore(questionnaireId: unknown) {
  const userId = GlobalCache.userInfo?.userId
  const key = userId && `${userId}questionnaireDraft${questionnaireId}`
  return {
    load: (done: (draft: Draft) => void) =>
      key ? storage.load(key, draft => done(recordIn<Draft>(draft) ?? {})) : done({}),
    save: (draft: Draft) => key && storage.save(key, draft),
    remove: () => key && storage.remove(key),
  }
}
