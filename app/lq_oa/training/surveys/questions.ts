import { listIn, parseJson } from '../../core/text/json'

export const QuestionType = { none: -1, text: 2, single: 4, multiple: 5 } as const

/** The `status` param of the detail page. The lists request unfinished questionnaires with 2 instead. */
export const SurveyStatus = { unfinished: 0, finished: 1, temporary: 3 } as const

/** A text, an option's index, or the indexes of several in the order in which they were chosen. */
export type Answer = string | number | number[]

/** Its other fields go back to the service as they came. */
export interface QuestionItem {
  controlType?: number
  sort?: number
  controlValue?: { title?: string; optionsStr?: string; hintText?: string; isMust?: number } | null
  value?: Answer | null
}

export interface Questionnaire {
  title?: string
  desc?: string
  endTime?: string
  reviseTime?: string
  /** JSON text of the questions with the user's answers. */
  controlValue?: string
  /** JSON text of the questions with the correct answers. */
  answerValue?: string
}

/** `sortIndex` is the item's position among all items, which also counts those without a page. */
export interface QuestionPage {
  item: QuestionItem
  sortIndex: number
}

/** A single item can come without a list around it. Undefined when the text can't be read. */
export function itemsIn(text?: string | null): QuestionItem[] | undefined {
  if (!text) return []
  const parsed = parseJson(text)
  return typeof parsed === 'object' ? listIn([parsed].flat()) : undefined
}

export const pagesOf = (items: QuestionItem[]): QuestionPage[] =>
  items.map((item, sortIndex) => ({ item, sortIndex })).filter(({ item }) => item.controlType !== QuestionType.none)

export const isAnswered = ({ value }: QuestionItem) => (Array.isArray(value) ? value.length > 0 : (value ?? '') !== '')

const answerable: unknown[] = [QuestionType.text, QuestionType.single, QuestionType.multiple]

/** An item of an unknown type can't be answered, so it never stands in the way of a hand-in. */
export const openItems = (items: QuestionItem[]) =>
  items.filter(item => answerable.includes(item.controlType) && !isAnswered(item))

export const optionsOf = ({ controlValue }: QuestionItem) =>
  String(controlValue?.optionsStr ?? '')
    .split('\n')
    .filter(Boolean)

export const indexesIn = (value?: Answer | null) =>
  [value ?? '']
    .flat()
    .filter(index => /^\d+$/.test(String(index)))
    .map(Number)

export const judgeTag = (index: number) => 'ABCDEFG'[index] ?? 'H'

export const transNumber = (number: number) => String(number).padStart(2, '0')

/** Options with the same text count as one. */
export function toggled(item: QuestionItem, index: number): number[] {
  const options = optionsOf(item)
  const chosen = indexesIn(item.value)
  const others = chosen.filter(other => options[other] !== options[index])
  return others.length < chosen.length ? others : [...chosen, index]
}

/** Questions have no id: the last item with the same title, and for a choice the same options, holds the answer. */
export function correctAnswerOf({ controlType, controlValue: asked }: QuestionItem, answerValue?: string) {
  const isSame = ({ controlValue }: QuestionItem) =>
    controlValue?.title === asked?.title &&
    (controlType === QuestionType.text || controlValue?.optionsStr === asked?.optionsStr)
  return itemsIn(answerValue)?.filter(isSame).pop()?.value
}

/** The order in which options were chosen doesn't matter. */
export const isSameChoice = (a: number[], b: number[]) =>
  a.every(index => b.includes(index)) && b.every(index => a.includes(index))
