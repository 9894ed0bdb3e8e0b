/** Reads JSON text that came from elsewhere: undefined where there is none or it can't be read. */
// biome-ignore lint/suspicious/noExplicitAny: whoever reads the text knows what it should hold, and must check
export function parseJson<T = any>(text: unknown): T | undefined {
  if (typeof text !== 'string' || !text) return undefined
  try {
    return JSON.parse(text) as T
  } catch {
    return undefined
  }
}
