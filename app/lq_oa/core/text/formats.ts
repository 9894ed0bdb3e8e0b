import { PixelRatio } from 'react-native'
import { GlobalCache } from '../globalCache'
import { screenMetrics } from '../screenMetrics'
import { Toast } from '../toast'
import type { Named } from '../types'
import dayjs from './dayjs'

/** Small pure functions that turn dates, texts, sizes and people into what is shown or sent. Dates are local time. */

type Day = string | number | Date | dayjs.Dayjs | null | undefined

/** The service sends a name or content of digits as a number, and a missing one as null. */
export type Shown = string | number | null | undefined

export const asText = (value: Shown) => String(value ?? '')

// Dates and durations.

export const format = (date: Day) => dayjs(date).format('YYYY-MM-DD HH:mm:00')

export const formatDate = (kind: string, value: Day) =>
  !value ? '' : kind === 'date' ? dayjs(value).format('YYYY-MM-DD') : value

export const formatDate2 = (pattern: string, value: Day) =>
  !value ? '' : pattern ? dayjs(value).format(pattern) : value

/** Shows a date of the service; an empty text if it is missing or invalid. */
export const dateText = (pattern: string, value: Day) => {
  const date = dayjs(value ?? null)
  return date.isValid() ? date.format(pattern) : ''
}

/** The day of a date as forms hold it and the service takes it, "2026-03-05"; empty if it is missing or invalid. */
export const dayText = (value: Day) => dateText('YYYY-MM-DD', value)

/**
 * Forms hold and show only the day of a date. One that nobody has changed goes back with the time of day that the record has:
 * `body: () => keepTimes({ poseTime, content }, follow)`. It goes without if another date was changed to the same day: a start
 * at 09:00 would come after an end that has no time.
 */
export function keepTimes<B extends object>(body: B, record?: object): B {
  const stored = (field: string) => (field.endsWith('Time') ? asText((record as Record<string, Shown>)?.[field]) : '')
  const days = Object.entries(body)
  const changed = days.filter(([field, day]) => !stored(field).startsWith(day)).map(([, day]) => day)
  const hasTime = (field: string, day: unknown) =>
    stored(field).startsWith(`${day} `) && !stored(field).includes(' 00:00') && !changed.includes(day)
  return Object.fromEntries(days.map(([field, day]) => [field, hasTime(field, day) ? stored(field) : day])) as B
}

export const today = () => dayText(new Date())
export const dayOrToday = (value?: Day) => dayText(value) || today()

export const timeTransform = (value: Day) => dateText('MM月DD日HH:mm', value)

/** Minutes as a text in hours. Rounded first, because `toFixed` takes some halves down. */
export const hoursText = (minutes?: number | string | null, decimals = 1) =>
  (Math.round(((Number(minutes) || 0) * 10 ** decimals) / 60) / 10 ** decimals).toFixed(decimals)

/** The same, but the number 0 if there are none. */
export const minus2hour = (minutes?: number | null, decimals?: number) =>
  minutes && minutes > 0 ? hoursText(minutes, decimals) : 0

const startOfDay = (value: Day) => dayjs(value).startOf('day')

/** The whole days that something is late; today counts as long as it hasn't ended. */
export function delayDay(deadline: Day, end?: Day): number | '' {
  if (!deadline) return ''
  const days = startOfDay(end || undefined).diff(startOfDay(deadline), 'day')
  return days > 0 ? days : ''
}

/** The hours since the creation day, shown from the third day on. */
export function delayHours(created: Day): number | '' {
  if (!created) return ''
  const hours = startOfDay(undefined).diff(startOfDay(created), 'day') * 24
  return hours > 48 ? hours : ''
}

/** Keeps the length of a period when its start moves. */
export function autoDealEndTimeForStartTime(start: Day, oldStart: Day, oldEnd: Day, isOn: unknown): string {
  if (!start || !oldStart || !oldEnd || !isOn) return ''
  const moved = startOfDay(start).diff(startOfDay(oldStart), 'day')
  return moved ? dayjs(oldEnd).add(moved, 'day').format('YYYY-MM-DD') : ''
}

/** The weeks that a month's calendar shows, each seven days. */
export function getWeekDate(day?: Day): string[][] {
  const first = dayjs(day || undefined)
    .startOf('month')
    .startOf('week')
  const weeks =
    dayjs(day || undefined)
      .endOf('month')
      .endOf('week')
      .diff(first, 'week') + 1
  return Array.from({ length: weeks }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => first.add(week * 7 + weekday, 'day').format('YYYY-MM-DD')),
  )
}

/** Gives a shift's slot the punch that was made at its time. */
export function setClockData<S extends { title: string; clockDic?: R }, R extends { checkTime: string }>(
  slot: S,
  records: R[],
): S {
  const punch = records.find(({ checkTime }) => dayjs(checkTime).format('HH:mm') === slot.title)
  if (punch) slot.clockDic = punch
  return slot
}

/** Metres between two places on the earth. */
export function getDistance(
  latitude: number,
  longitude: number,
  placeLatitude: number,
  placeLongitude: number,
): number {
  const rad = (degrees: number) => (degrees * Math.PI) / 180
  const a =
    Math.sin(rad(placeLatitude - latitude) / 2) ** 2 +
    Math.cos(rad(latitude)) * Math.cos(rad(placeLatitude)) * Math.sin(rad(placeLongitude - longitude) / 2) ** 2
  return 6371000 * 2 * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a))
}

// Checks and filters of what is typed.

/** Removes all that doesn't belong in a decimal number. */
export function decimal(text: string): string {
  const [whole, ...rest] = text
    .replace(/[^\d.]/g, '')
    .replace(/^\.+/, '')
    .split(/\.+/)
  return rest.length ? `${whole}.${rest.join('')}` : whole
}

export const checkRate = (text: string) => /^\d*$/.test(text)
export const hasChinese = (text: string) => /[\u4e00-\u9fa5]/.test(text)
export const isEmail = (text: string) => /^[\w.+-]+@[\w-]+\.[\w-]/.test(text)

// Names and texts by other people.

/** The first characters of a text: spread, since emoji and rare names consist of two UTF-16 units that belong together. */
export const firstCharacters = (text: Shown, count: number) => [...asText(text)].slice(0, count).join('')
export const getFirstName = (text?: Shown) => firstCharacters(text, 1)
export const getNameLastStr = (name?: Shown) => [...asText(name)].slice(-2).join('')

export const wrapStr = (text?: Shown) => asText(text).replace(/<br\/>/g, '\n')

/** The query parameters of an address, not decoded. */
export function getUrlParams(address: string): Record<string, string> | undefined {
  const at = address.indexOf('?')
  if (at < 0) return undefined
  return Object.fromEntries(
    address
      .slice(at + 1)
      .split('&')
      .map(pair => pair.split('='))
      .map(([name, value]) => [name, value]),
  )
}

/** The web addresses in a text, to be tapped. */
export const getStrUrl = (text: string): string[] | null => text.match(/https?:\/\/[\w=?./&-]+/g)

export function isChat(isBusy: boolean, isBusyToo: boolean): boolean {
  if (!isBusy && !isBusyToo) return true
  Toast.showJs('请等待回答完成')
  return false
}

// HTML for web views.

/**
 * A whole page around a piece of HTML; `scaled` fits its font sizes to the screen. Kept for callers outside this
 * repository; nothing here uses it. Use `HtmlFrame`, in which no foreign script runs.
 */
export function dealHtml(fragment: string, scaled?: unknown): string {
  const page = `<!DOCTYPE html><html lang="en"><head><meta charset="UTF-8"><meta name="viewport" content="width=device-width, initial-scale=1.0"></head><body>${fragment}</body></html>`
  return scaled ? replaceFontSize(page) : page
}

export const replaceFontSize = (page: Shown, base = (screenMetrics.swidth / 100) * PixelRatio.get()) =>
  asText(page).replace(
    /font-size: (\d+)px/gi,
    (_all, size) => `font-size:${Math.max(4, Math.round((size / base) * 100) / 100)}vw`,
  )

// Sizes.

const upTo2 = (size: number) => String(Number(size.toFixed(2)))

/** A size in kilobytes; files whose size comes in bytes have `stringUtils.bytesToSize`. */
export function bytesToSize(kilobytes: number): string {
  if (kilobytes === 0) return '0B'
  if (kilobytes < 0.1) return `${upTo2(kilobytes * 1024)}B`
  if (kilobytes > 104857.6) return `${upTo2(kilobytes / 1024 / 1024)}GB`
  if (kilobytes > 102.4) return `${upTo2(kilobytes / 1024)}MB`
  return `${kilobytes.toFixed(2)}KB`
}

// People and ids: what a form shows, and what it sends.

export const assignManStr = (people?: { name: string }[] | '') =>
  people ? people.map(({ name }) => name).join(',') : ''
export const assignManId = <I>(people?: { id: I }[] | '') => (people ? people.map(({ id }) => id) : '')
export const assignManIdStr = (ids?: (string | number)[] | '') => (ids ? ids.join(',') : '')
export const getUserListName = (users?: { realName: string }[] | '') =>
  users ? users.map(({ realName }) => realName).join(',') : ''
/** Kept for callers outside this repository; nothing here uses it. */
export const getUserListId = <I>(users?: { userId: I }[] | '') => (users ? users.map(({ userId }) => userId) : '')
export const fileIdList = <I>(files: { id: I }[]) => files.map(({ id }) => id)
export const audioIdList = <I>(recordings: { id: I }[]) => recordings.map(({ id }) => ({ audioId: id, content: '' }))

export const planTypeId = ([chosen]: string[], names: string[]): number | '' => names.indexOf(chosen) + 1 || ''

// The first entry with the chosen name. Kept for callers outside this repository; nothing here uses these four. Names
// can repeat, so forms hold the chosen record itself (see `choices` in host/pick.ts).
const idByName = ([chosen]: string[], list: Named[]) => list.find(({ name }) => name === chosen)?.id ?? ''
export const productId = idByName
export const moduleId = idByName
export const versionId = idByName
export const demandOrderId = idByName

interface WorkOrderPeople {
  userNameIdList?: { id: string | number; userType?: number }[]
  orderType?: number
  submitUserId?: string | number
}

const isMe = (id?: string | number) => id !== undefined && String(id) === String(GlobalCache.userInfo?.userId)

/** Whether the user may add plans to a work order. */
export const isAddPlan = ({ userNameIdList, orderType, submitUserId }: WorkOrderPeople): boolean =>
  !!userNameIdList?.some(({ id }) => isMe(id)) || (Number(orderType) !== 1 && isMe(submitUserId))

export const isType = ({ userNameIdList }: WorkOrderPeople): number =>
  userNameIdList?.find(({ id }) => isMe(id))?.userType ?? -1

export const unitStr = (unit: unknown) => (unit === 1 ? '条' : unit === 2 ? '张' : '')

export const organizationSizes = ['0-10人', '10-50人', '50-100人', '100-500人', '500人以上']
export const organizationalScale = (size: unknown) =>
  organizationSizes.find((_words, i) => i === size) ?? organizationSizes[0]
