import { lengthAsSent } from './nullRows'

/** What a paged list is doing; screens and lists share these values. */
export const RefreshState = {
  Idle: 0,
  HeaderRefreshing: 1,
  FooterRefreshing: 2,
  NoMoreData: 3,
  Failure: 4,
  EmptyData: 5,
} as const

export type RefreshState = (typeof RefreshState)[keyof typeof RefreshState]

export interface Paging<R> {
  /** Rows a page, 10 unless said otherwise. */
  size?: number
  /** From how many rows on a short page ends the list visibly. */
  endFrom?: number
  /** The field that tells rows apart, `id` unless said otherwise. */
  id?: string
  /** Which of the rows that came are shown. */
  keep?(row: R): boolean
}

const endWhenEmpty = 5

/**
 * Counts the pages of one list and keeps its rows, without rendering or requesting. The caller hands it each page:
 * `const pages = new Pages({}); pages.refresh(); pages.came(rows)`. A page that failed stays due, none is skipped.
 */
export class Pages<R> {
  rows: R[] = []
  state: RefreshState = RefreshState.Idle
  /** The page that is asked for now or next. */
  due = 0
  /** How many rows came in all, kept or not. */
  private total = 0
  private seen = new Set<unknown>()
  private askedAt = -1

  constructor(public paging: Paging<R> = {}) {}

  get size() {
    return this.paging.size ?? 10
  }

  /** Rows whose id is null have none, and are not all the same one. */
  private idOf = (row: R): unknown => (row as Record<string, unknown> | null)?.[this.paging.id ?? 'id'] ?? undefined

  refresh() {
    this.due = 0
    this.askedAt = -1
    this.state = RefreshState.HeaderRefreshing
  }

  /** The end of the list has come into sight; true when the next page is to be asked for. */
  reachedEnd(): boolean {
    if (!this.rows.length || this.state !== RefreshState.Idle || this.askedAt === this.total) return false
    return this.more()
  }

  /** A short list asks for more only once, until the user scrolls. */
  scrolled() {
    this.askedAt = -1
  }

  more(): true {
    this.askedAt = this.total
    this.state = RefreshState.FooterRefreshing
    return true
  }

  /** Takes the rows of the page that was due; true when the next one must follow at once because nothing was kept. */
  came(page: R[]): boolean {
    if (this.due === 0) this.clear()
    // A record that was added meanwhile moves the others on: the first rows of this page have been here before.
    const fresh = page.filter(row => this.idOf(row) === undefined || !this.seen.has(this.idOf(row)))
    for (const row of fresh) this.seen.add(this.idOf(row))
    const { keep } = this.paging
    // What is no record counts as having come, so that a full page stays one, but there is nothing of it to show.
    const kept = fresh.filter(row => row !== null && row !== undefined && (!keep || keep(row)))
    this.rows = [...this.rows, ...kept]
    const length = lengthAsSent(page)
    this.total += fresh.length + length - page.length
    if (length) this.due += 1

    const isLast = length < this.size
    const endFrom = length ? (this.paging.endFrom ?? 3) : endWhenEmpty
    this.state = isLast && this.total >= endFrom ? RefreshState.NoMoreData : RefreshState.Idle
    return !isLast && !kept.length && fresh.length > 0 && this.more()
  }

  /** The page didn't come: the first one leaves nothing to show, a later one can be asked for again. */
  failed() {
    if (this.due === 0) this.clear()
    this.state = this.due === 0 ? RefreshState.EmptyData : RefreshState.Failure
  }

  clear() {
    this.rows = []
    this.total = 0
    this.seen.clear()
  }

  patch(id: unknown, change: Partial<R>) {
    this.rows = this.rows.map(row => (this.idOf(row) === id ? { ...row, ...change } : row))
  }

  remove(id: unknown) {
    this.rows = this.rows.filter(row => this.idOf(row) !== id)
  }
}
