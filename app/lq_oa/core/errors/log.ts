import { withoutSecrets } from './secrets'

/** The one way into the phone's log. Secrets are cut out here. */
export function log(what: string, value?: unknown) {
  const shown = withoutSecrets(value)
  console.log(what + (shown === undefined ? '' : typeof shown === 'string' ? shown : JSON.stringify(shown)))
}
