import type { Person } from './company.ts'

/** A request as it reaches the office service: the path without its base, the query and body already read. */
export interface Call {
  method: string
  path: string
  /** The address before the path, from which stored files get their full address. */
  base?: string
  query: Record<string, string>
  /** By their names in lower case. */
  headers: Record<string, string | undefined>
  /** The JSON body, or the text fields of a multipart one. */
  // biome-ignore lint/suspicious/noExplicitAny: each path knows its own body
  body: any
  /** Uploaded files. */
  files?: { field?: string; name: string; type: string; bytes: Uint8Array }[]
}

export interface Envelope {
  status: number
  message: string
  data: unknown
}

/** Some paths answer with a picture or a web page instead of a record. */
export interface Raw {
  type: string
  raw: string | Uint8Array
  /** The HTTP status, where it isn't 200. */
  code?: number
}

/** A response that arrives piece by piece. After the last one it ends, unless the connection breaks or stalls. */
export interface Streamed {
  pieces: Iterable<string> | AsyncIterable<string>
  end?: 'break' | 'stall'
}

export type Answer = Envelope | Raw | Streamed

/** A feature's paths with their handlers. `me` is the person who is signed in. */
export type Paths = Record<string, (call: Call, me: Person) => Answer>

/** A table for keys that come from a request. It has no prototype, so "constructor" finds nothing. */
export const lookup = <T extends object>(entries: T): T => Object.assign(Object.create(null), entries)

export const ok = (data: unknown = null, message = '操作成功'): Envelope => ({ status: 1, message, data })
export const refuse = (message: string): Envelope => ({ status: 0, message, data: null })

/**
 * What a save sets in a stored record: every field that its form can send. A field that the body lacks is emptied, since the
 * service replaces records instead of merging them. What the form can't send isn't named, and stays.
 */
export const replaced = <const K extends string>(body: Call['body'], ...fields: K[]) =>
  Object.fromEntries(fields.map(field => [field, body[field]])) as Record<K, Call['body']>

export const serverEvent = (data: string) => `data: ${data.replaceAll('\n', '\ndata: ')}\n\n`

/** Server-sent events, one for each text. */
export const streamed = (events: string[], end?: Streamed['end']): Streamed => ({
  pieces: events.map(serverEvent),
  end,
})

/** One page of a list, by the paging fields at the top of the body or in a record `pager`. */
export function pageOf<T>(
  rows: T[],
  body: { pageIndex?: number; pageSize?: number; pager?: { pageIndex: number; pageSize: number } },
) {
  const { pageIndex = 0, pageSize = 10 } = body.pager ?? body
  return ok({ list: rows.slice(pageIndex * pageSize, (pageIndex + 1) * pageSize), total: rows.length })
}
