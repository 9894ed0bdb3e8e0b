import { createHash } from 'node:crypto'
import { expect, test } from 'vitest'
import { openBlock } from '../../../../test/app'
import { HtmlFrame } from './HtmlFrame'

/** Each could lead the page elsewhere, whatever the rules say. */
const leads = `<<MeTa http-equiv="refresh" content="0;url=/a"><base href="/a"><svg><use href="#a" /></svg>
<IFRAME srcdoc="<a target=_top href=/a>a</a>"></IFRAME><template/shadowrootmode="open"><a href="/a">a</a></template>`

async function pageIn(app: Awaited<ReturnType<typeof openBlock>>) {
  await app.until(() => !!document.querySelector('iframe'), 'the frame')
  return new DOMParser().parseFromString(document.querySelector('iframe')?.srcdoc ?? '', 'text/html')
}

test('plain text keeps its lines and characters, and none of them begins a tag', async () => {
  const text = '1. 数量a<b 时\n  2. 点击<保存>，样式font-size: 14px\n见?id=1&copy=2<script>alert(1)</script>'
  const page = await pageIn(await openBlock(() => <HtmlFrame html={text} scaled />))
  expect(page.body.textContent).toBe(text)
  expect(page.body.querySelector('div')?.style.whiteSpace).toBe('pre-wrap')
})

test("only the frame's own script may run, whatever a text brings along", async () => {
  const app = await openBlock(() => (
    <HtmlFrame html={`<p>正文</p><script>parent.postMessage('tel:110', '*')</script>${leads}`} fit />
  ))
  const page = await pageIn(app)
  // A script before the policy is the preview's own and not part of the text.
  const [own, foreign] = [...page.querySelectorAll<HTMLScriptElement>('meta[http-equiv] ~ script, body script')].map(
    ({ text }) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`,
  )
  const rules = page.querySelector('meta[http-equiv]')?.getAttribute('content')?.split(';')
  expect(foreign).toBeTruthy()
  expect(rules?.filter(rule => rule.startsWith('script-src'))).toEqual([`script-src ${own}`])
  expect(page.body.innerHTML).toContain('<svg>')
  expect(page.body.querySelector('meta, base, use, iframe, template')).toBeNull()
})
