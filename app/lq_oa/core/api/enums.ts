import { storage } from '../session/storage'
import { parseJson } from '../text/json'
import { ask } from './ask'

export type EnumDictionary = Record<string, { name: string; value: number }[]>

/** The service's enumerations, loaded once each time the app runs; without a response the stored copy is used. */
export let enumData: EnumDictionary | null = null

export function enumlist(callback: (data: EnumDictionary) => void = () => {}) {
  if (enumData) return callback(enumData)
  const takeStoredCopy = () => {
    if (enumData) return
    storage.load('approvalData', text => {
      if (!enumData) enumData = parseJson<EnumDictionary>(text) ?? null
      if (enumData) callback(enumData)
    })
  }
  ask<EnumDictionary>(null, {
    url: 'enumlist',
    get: true,
    quiet: true,
    onSuccess(data) {
      if (!data) return takeStoredCopy()
      enumData = data
      callback(data)
      storage.save('approvalData', JSON.stringify(data))
    },
    onFail: takeStoredCopy,
    onNetworkError: takeStoredCopy,
  })
}

/**
 * The names of a code; the code 3 matches "3" as well. Kept for callers outside this repository; nothing here uses it.
 */
export const enumlistCheck = (type: string, code: string | number, callback: (name: string) => void) =>
  enumlist(data => {
    for (const { name, value } of data[type] ?? []) if (String(value) === String(code)) callback(name)
  })

export const min2hour = (minutes?: number | string) =>
  Number(minutes) ? `${(Number(minutes) / 60).toFixed(2)}小时` : ''
