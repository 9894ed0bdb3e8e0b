import { expect, test } from './journey.ts'

test('The workbench keeps its title while it scrolls, and takes the order that its user saves', async ({ user }) => {
  const { page } = user
  await user.sees('需求池')
  await user.settled()
  /** Whether the header with the link to the personal centre is visible. */
  const hasHeader = async (y: number) => {
    await page.evaluate(top => {
      for (const one of document.querySelectorAll('*')) one.scrollTop = top
    }, y)
    await user.settled()
    const texts = await user.texts()
    expect(texts.includes('岚雀科技有限公司')).toBe(true)
    return texts.includes('<个人中心>')
  }
  expect(await hasHeader(200)).toBe(false)
  expect(await hasHeader(0)).toBe(true)

  await user.press('个人中心')
  await user.press('工作台设置')
  await user.press('布局')
  await user.press('上移常用功能区')
  await user.press('提交')
  await user.sees('保存成功')
  await user.sees('需求池')
  await user.settled()
  const texts = await user.texts()
  expect(texts.indexOf('常用功能') < texts.indexOf('待办事项')).toBe(true)
})
