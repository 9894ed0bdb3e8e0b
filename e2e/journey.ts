// What a file `*.journey.ts` imports. Each journey has a company of its own, and fails on any error in its pages. A user's
// actions are in tools/browser/user.ts.
import { test as base, expect } from '@playwright/test'
import { createUser, type Start, type User } from '../tools/browser/user.ts'

export { expect, type User }

export type NewUser = (start?: Start) => Promise<User>

interface Fixtures {
  /** 林晓岚, signed in and on the home. */
  user: User
  /** Signed out, on the sign-in page. */
  visitor: User
  /** One more phone in the same company, such as `newUser({ as: 'lead', route: 'WaitingMeApprovalPage' })`. */
  newUser: NewUser
}

export const test = base.extend<Fixtures>({
  user: async ({ newUser }, use) => use(await newUser()),

  visitor: async ({ newUser }, use) => use(await newUser({ as: 'none' })),

  newUser: async ({ browser }, use, info) => {
    const options = { address: String(process.env.JOURNEY_ADDRESS), company: info.testId.replace(/\W/g, '').slice(-12) }
    const users: User[] = []
    await use(async start => {
      const user = await createUser(browser, options)
      users.push(user)
      await user.open(start)
      return user
    })

    const errors = users.flatMap(user => user.errors())
    try {
      if (errors.length || info.status !== info.expectedStatus) {
        for (const [index, { page, texts }] of users.entries()) {
          const path = info.outputPath(`phone-${index + 1}.png`)
          await page.screenshot({ path })
          console.log(`On the screen (${path}):\n  ${(await texts()).join(' | ')}`)
        }
      }
    } finally {
      await Promise.all(users.map(({ page }) => page.context().close()))
    }
    expect(errors, 'errors in the page').toEqual([])
  },
})
