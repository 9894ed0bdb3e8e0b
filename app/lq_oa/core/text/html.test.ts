import { expect, test } from 'vitest'
import { linesOf, withoutTags } from './html'

test.each([
  ['<!--注--><p>1 < 2&nbsp;<b>粗</b></p>\n&lt;3&#x33;&#51;', '1 < 2\u00a0粗\n<333'],
  ['见<img src="a.png">图，面积5m<SUP>2</SUP>', '见图，面积5m2'],
  // The service may cut a long text before its first end tag.
  ['<span style="color: red">放假通知', '放假通知'],
  ['点击&ldquo;保存&rdquo;&hellip;&constructor;&#9999999;', '点击“保存”…&constructor;&#9999999;'],
])('%s shows without tags and entities', (html, text) => {
  expect(withoutTags(html)).toBe(text)
})

test.each([
  '金额a<b时报错，>100时正常',
  '当x<p 时，y>3',
  '点击<保存>，标题多出</p>',
  '返回<name>张三</name>，类型List<String>',
  'AT&T见?id=1&copy=2',
  '<A>方案与<B>方案不一致',
  '“<”显示成“&lt;”',
])('%s is no HTML and stays as typed', text => {
  expect(withoutTags(text)).toBe(text)
})

test.each([
  ['<p>&nbsp;新增<b>外勤</b></p>\n<p><br></p><ul><li>修复</li><li>打卡</li></ul>', '新增外勤\n修复\n打卡'],
  ['<div>第一行<br/>第二行</div>', '第一行\n第二行'],
  ['1. 备注里的<br>不换行\n\n  2. <b>加粗</b>显示', '1. 备注里的<br>不换行\n\n  2. <b>加粗</b>显示'],
])('%j is %j in an input', (html, text) => {
  expect(linesOf(html)).toBe(text)
})

test.each(['<', '<a ', '<b><', '<!--'])('a title of nothing but %s freezes no list', part => {
  const title = part.repeat(100_000)
  const start = performance.now()
  expect(withoutTags(title)).toContain('<')
  expect(performance.now() - start).toBeLessThan(1000)
})
