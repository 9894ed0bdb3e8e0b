import { expect, test } from 'vitest'
import { openScreen } from '../../../../test/app'
import { match } from '../../../../test/dom'

const contract = '采购合同（含售后条款及三年保修说明）盖章扫描件.pdf'

test.each([
  ['a remark in the record of a bug', 'Ev_operatingRecord', { id: 'bug1' }, '回归通过'],
  ['an attachment of an application', 'ArchiveDetailPage', { archiveId: 'purchase', fromType: 2 }, contract],
  ['an attachment of a notice', 'NoticeDetail', { id: 'n1' }, '值班安排.png'],
] as const)('%s is cut, and whole after a tap', async (_what, route, params, text) => {
  const app = await openScreen(route, params)
  await app.sees(text)
  const isCut = () => {
    const line = match(text, 'see')
    return [line, line?.parentElement].some(box => box && getComputedStyle(box).textOverflow === 'ellipsis')
  }
  expect(isCut()).toBe(true)
  await app.press(text)
  await app.until(() => !isCut(), 'the whole text')
})
