import { parseJson } from '../text/json'

/** The names of fields and query parameters that log lines and crash reports never contain. */
const secretName = /^(authorization|token|secretkey|smscode|password\w*|\w*password|passwordstr|pwd)$/i
const secretQuery =
  /((?:[?&]|%3F|%26)(?:token|authorization|password|pwd|secretkey|smscode)(?:=|%3D))(?:(?!%26|%23)[^&#"'\s])*/gi

/** Deeper values are left out. A text of thousands of brackets would otherwise overflow the stack. */
const mostLevels = 50

/** A copy without secret fields at any depth, and without the secrets in the queries of addresses. */
export function withoutSecrets(value: unknown, seen: object[] = []): unknown {
  if (typeof value === 'string') return withoutSecretText(value, seen)
  if (typeof value !== 'object' || value === null) return value
  if (seen.length >= mostLevels || seen.includes(value)) return undefined
  const path = [...seen, value]
  if (Array.isArray(value)) return value.map(item => withoutSecrets(item, path))
  if (value instanceof Error) return withoutSecretText(`${value.name}: ${value.message}`, path)
  const kept: Record<string, unknown> = {}
  for (const [name, field] of Object.entries(value))
    if (!secretName.test(name)) kept[name] = withoutSecrets(field, path)
  return kept
}

/** Records often contain other records as JSON text, so that is parsed and cleaned as well. */
function withoutSecretText(text: string, seen: object[]): string {
  const record = /^\s*[{[]/.test(text) ? parseJson(text) : undefined
  return record ? (JSON.stringify(withoutSecrets(record, seen)) ?? '') : text.replace(secretQuery, '$1')
}
