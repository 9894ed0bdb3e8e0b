import { expect, test } from './journey.ts'

const settings = { ios_check: 'false' }

test('A drawing needs a package: one order is left, the next is paid, and the drawing is counted', async ({
  newUser,
}) => {
  const user = await newUser({
    as: 'personal',
    route: 'MessageListContainPage',
    params: { aiType: 'aiDraw' },
    settings,
  })
  const paymentApp = user.page.frameLocator('iframe[title="模拟支付"]')
  await user.press('水墨画')
  await user.press('发送')
  await user.press('去充值')
  await user.sees('尚未开通会员，无法享受会员权益')
  await user.press('立即支付')
  await expect(paymentApp.getByText('暂不支付')).toBeVisible()
  await user.page.keyboard.press('Escape')
  await user.sees('取消支付/支付失败')
  await user.press('我知道了')

  await user.press('标准版')
  // The button ignores presses for two seconds after the last one.
  await expect(async () => {
    await user.press('立即支付￥99')
    await expect(paymentApp.getByText('￥99')).toBeVisible({ timeout: 3000 })
  }).toPass()
  await paymentApp.getByText('确认支付').tap()
  await user.sees('支付成功')
  await user.press('我知道了')
  await user.sees('标准版会员')
  await user.press('订单')
  await user.sees('套餐价格：99元')

  await user.press('返回')
  await user.press('重新发送')
  await user.press('重发')
  await user.sees('查看图片#2')

  await user.open({ as: 'personal', settings })
  await user.press('会员套餐')
  await user.press('套餐余量')
  await user.sees('剩余198张')
  await user.press('使用明细')
  await user.sees('消耗：2张')
})

test('A drawing is found in the gallery, saved, and its conversation opened', async ({ newUser }) => {
  const user = await newUser({ route: 'MessageListContainPage', params: { aiType: 'aiDraw' }, settings })
  await user.press('更多')
  await user.press('所有图片')
  await user.sees('换成傍晚的色调')
  await user.press('看大图#3')
  await user.press('第4张')
  const download = user.page.waitForEvent('download')
  await user.press('保存图片')
  await user.sees('图片已保存至相册')
  expect((await download).suggestedFilename()).toMatch(/\.png$/)
  await user.press('继续创作')
  await user.sees('重新生成')
  await user.sees('换成傍晚的色调')
})

test('A personal key is added, shown masked, and replaced', async ({ newUser }) => {
  const user = await newUser({ route: 'MessageListContainPage', params: { aiType: 'aiChat' }, settings })
  await user.press('秘钥设置')
  await user.press('个人key')
  await user.press('新增个人Key')
  await user.type('请输入key', 'my-own-key-1234')
  await user.press('提交')
  await user.sees('••••1234')
  await user.press('编辑')
  await user.type('请输入key', 'my-next-key-5678')
  await user.press('提交')
  await user.sees('••••5678')
  expect((await user.texts()).join()).not.toContain('my-')
  expect(user.sent('SecretKeySaveByPersonal').map(({ secretKey }) => secretKey)).toEqual([
    'my-own-key-1234',
    'my-next-key-5678',
  ])
})
