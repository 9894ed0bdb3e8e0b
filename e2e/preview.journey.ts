import type { Locator } from '@playwright/test'
import dayjs from 'dayjs'
import { expect, test, type User } from './journey.ts'
import { approver } from './steps.ts'

/** The phone on a wide page, with a mouse. */
async function onLaptop({ page }: User) {
  await page.setViewportSize({ width: 1100, height: 800 })
  await page.reload()
  const app = page.frameLocator('iframe')
  return {
    app,
    help: page.getByRole('complementary'),
    click: (text: string | RegExp) => app.getByText(text, { exact: true }).last().click(),
    /** From the middle of something, in pixels to the right and down. */
    async drag(from: Locator, right: number, down = 0) {
      await expect(from).toBeInViewport({ ratio: 1 })
      const { x, y, width, height } = (await from.boundingBox()) as DOMRect
      await page.mouse.move(x + width / 2, y + height / 2)
      await page.mouse.down()
      await page.mouse.move(x + width / 2 + right, y + height / 2 + down, { steps: 6 })
      await page.mouse.up()
    },
  }
}

test('With a mouse only, the account that the wide page names signs in and drags what a finger can drag', async ({
  visitor,
}) => {
  const { app, help, click, drag } = await onLaptop(visitor)
  /** The Escape key is heard although the help has the focus. */
  const back = async (seen: string) => {
    await help.click({ position: { x: 5, y: 5 } })
    await visitor.page.keyboard.press('Escape')
    await expect(app.getByText(seen)).toBeInViewport()
  }
  const [, phone, password] = /手机号 (\d+) 密码 (\w+)/.exec(await help.innerText()) ?? []
  await app.getByPlaceholder('请输入手机号').fill(phone)
  await app.getByPlaceholder('请输入密码').fill(password)
  await click('登录')
  await click('同意并登录')

  await click('我的问卷')
  await click('信息安全知识考试')
  await drag(app.getByText('报告信息安全员'), -150)
  await drag(app.getByText('定期更换密码'), -150)
  await expect(app.getByText('问答题')).toBeInViewport()
  await expect(app.locator('[aria-checked=true]')).toHaveCount(0)
  await back('食堂满意度调查')
  await back('待办事项')

  await click('需求池')
  await drag(app.getByLabel(/^待规划 \d/), -100)
  await drag(app.getByLabel(/^待排期 \d/), -100)
  await expect(app.getByLabel(/^已完成 \d/)).toBeInViewport()
  await back('待办事项')

  await click('考勤打卡')
  const today = dayjs()
  const isEarly = today.date() < 15
  const aWeekOff = today.add(isEarly ? 7 : -7, 'day')
  const dayOf = (day: dayjs.Dayjs) => app.getByLabel(new RegExp(`^${day.format('M月D日')}(，|$)`))
  // The strip returns to the selected day when the month's marks arrive, perhaps just after the first drag.
  await expect(async () => {
    await drag(dayOf(today), isEarly ? -100 : 100)
    await expect(dayOf(aWeekOff)).toBeInViewport({ ratio: 1, timeout: 2000 })
    await expect(dayOf(today)).not.toBeInViewport({ timeout: 2000 })
  }).toPass()

  await click(today.format('YYYY年MM月'))
  const chosen = app.locator('[aria-selected=true]').filter({ hasText: /^\d+年$/ })
  await drag(chosen, 0, 80)
  await expect(chosen).toHaveText(`${today.year() - 2}年`)
  await click('确定')
  await expect(app.getByText(today.subtract(2, 'year').format('YYYY年MM月'))).toBeInViewport()
})

test('The stand-in host notes what it was asked, and the certificates have a page', async ({ user }) => {
  await user.press('填写日报')
  await expect(user.page.locator('body > [role=status]')).toBeVisible()
  await user.open({ route: 'UserSetPage' })
  await user.press('证照信息')
  await expect(user.page.frameLocator('iframe').getByRole('heading', { name: '证照信息' })).toBeVisible()
})

test('The Escape key is the back button also with the focus in a document', async ({ user }) => {
  const documents = [
    ['UserSetPage', '证照信息', '用户协议'],
    ['NoticePage', '节假日值班安排', '筛选'],
  ]
  for (const [route, title, before] of documents) {
    await user.open({ route })
    await user.press(title)
    await user.settled()
    await user.page.frameLocator('iframe').locator('p').first().click()
    await user.page.keyboard.press('Escape')
    await user.sees(before)
  }
})

test('A cancelled people picker leaves the form as it was', async ({ newUser }) => {
  const lin = await newUser({ route: 'WaitingMeApprovalPage' }).then(approver)
  await lin.decide('费用报销', '同意')
  await lin.settled()
  const before = await lin.texts()
  for (const cancel of [() => lin.press('取消'), () => lin.page.keyboard.press('Escape')]) {
    // A press right after the last one opens no second picker.
    await expect(async () => {
      await lin.press('审批人')
      await lin.page.getByLabel('吴承宇').check({ timeout: 1000 })
    }).toPass()
    await cancel()
    await expect.poll(lin.texts).toEqual(before)
  }
})
