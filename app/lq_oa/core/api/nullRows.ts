const sentLengths = new WeakMap<readonly unknown[], number>()

/** The service's lists can hold null in the place of a row. This takes those out, at any depth and in place. */
export function dropNullRows(data: unknown) {
  if (typeof data !== 'object' || data === null) return
  if (Array.isArray(data) && data.includes(null)) {
    sentLengths.set(data, data.length)
    data.splice(0, data.length, ...data.filter(row => row !== null))
  }
  for (const value of Object.values(data)) dropNullRows(value)
}

/** How many rows a list had in the response: a full page is not the last one, also when some rows were null. */
export const lengthAsSent = (rows: readonly unknown[]) => sentLengths.get(rows) ?? rows.length
