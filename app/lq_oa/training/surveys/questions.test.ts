import { afterEach, expect, test, vi } from 'vitest'
import { isPast } from '../deadline'
import { answered, questionKeys, stillOpen, withDraft } from './drafts'
import {
  type Answer,
  correctAnswerOf,
  indexesIn,
  itemsIn,
  judgeTag,
  openItems,
  optionsOf,
  pagesOf,
  toggled,
} from './questions'

afterEach(() => void vi.useRealTimers())

const choice = (title: string, optionsStr: string, value?: Answer | null) => ({
  controlType: 5,
  controlValue: { title, optionsStr },
  value,
})

test('a deadline has passed from its own second on, and when there is none', () => {
  vi.useFakeTimers({ now: new Date(2025, 2, 5, 9, 30, 0, 400) })
  const deadlines = ['2025-03-05 09:30:01', '2025-03-05 09:30:00', '', null, '不限']
  expect(deadlines.map(isPast)).toEqual([false, true, true, true, true])
})

test('a single item is a list of one, and broken text is told apart from none', () => {
  expect(['{"controlType":2}', '', '[{', '7'].map(itemsIn)).toEqual([[{ controlType: 2 }], [], undefined, undefined])
})

test('option 0 and blanks are answers; items without a question are never open', () => {
  const values = [0, ' ', [0], '', null, undefined, []]
  const items = [{ controlType: -1 }, { controlType: 9 }, ...values.map(value => ({ controlType: 4, value }))]
  expect(openItems(items).map(({ value }) => value)).toEqual(['', null, undefined, []])
  expect(pagesOf(items)[0].sortIndex).toBe(1)
})

test('options skip empty lines, are lettered up to H, and keep the order in which they were chosen', () => {
  expect(optionsOf(choice('', '甲\n\n乙\n'))).toEqual(['甲', '乙'])
  expect([0, 6, 7, 8].map(judgeTag).join('')).toBe('AGHH')
  expect(['', null, 0, '2', [2, 0]].map(indexesIn)).toEqual([[], [], [0], [2], [2, 0]])
  expect(toggled(choice('', '甲\n乙\n丙', [2, 0]), 1)).toEqual([2, 0, 1])
  expect(toggled(choice('', '甲\n乙\n丙', [2, 0, 1]), 2)).toEqual([0, 1])
  expect(toggled(choice('', '甲\n甲', [0]), 1)).toEqual([])
})

test('the correct answer is that of the last item with the same title and options', () => {
  const correct = JSON.stringify([choice('题', '甲', [0]), choice('题', '甲', [1]), choice('题', '乙', [2])])
  expect(correctAnswerOf(choice('题', '甲'), correct)).toEqual([1])
  expect(correctAnswerOf(choice('别的', '甲'), correct)).toBeUndefined()
  expect(correctAnswerOf(choice('题', '甲'), '<html>')).toBeUndefined()
})

test('a draft follows its questions when the questionnaire has changed', () => {
  const before = [choice('一', '甲'), choice('一', '甲'), choice('二', '甲\n乙')]
  const draft = before.reduce((draft, _item, i) => answered(before, draft, i, [i]), {})
  const after = [choice('新', '甲'), choice('二', '乙\n甲'), choice('一', '甲'), choice('一', '甲')]
  expect(withDraft(after, stillOpen(after, draft)).map(({ value }) => value)).toEqual([undefined, undefined, [0], [1]])
})

test.each([
  ['the answer that it had', [0, 2], [0, 2]],
  ['that answer in another order', [2, 0], [0, 2]],
  ['that answer as a text', '1', 1],
  ['no answer', null, [0, 2]],
  ['an empty list', [], ''],
])('an answer counts while the service still has %s', (_name, now, before) => {
  const draft = answered([choice('题', '甲\n乙\n丙', before)], {}, 0, [1])
  expect(Object.values(stillOpen([choice('题', '甲\n乙\n丙', now)], draft)).map(({ value }) => value)).toEqual([[1]])
})

test('a draft of an older version of the app still counts', () => {
  const items = [choice('一', '甲'), choice('二', '甲\n乙', 1), choice('三', '甲')]
  const [one, two] = questionKeys(items)
  const draft = stillOpen(items, { [one]: [0], [two]: 0 })
  expect(withDraft(items, draft).map(({ value }) => value)).toEqual([[0], 0, undefined])
})
