import { expect, test } from 'vitest'
import { Pages, type Paging, RefreshState as S } from './paging'

const rows = (count: number, from = 0) => Array.from({ length: count }, (_, i) => ({ id: from + i }))
type Row = { id: number | null }

/** Loads these pages one after another; 'lost' is a request that fails. */
function play(answers: (Row[] | 'lost')[], paging: Paging<Row> = {}) {
  const pages = new Pages<Row>(paging)
  const asked: number[] = []
  pages.refresh()
  for (const answer of answers) {
    asked.push(pages.due)
    if (answer === 'lost') pages.failed()
    else pages.came(answer)
    if (pages.state === S.Failure) pages.more()
    else pages.scrolled()
  }
  return { shown: pages.rows.length, state: pages.state, asked, canGoOn: pages.reachedEnd() }
}

test.each<[string, (Row[] | 'lost')[], Paging<Row>, object]>([
  ['nothing', [[]], {}, { shown: 0, state: S.Idle, canGoOn: false }],
  ['two rows may go on', [rows(2)], {}, { shown: 2, state: S.Idle, canGoOn: true }],
  ['three rows are all', [rows(3)], {}, { state: S.NoMoreData, canGoOn: false }],
  ['four rows of a list that ends from five', [rows(4)], { endFrom: 5 }, { state: S.Idle }],
  ['a full page goes on', [rows(10)], {}, { state: S.Idle, canGoOn: true }],
  ['an empty page after a full one ends it', [rows(10), []], {}, { shown: 10, state: S.NoMoreData }],
  ['an empty page after two rows does not', [rows(2), []], {}, { shown: 2, state: S.Idle }],
  ['a lost first page', ['lost'], {}, { shown: 0, state: S.EmptyData, canGoOn: false }],
  ['a lost page is asked again', [rows(10), 'lost', rows(10, 10)], {}, { shown: 20, asked: [0, 1, 1], state: S.Idle }],
  ['rows that moved on come once', [rows(10), rows(10, 8)], {}, { shown: 18 }],
  ['rows without an id are all different', Array(2).fill(Array(10).fill({ id: null })), {}, { shown: 20 }],
  ['twenty a page', [rows(19)], { size: 20 }, { state: S.NoMoreData }],
])('%s', (_what, answers, paging, outcome) => {
  expect(play(answers, paging)).toMatchObject(outcome)
})

test('a full page of which nothing is kept asks for the next at once, until nothing new comes', () => {
  const pages = new Pages<Row>({ keep: row => Number(row.id) > 100 })
  pages.refresh()
  expect(pages.came(rows(10))).toBe(true)
  expect(pages.due).toBe(1)
  expect(pages.came(rows(10))).toBe(true)
  expect(pages.came(rows(10))).toBe(false)
})

test.each([10, 14, 30])('a list goes on to its end after %i rows have come on top', added => {
  let stored = rows(50)
  const pages = new Pages<Row>()
  const load = () => {
    if (pages.came(stored.slice(pages.due * 10, pages.due * 10 + 10))) load()
  }
  pages.refresh()
  load()
  while (pages.rows.length < 30 && pages.reachedEnd()) load()
  stored = [...rows(added, 100), ...stored]
  while (pages.reachedEnd()) load()
  expect(pages.rows).toEqual(rows(50))
})

test.each([
  { sent: 'all that was asked for', most: 100, stored: 45, shown: 30, next: 3 },
  { sent: 'fewer rows at once', most: 20, stored: 45, shown: 20, next: 2 },
  { sent: 'half a page as the last', most: 25, stored: 45, shown: 25, next: 2 },
  { sent: 'the few rows that are left', most: 100, stored: 4, shown: 4, next: undefined },
])('a refresh that keeps the place, even a second one at once, gets $sent', ({ most, stored, shown, next }) => {
  const pages = new Pages<Row>()
  pages.refresh()
  for (const page of [0, 1, 2]) pages.came(rows(10, page * 10))
  pages.refresh(true)
  pages.refresh(true)
  expect([pages.due, pages.wanted]).toEqual([0, 30])
  pages.came(rows(Math.min(pages.wanted, most, stored)))
  expect(pages.rows).toEqual(rows(shown))
  expect(pages.reachedEnd() ? [pages.due, pages.wanted] : []).toEqual(next ? [next, 10] : [])
})

test('a list without ids shows each row once, also after a refresh that keeps the place', () => {
  const stored = Array.from({ length: 12 }, (_, i) => ({ userName: `联系人${i + 1}` }))
  const pages = new Pages<(typeof stored)[number]>()
  const load = () => pages.came(stored.slice(pages.due * 10, pages.due * 10 + pages.wanted))
  for (const keepsPlace of [false, true]) {
    pages.refresh(keepsPlace)
    load()
    while (pages.reachedEnd()) load()
    expect(pages.rows).toEqual(stored)
  }
})

test('a service without paging is asked for its long list only once more', () => {
  const pages = new Pages<Row>()
  pages.refresh()
  pages.came(rows(200))
  expect(pages.reachedEnd()).toBe(true)
  expect(pages.came(rows(200))).toBe(false)
})

test('the end of a short list asks once until the user scrolls', () => {
  const pages = new Pages<Row>()
  pages.refresh()
  pages.came(rows(2))
  expect(pages.reachedEnd()).toBe(true)
  pages.came([])
  expect(pages.reachedEnd()).toBe(false)
  pages.scrolled()
  expect(pages.reachedEnd()).toBe(true)
})

test.each([
  { what: 'one row of the first page', total: 25, loaded: 1, gone: 1, isDeleted: true, asked: [0, 1, 2] },
  { what: 'more than a page of rows', total: 45, loaded: 3, gone: 11, isDeleted: true, asked: [1, 2, 3] },
  { what: 'rows that the service keeps', total: 25, loaded: 1, gone: 2, isDeleted: false, asked: [0, 1, 2] },
  { what: 'a row of a complete list', total: 2, loaded: 1, gone: 1, isDeleted: true, asked: [1] },
])('no row is skipped or shown twice after removing $what', ({ total, loaded, gone, isDeleted, asked }) => {
  let stored = rows(total)
  const pages = new Pages<Row>()
  const requested: number[] = []
  const load = () => {
    requested.push(pages.due)
    if (pages.came(stored.slice(pages.due * 10, pages.due * 10 + 10))) load()
  }
  pages.refresh()
  for (let i = 0; i < loaded; i++) load()
  for (const { id } of rows(gone)) pages.remove(id)
  if (isDeleted) stored = stored.slice(gone)
  while (pages.reachedEnd()) load()
  expect(pages.rows).toEqual(rows(total - gone, gone))
  expect(requested.slice(loaded)).toEqual(asked)
})

test('a row is changed or removed also when its id comes as a text elsewhere', () => {
  const pages = new Pages<Row & { name?: string }>()
  pages.refresh()
  pages.came(rows(3))
  pages.patch('1', { name: '晨光花店' })
  pages.remove('2')
  expect(pages.rows).toEqual([{ id: 0 }, { id: 1, name: '晨光花店' }])
})

test('a lost repeat of the first page keeps the rows', () => {
  const pages = new Pages<Row>()
  pages.refresh()
  pages.came(rows(10))
  pages.remove(0)
  pages.reachedEnd()
  pages.failed()
  expect(pages).toMatchObject({ rows: rows(9, 1), state: S.Failure, due: 0 })
})
