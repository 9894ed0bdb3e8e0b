import { ignoreTaps } from '../../../device/system/taps'
import { type Ask, type Asker, ask, given } from '../api/ask'
import type { Url } from '../api/urls'
import { type AppEvent, hostEvents, listen, type Subscription } from '../events'
import { parseJson } from '../text/json'
import { Toast } from '../toast'
import type { PickedUser } from '../types'
import {
  pickerDelay,
  selectDataAction,
  selectUserAciton,
  selectUserAciton2,
  selectUserForCallback,
  selectUserWithPermissionType,
} from './hostActions'

/** Picking a row of the wheel, people in the host's picker, or an entry of a list that the service gives. */

/** The wheel over these texts, turned to a text or a position. The chosen one comes back in full, with its position. */
export function pickRow(rows: string[], now: string | number, done: (text: string, position: number) => void) {
  if (!rows.length) return Toast.showJs('空数据')
  selectDataAction(rows, [now], ([text], position) => done(text, position))
}

interface PeopleQuestion {
  /** The event with which the host, or the app's root for it, replies; without one it runs a callback. */
  channel?: AppEvent
  /** Asks for people who may open a document. */
  access?: 1
  one?: boolean
}

let waiting: { subscription?: Subscription } | undefined

/**
 * The host's people picker: `pickPeople(this, { one: true }, ([person]) => ...)`. Nobody picked gives an empty list, and
 * so does a response that can't be read, which `isList` tells apart. There is one request at a time: a new one takes the
 * place of an open one, and one whose page has closed is dropped.
 */
export function pickPeople(
  page: Pick<Asker, 'isAlive'>,
  { channel, access, one }: PeopleQuestion,
  done: (people: PickedUser[], isList: boolean) => void,
) {
  ignoreTaps(pickerDelay)
  waiting?.subscription?.remove()
  const question: NonNullable<typeof waiting> = {}
  waiting = question
  const answered = (reply: unknown) => {
    if (waiting !== question) return
    waiting = undefined
    question.subscription?.remove()
    const people = typeof reply === 'string' ? parseJson(reply) : reply
    const isList = Array.isArray(people)
    if (page.isAlive) done(isList ? people.slice(0, one ? 1 : undefined) : [], isList)
  }
  if (!channel) return selectUserForCallback((_names, _ids, people) => answered(people), one)
  question.subscription = listen(channel, answered)
  if (access) selectUserWithPermissionType(channel, access)
  else if (hostEvents.has(channel)) selectUserAciton(channel)
  else selectUserAciton2(channel)
}

/** Something to choose from: a record of the service, kept whole, or a plain text. */
export type Entry = string | object

/** The choices that a form holds so far; each can be missing. */
type Chosen = Record<string, { id?: unknown } | undefined>

/** Where entries come from: a fixed list, or a path that is asked with what the form holds. */
export interface Choice {
  list?: Entry[]
  url?: Url
  get?: boolean
  body?(form: Chosen): object
  /** Where the response holds the entries, if not right in `data`. */
  rows?(data: Record<string, Entry[]>): Entry[]
  /** The field with an entry's name. */
  name?: string
}

const ofProduct = ({ product }: Chosen) => given({ id: product?.id })
const task = (planStage: number): Choice => ({
  url: 'GetTaskDemandPlanList',
  body: ({ demand }) => given({ demandPlanId: demand?.id, planStage }),
  name: 'planName',
})

/** What several screens let choose. The forms call their own values by these names, too. */
export const choices = {
  product: { url: 'AllProductList' },
  version: { url: 'AllVersionList', body: ofProduct },
  module: { url: 'DemandProductModuleList', body: ofProduct },
  order: { url: 'DemandOrderSelect' },
  demand: {
    url: 'BugMainDemandPlanList',
    body: ({ product, version }) => given({ productId: product?.id, versionId: version?.id }),
    name: 'planName',
  },
  devTask: task(3),
  testTask: task(4),
  system: { url: 'GetSystemBrowser', get: true, rows: ({ system }) => system },
  browser: { url: 'GetSystemBrowser', get: true, rows: ({ browser }) => browser },
  car: { url: 'getCarList', name: 'plateNumber' },
} satisfies Record<string, Choice>

export function entryName({ name = 'name' }: Choice, entry?: Entry | null): string {
  if (typeof entry === 'string' || !entry) return entry || ''
  return String((entry as Record<string, unknown>)[name] ?? '')
}

const idOf = (entry?: Entry) => (typeof entry === 'object' ? (entry as { id?: unknown }).id : undefined)

/** The index of a chosen entry in its list, or -1. Entries can share a name, so the id decides if there is one. */
export function positionOf(entries: Entry[], chosen?: Entry, from: Choice = {}) {
  const id = idOf(chosen)
  const position = id === undefined ? -1 : entries.findIndex(entry => String(idOf(entry)) === String(id))
  return position < 0 ? entries.findIndex(entry => entryName(from, entry) === entryName(from, chosen)) : position
}

/** Loads the entries that fit the form's current values. */
export function entriesOf(
  page: Asker,
  { list = [], url, get, body, rows, name }: Choice,
  form: object,
  got: (entries: Entry[]) => void,
  how: Partial<Ask> = {},
) {
  if (!url) return got(list)
  ask(page, {
    url,
    get,
    body: body?.(form as Chosen),
    ...how,
    onSuccess(data: Record<string, Entry[]>) {
      const entries = rows && data ? rows(data) : data
      // An entry without a name would be an empty row.
      got(Array.isArray(entries) ? entries.filter(entry => entryName({ name }, entry)) : [])
    },
  })
}
