/** Reads JSON text that came from elsewhere: undefined where there is none or it can't be read. */
export function parseJson<T = unknown>(text: unknown): T | undefined {
  if (typeof text !== 'string' || !text) return undefined
  try {
    return JSON.parse(text) as T
  } catch {
    return undefined
  }
}

const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value)

/** The records of a list, also of one that came as JSON text: none where it can't be read or is no list. */
export function listIn<T extends object>(text: unknown): T[] {
  const list = typeof text === 'string' ? parseJson(text) : text
  return Array.isArray(list) ? list.filter(isRecord) : []
}

/** A record, also one that came as JSON text: undefined where it can't be read or is something else. */
export function recordIn<T extends object>(text: unknown): T | undefined {
  const record = typeof text === 'string' ? parseJson(text) : text
  return isRecord(record) ? (record as T) : undefined
}
