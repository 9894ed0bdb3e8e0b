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

test.each([
  '每天2~3次，每次10~15分钟',
  '箱子20*30*40，A4纸*5，笔*10，支持*.doc、*.pdf、*.xls',
  '张*明、李*华，由张*和李*，姓名*、电话*',
  '138****8000和139****9000，尾号****1234和尾号****5678',
  '张**（138****8000）、李**（139****9000）',
  '姓名：____，日期：___。',
  '(3+2)*4*(5+6)，单价*数量*税率，文件*.*，SELECT a.*, b.*, COUNT(*)',
  '姓名（*）、电话（*）、《**合同》和《**协议》',
  '姓名：**，电话：**',
  '尾号**34、**56',
  '^_^收到(*^_^*)，文件在\\\\nas\\项目',
  '[备注]: 明天到',
  '>5000元由总监审批\n>=100件另议',
  '工期10~~15天，保修20~~30天',
  '底薪 *0.8+奖金*1.2',
])('%s means what it says', text => {
  const { container } = render(<Markdown text={text} />)
  expect(container.textContent).toBe(text)
  expect(container.querySelector('span, a')).toBeNull()
})

test.each([
  ['共**3**项，~~旧~~新，（_必读_），***重要***', ['3', '旧', '必读', '重要', '重要']],
  ['**注意：**见**《手册》**第一章，点击**“保存”按钮**后', ['注意：', '《手册》', '“保存”按钮']],
  ['增长**20%**的，会**C++**、**C#**，**20*30*40**', ['20%', 'C++', 'C#', '20*30*40']],
  ['执行**`a*b`**命令，**[手册](https://oa.example/（新）)**', ['a*b', 'a*b', '手册', '手册']],
  ['**完成.** *It works.* **Q1：**为什么？**A1：**因为', ['完成.', 'It works.', 'Q1：', 'A1：']],
  ['其中，*重点*是**注意：**截止：**周五**前', ['重点', '注意：', '周五']],
  ['张**（138****8000）。**张三**：**注意：**', ['张三', '注意：']],
  ['月付9~~19元~~，年付99~~199元~~起', ['19元', '199元']],
  ['会员**¥99**/年，利润**+500**万，**首先，**背景', ['¥99', '+500', '首先，']],
  ['见https://oa.example/a?b=1、https://oa.example/c。', ['https://oa.example/a?b=1', 'https://oa.example/c']],
  ['（https://oa.example/a）和https://oa.example下载App', ['https://oa.example/a', 'https://oa.example']],
  ['https://oa.example/a和https://oa.example/b请查收', ['https://oa.example/a', 'https://oa.example/b']],
  ['https://oa.example/wiki/请假，https://oa.example/即可', ['https://oa.example/wiki/请假', 'https://oa.example/']],
  ['https://oa.example/a（v1.2）或li@oa.example', ['https://oa.example/a', 'li@oa.example']],
  [
    'https://oa.example/文件/报价（终版）.pdf，https://oa.example/a?q=岚雀OA。',
    ['https://oa.example/文件/报价（终版）.pdf', 'https://oa.example/a?q=岚雀OA'],
  ],
])('%s needs no blanks', (text, marked) => {
  const { container } = render(<Markdown text={text} />)
  expect([...container.querySelectorAll('span, a')].map(part => part.textContent)).toEqual(marked)
})

test.each([
  ['1. 甲\n3. 丙', '1.甲3.丙'],
  ['1. 甲\n1. 乙', '1.甲2.乙'],
  ['3. 丙\n2. 乙\n1. 甲', '3.丙2.乙1.甲'],
  ['1. 便宜\n2. 快\n缺点：\n1. 贵', '1.便宜2.快\n缺点：1.贵'],
])('the numbers of %j are those that are meant', (text, shown) => {
  expect(render(<Markdown text={text} />).container.textContent).toBe(shown)
})

test('a quote needs no blank behind its ">"', () => {
  const { container } = render(<Markdown text={'>引用\n>1. 甲\n\n>5000元'} />)
  expect(container.textContent).toBe('引用1.甲>5000元')
})

test.each(['*a', '(~a', '_', '*'])('a text of nothing but %s shows as typed instead of freezing the screen', marks => {
  const text = `签名${marks.repeat(100_000)}`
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
