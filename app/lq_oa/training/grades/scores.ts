import { listIn } from '../../core/text/json'

/** `score` is the maximum in the task's list, and the score given in a person's. Items are matched by position. */
export interface ScoreItem {
  name?: string
  score?: number
}

/** Its other fields go back to the service as they came. */
export interface ScoredPerson {
  userName?: string | null
  /** JSON text of the person's items. */
  mutualContentJson?: string | null
  totalScore?: number
}

export interface MutualScoreDetail {
  mutualName?: string
  /** JSON text of the task's items. */
  mutualContentJson?: string
  userList?: ScoredPerson[]
}

/** One person's scores by the position of the item. */
export type Scores = Record<number, number | undefined>

/** Rounded, because stored scores can have decimals whose binary sum is a hair off. */
export const totalOf = (scores: Scores = {}) =>
  Number(
    Object.values(scores)
      .reduce((sum: number, score) => sum + (score ?? 0), 0)
      .toFixed(6),
  )

export const storedScores = ({ mutualContentJson }: ScoredPerson) =>
  listIn<ScoreItem>(mutualContentJson).map(({ score }) => Number(score) || 0)

/** The person as sent. An item that wasn't entered counts 0, as on the card. */
export const withScores = (person: ScoredPerson, items: ScoreItem[], scores: Scores = {}): ScoredPerson => ({
  ...person,
  mutualContentJson: JSON.stringify(items.map((item, i) => ({ ...item, score: scores[i] ?? 0 }))),
  totalScore: totalOf(scores),
})
