import type { NewUser, User } from './journey.ts'

/** At the width of a phone, since all sizes grow with the width. */
export const openedFoldable = { width: 375, height: 421 }

/** Signs in as the person whom `npm start` names, up to the home of the organisation. */
export async function signIn({ press, type, sees }: User, password = 'lanque123') {
  await type('请输入手机号', '13800000001')
  await type('请输入密码', password)
  await press('登录')
  await press('同意并登录')
  if (password === 'lanque123') await sees('工作台')
}

/**
 * Two approvers, 林晓岚 and after her 吴承宇, each at the list of pending approvals. Beside a user's usual actions they
 * `decide` on an application of some kind, and `send` the decision.
 */
export const openApprovers = (newUser: NewUser) =>
  Promise.all(['staff', 'lead'].map(as => newUser({ as, route: 'WaitingMeApprovalPage' }).then(approver)))

export const approver = (user: User) => ({
  ...user,
  async decide(kind: string, verdict: string) {
    await user.type('请输入关键字', kind)
    await user.page.keyboard.press('Enter')
    await user.settled()
    await user.press(`-${kind}`)
    await user.sees('抄送')
    await user.press(verdict)
    await user.sees('审批处理')
  },
  /** Submits the decision, which closes both pages about the application. */
  async send() {
    await user.press('确定')
    await user.sees('操作成功')
    await user.sees('待我审批')
  },
})

/** Presses these texts one after the other, each once the screen has settled. */
export async function pressAll({ press, settled }: User, ...texts: string[]) {
  for (const text of texts) {
    await press(text)
    await settled()
  }
}
