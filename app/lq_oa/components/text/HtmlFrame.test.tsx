import { createHash } from 'node:crypto'
import { expect, test } from 'vitest'
import { openBlock } from '../../../../test/app'
import { HtmlFrame } from './HtmlFrame'

test("only the frame's own script may run, whatever a text brings along", async () => {
  const app = await openBlock(() => (
    <HtmlFrame html="<p>正文</p><script>parent.postMessage('tel:110', '*')</script>" fit />
  ))
  await app.until(() => !!document.querySelector('iframe'), 'the frame')
  const { srcdoc = '' } = document.querySelector('iframe') ?? {}
  const page = new DOMParser().parseFromString(srcdoc, 'text/html')
  // A script before the policy is the preview's own and not part of the text.
  const [own, foreign] = [...page.querySelectorAll<HTMLScriptElement>('meta[http-equiv] ~ script, body script')].map(
    ({ text }) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`,
  )
  const rules = page.querySelector('meta[http-equiv]')?.getAttribute('content')?.split(';')
  expect(foreign).toBeTruthy()
  expect(rules?.filter(rule => rule.startsWith('script-src'))).toEqual([`script-src ${own}`])
})
