import { equal } from 'node:assert/strict'
import { signIn } from './steps.mjs'

export const name = 'The workbench keeps its title while it scrolls, and takes the order that its user saves'

export async function run(page, user) {
  await signIn(user)
  await user.sees('需求池')
  await page.settled()
  /** Whether the head with the way to the personal centre can be seen. */
  const hasHead = async y => {
    await page.evaluate(top => {
      for (const one of document.querySelectorAll('*')) one.scrollTop = top
    }, y)
    await page.settled()
    const texts = await user.texts()
    equal(texts.includes('岚雀科技有限公司'), true)
    return texts.includes('<个人中心>')
  }
  equal(await hasHead(200), false)
  equal(await hasHead(0), true)

  await user.press('个人中心')
  await user.press('工作台设置')
  await user.press('布局')
  await user.press('上移常用功能区')
  await user.press('提交')
  await user.sees('保存成功')
  await user.sees('需求池')
  await page.settled()
  const texts = await user.texts()
  equal(texts.indexOf('常用功能') < texts.indexOf('待办事项'), true)
}
