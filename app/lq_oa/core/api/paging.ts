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
  /** A complete list says "all loaded" only if it has at least so many rows, 3 unless said otherwise. */
  endFrom?: number
  /** The field that tells rows apart, `id` unless said otherwise. */
  id?: string
  /** Filters the received rows. */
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
  /** The page that is being requested, or will be next. */
  due = 0
  /** The number of received rows, including those that `keep` has dropped. */
  private total = 0
  private seen = new Set<unknown>()
  /** How many pages in a row have brought only known rows. */
  private knownPages = 0
  private askedAt = -1
  /** The last page was full, so the service may have more rows. */
  hasMore = false
  /** How many rows were removed since the last request, and the page that was due at the first of them. */
  private removed?: { count: number; due: number }
  /** The page that was due before earlier ones had to be requested again because rows were removed. */
  private resumeAt = 0
  /** How many pages the first request asks for at once. */
  private span = 1

  constructor(public paging: Paging<R> = {}) {}

  get size() {
    return this.paging.size ?? 10
  }

  /** How many rows the next request asks for. */
  get wanted() {
    return this.isFirst ? this.span * this.size : this.size
  }

  /** The page that is due replaces all rows. Page 0 doesn't if it is only requested again because rows were removed. */
  get isFirst() {
    return this.due === 0 && this.resumeAt === 0
  }

  /** Null becomes undefined, "no id": otherwise all rows with a null id would count as the same record. */
  private idOf = (row: R): unknown => (row as Record<string, unknown> | null)?.[this.paging.id ?? 'id'] ?? undefined

  /**
   * `keepsPlace`: asks for all pages that were loaded, up to 100 rows, so that the user stays where they were reading. A list
   * without ids starts again with one page: after several at once the last can come twice, and only ids show that.
   */
  refresh(keepsPlace = false) {
    const loaded = keepsPlace && !this.seen.has(undefined) ? Math.min(this.total, 100) : 0
    this.span = Math.max(1, Math.ceil(loaded / this.size))
    this.due = 0
    this.resumeAt = 0
    this.removed = undefined
    this.askedAt = -1
    this.state = RefreshState.HeaderRefreshing
  }

  /** Call it when the user has scrolled to the end; true if the next page should be requested. */
  reachedEnd(): boolean {
    if (!this.rows.length || this.state !== RefreshState.Idle || this.askedAt === this.total) return false
    return this.more()
  }

  /** A short list asks for more only once, until the user scrolls. */
  scrolled() {
    this.askedAt = -1
  }

  more(): true {
    this.stepBack()
    this.askedAt = this.total
    this.state = RefreshState.FooterRefreshing
    return true
  }

  /** A deletion moves later rows up, some of them into pages that are loaded already. Those are requested again. */
  private stepBack() {
    if (!this.removed) return
    this.resumeAt = Math.max(this.resumeAt, this.due)
    this.due = Math.max(0, this.removed.due - Math.ceil(this.removed.count / this.size))
    this.removed = undefined
  }

  /** Takes the rows of the page that was due; true when the next must follow at once: it was a repeat, or nothing was kept. */
  came(page: R[]): boolean {
    const span = this.isFirst ? this.span : 1
    if (this.isFirst) this.clear()
    const isRepeat = this.due < this.resumeAt
    // A record that was added meanwhile shifts the others, so this page can begin with rows of the previous one.
    const fresh = page.filter(row => this.idOf(row) === undefined || !this.seen.has(this.idOf(row)))
    if (!isRepeat) this.knownPages = fresh.length ? 0 : this.knownPages + 1
    for (const row of fresh) this.seen.add(this.idOf(row))
    const { keep } = this.paging
    // A row that is no record isn't shown, but it counts, so that a full page still counts as full.
    const kept = fresh.filter(row => row !== null && row !== undefined && (!keep || keep(row)))
    this.rows = [...this.rows, ...kept]
    const length = lengthAsSent(page)
    this.total += fresh.length + length - page.length
    // The service may send fewer rows at once than were asked for. A page that it has cut is due again, and tells if more follow.
    const pages = Math.max(1, Math.min(span, Math.floor(length / this.size)))
    if (length) this.due += pages

    const isLast = length < pages * this.size
    this.hasMore = !isLast
    const isEmpty = isRepeat ? !fresh.length : !length
    const endFrom = isEmpty ? endWhenEmpty : (this.paging.endFrom ?? 3)
    this.state = isLast && this.total >= endFrom ? RefreshState.NoMoreData : RefreshState.Idle
    // Rows that were added on top shift the known ones into the next pages, but into no more pages than they fill. A service
    // without paging sends the same rows for ever, often more than fit on a page.
    const canBringNew = fresh.length > 0 || (length <= this.size && this.knownPages * this.size <= this.total)
    return !isLast && (isRepeat || (!kept.length && canBringNew)) && this.more()
  }

  /** The request failed: without the first page there is nothing to show, a later one can be requested again. */
  failed() {
    if (this.isFirst) this.clear()
    this.state = this.isFirst ? RefreshState.EmptyData : RefreshState.Failure
  }

  clear() {
    this.rows = []
    this.total = 0
    this.seen.clear()
  }

  /** Another response, or a push notice, can give an id as a text that the list has as a number. */
  private has = (row: R, id: unknown) => String(this.idOf(row)) === String(id)

  patch(id: unknown, change: Partial<R>) {
    this.rows = this.rows.map(row => (this.has(row, id) ? { ...row, ...change } : row))
  }

  remove(id: unknown) {
    const rest = this.rows.filter(row => !this.has(row, id))
    const count = this.rows.length - rest.length
    if (!count) return
    this.rows = rest
    this.total -= count
    this.askedAt = -1
    this.left(count)
  }

  /** The service lists so many of the loaded rows no longer, though they may still show: later ones have moved up. */
  left(count: number) {
    if (!this.hasMore || this.isFirst) return
    this.removed ??= { count: 0, due: this.due }
    this.removed.count += count
  }
}
