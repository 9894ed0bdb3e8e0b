import { cleanup, render } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { Markdown } from './Markdown'

afterEach(cleanup)

/** Each line changes what stands before it: a heading by its underline, a list by a blank line, a link by its definition. */
const answer = `周报
===

1. **明确目标**：见[说明][1]
2. 数据 \`支撑\`
   - 子项 [constructor]
3. [ ] 风险

   与对策

| 事项 | 负责人 |
| --- | :-: |
| 开发 | 林*晓*岚 |

> 引用 <b>原样</b> &lt; &constructor;
接着

\`\`\`js
const a = 1
\`\`\`

结尾 https://oa.example/a
---

[1]: https://oa.example/help
`

test('an answer that grows by single characters always shows what its text shows at once', () => {
  const growing = render(<Markdown text="" />)
  for (let length = 1; length <= answer.length; length++) {
    const text = answer.slice(0, length)
    growing.rerender(<Markdown text={text} />)
    const whole = render(<Markdown text={text} />)
    expect(growing.container.innerHTML, text).toBe(whole.container.innerHTML)
    whole.unmount()
  }
  expect(growing.getByRole('link', { name: '说明' })).toBeTruthy()
  for (const asWritten of ['子项 [constructor]', '< &constructor;'])
    expect(growing.container.textContent).toContain(asWritten)
})

test.each(['*a', '(~a'])('a text of nothing but %s shows as typed instead of freezing the screen', marks => {
  const text = marks.repeat(20_000)
  const start = performance.now()
  const { container } = render(<Markdown text={text} />)
  expect(container.textContent).toBe(text)
  expect(performance.now() - start).toBeLessThan(2000)
})

test('a line is as high as its image, also when the image comes while the line shows', () => {
  const { rerender, getByText, getByLabelText } = render(<Markdown text="现场" />)
  const heightOf = (line: Element | null) => line && getComputedStyle(line).lineHeight
  expect(heightOf(getByText('现场'))).toMatch(/px$/)
  rerender(<Markdown text="现场![大门](https://oa.example/gate.png)" />)
  expect(heightOf(getByLabelText('大门').parentElement)).not.toMatch(/px$/)
})
