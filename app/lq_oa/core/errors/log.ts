import { withoutSecrets } from './secrets'

/** Writes to the phone's log, without secrets. Use it in place of `console.log`. */
export function log(what: string, value?: unknown) {
  const shown = withoutSecrets(value)
  console.log(what + (shown === undefined ? '' : typeof shown === 'string' ? shown : JSON.stringify(shown)))
}
