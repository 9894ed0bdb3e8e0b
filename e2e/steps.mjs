import { openPage } from '../tools/browser/browser.mjs'
import { userOf } from '../tools/browser/user.mjs'

/** Signs in as the person whom `npm start` names, up to the home of the organisation. */
export async function signIn({ press, type, sees }, password = 'lanque123') {
  await type('请输入手机号', '13800000001')
  await type('请输入密码', password)
  await press('登录')
  await press('同意并登录')
  if (password === 'lanque123') await sees('工作台')
}

/** Opens the preview's page for shared blocks with only this one on it. */
export async function openBlock(page, only, more = {}) {
  const address = new URL(page.url())
  for (const [name, value] of Object.entries({ route: 'Blocks', params: JSON.stringify({ only }), ...more }))
    address.searchParams.set(name, value)
  await page.goto(address.href)
}

/**
 * Two approvers with a phone each, at the box of what waits for them: 林晓岚 and, after her, 吴承宇. Beside what every user
 * does they `open` the decision on an application of some kind, and `send` it.
 */
export async function openApprovers(page, user) {
  const address = new URL(page.url())
  const company = address.searchParams.get('company')
  const queryOf = as => ({ company, as, route: 'WaitingMeApprovalPage' })
  address.search = new URLSearchParams(queryOf('staff'))
  const [other] = await Promise.all([
    openPage(page.context().browser(), { address: address.origin, query: queryOf('lead') }),
    page.goto(address.href),
  ])
  page.errors.push(...other.errors)
  other.errors = page.errors
  return [approver(page, user), approver(other, userOf(other))]
}

const approver = (page, user) => ({
  ...user,
  page,
  async open(kind, verdict) {
    await user.type('请输入关键字', kind)
    await page.keyboard.press('Enter')
    await page.settled()
    await user.press(`-${kind}`)
    await user.sees('抄送')
    await user.press(verdict)
    await user.sees('审批处理')
  },
  /** The decision arrives, and both pages about the application close. */
  async send() {
    await user.press('确定')
    await user.sees('操作成功')
    await user.sees('待我审批')
  },
})
