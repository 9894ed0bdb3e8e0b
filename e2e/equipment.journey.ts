import { freeDeviceCode as code } from '../office/accounts.ts'
import { expect, test, type User } from './journey.ts'

async function scan(user: User, button: string, code: string) {
  await user.press(button)
  await user.type('请输入码的内容', code)
  await user.press('确定')
  await user.settled()
}

test('A device is scanned, taken out, handed over and returned', async ({ newUser }) => {
  const staff = await newUser({ route: 'CollectingEquipmentPage' })
  await scan(staff, '扫设备', code)
  await staff.sees('LQ-1013')
  await staff.press('领取')
  await staff.sees('领用成功')

  const manager = await newUser({ as: 'manager', route: 'IntelligentEngineeringPage' })
  await manager.press('领用设备')
  await scan(manager, '扫设备', code)
  await manager.sees('林晓岚')
  await scan(manager, '扫工牌', 'u8')
  await manager.sees('吴承宇')
  await manager.type('备注', '下午巡检')
  await manager.press('设备换此人领用')
  await manager.sees('更换成功')
  expect(manager.sent('changeuser')).toMatchObject([{ id: 'device13', userId: 'u8', remark: '下午巡检' }])

  await scan(staff, '扫设备', code)
  await staff.sees('设备已被领取')

  const lead = await newUser({ as: 'lead', route: 'CollectingEquipmentPage' })
  await scan(lead, '扫设备', code)
  await lead.sees('LQ-1013')
  await lead.press('归还')
  await lead.sees('归还成功')
  await lead.sees('请扫设备码')
  expect(lead.sent('device/return')).toMatchObject([{ id: 'device13' }])
})

test("A device is found on the map and its day's track is played", async ({ newUser }) => {
  const user = await newUser({ route: 'IntelligentEngineeringPage' })
  const points = () =>
    user.page.getByTestId('map-line').evaluateAll(lines => lines.map(line => Number(line.dataset.points)))
  await user.press('电子围栏')
  await user.type('搜索编码/型号/使用人/手机号', 'LQ-1001')
  await user.page.keyboard.press('Enter')
  await expect.poll(() => user.page.getByTestId('map-marker').count()).toBe(1)
  await user.settled()
  await user.press('陈思远')
  await user.press('播放轨迹')
  await expect.poll(points).toEqual([27])

  await user.press('播放')
  await expect.poll(async () => (await points())[0]).toBeLessThan(27)
  // The camera follows the avatar, which would leave the screen otherwise.
  await expect.poll(async () => (await points())[0], { timeout: 30_000 }).toBeGreaterThan(8)
  await expect(user.page.getByTestId('map-marker').last()).toBeInViewport()
  await user.page.getByLabel('播放', { exact: true }).waitFor()
  expect(await points()).toEqual([27])
})
