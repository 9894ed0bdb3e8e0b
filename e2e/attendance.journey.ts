import dayjs from 'dayjs'
import { sampleDays } from '../office/attendance/book.ts'
import { expect, test, type User } from './journey.ts'
import { approver, openedFoldable } from './steps.ts'

const picture = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==',
  'base64',
)

/** Moves the phone. Without a latitude it stays at the office's gate. */
async function goTo(user: User, place: { address: string; latitude?: number }) {
  await user.page.evaluate(fix => Object.assign(window.nativeHost?.answers ?? {}, { location: fix }), place)
  await user.sees(place.address)
}

/** Scrolls the wheel of each unit to a row, counted from 0, and confirms. */
async function turnWheels(user: User, rows: Record<string, number>) {
  for (const [unit, row] of Object.entries(rows)) {
    await user.settled()
    await user.page
      .getByText(new RegExp(`^\\d+${unit}$`))
      .last()
      .evaluate((text, index) => {
        let wheel = text
        while (getComputedStyle(wheel).overflowY !== 'auto') wheel = wheel.parentElement as HTMLElement
        wheel.scrollTop = (index * wheel.clientHeight) / 5
      }, row)
  }
  await user.settled()
  await user.page.getByText('确定').last().click()
}

async function report(user: User, remark: string) {
  await user.press('立即上报')
  await user.type('请输入备注说明', remark)
  await user.press('添加照片')
  const [chooser] = await Promise.all([user.page.waitForEvent('filechooser'), user.press('选取照片')])
  await chooser.setFiles([{ name: '现场.png', mimeType: 'image/png', buffer: picture }])
  await user.sees('查看照片')
  await user.press('提交')
  await user.sees('外勤统计')
  await user.settled()
}

test('A punch counts only at the gate, and reports from the field make a trajectory', async ({ user }) => {
  await user.press('考勤打卡')
  await goTo(user, { address: '岚雀大厦东门' })
  await user.press('立即打卡')
  await user.sees('打卡成功')
  await user.sees('(手机打卡)')

  await goTo(user, { address: '武林广场', latitude: 30.28 })
  // Presses right after a punch are ignored.
  await expect
    .poll(async () => user.press('立即打卡').then(user.texts), { timeout: 30_000 })
    .toContain('您所在位置不在打卡范围内')
  expect(user.sent('ClockIn')).toEqual([{ checkPlace: '岚雀大厦东门', latitude: 30.2741, longitude: 120.1551 }])

  await user.press('外出上报')
  await report(user, '拜访客户')
  await goTo(user, { address: '少年宫', latitude: 30.276 })
  await report(user, '现场验收')
  await user.press('外勤统计')
  await user.press('最早：')
  await user.sees('备注说明：拜访客户')
  await user.sees('少年宫')
  await expect.poll(() => user.page.getByTestId('map-marker').count()).toBe(2)
  expect(await user.page.getByTestId('map-line').getAttribute('data-points')).toBe('2')
})

test("The phone stands at the office unless the address asks for the browser's position; the host's place overrides both", async ({
  user,
}) => {
  await user.page.context().setGeolocation({ latitude: 30.2745, longitude: 120.1555 })
  await user.page.context().grantPermissions(['geolocation'])
  await user.press('考勤打卡')
  await user.settled()
  await user.sees('环城西路88号')

  await user.open({ route: 'PunchAttendancePage', settings: { position: 'browser' } })
  const checkPlace = '当前位置（30.27450, 120.15550）'
  await user.sees(checkPlace)
  await user.press('立即打卡')
  await user.sees('打卡成功')
  expect(user.sent('ClockIn')).toEqual([{ checkPlace, latitude: 30.2745, longitude: 120.1555 }])

  await goTo(user, { address: '岚雀大厦东门' })
})

test('A missed sign-out is corrected by an application, and the day is mended once it is agreed', async ({
  newUser,
}) => {
  const day = dayjs(sampleDays().unsigned)
  const user = await newUser({ route: 'PunchAttendancePage' })
  /** Selects the day in the calendar, after turning to its month if that has passed. */
  async function select(mark: string) {
    if (!day.isSame(dayjs(), 'month')) {
      await user.press(dayjs().format('YYYY年MM月'))
      await user.press(`${day.year()}年`)
      await turnWheels(user, { 月: day.month() })
      await user.sees(day.format('YYYY年MM月'))
    }
    await user.press('展开日历')
    await user.press(`${day.format('M月D日')}，${mark}`)
    await user.settled()
  }

  await select('存在异常')
  await user.press('考勤处理')
  await user.press('补卡申请#2')
  await user.press('确定')
  await user.sees('缺卡')
  await user.press('添加补卡时间')
  await turnWheels(user, { 时: 18, 分: 5 })
  await user.type('请输入补卡原因', '下班时忘记打卡')
  await user.press('确定')
  await user.sees(`${day.format('M月D日')}，提交过申请`)
  await user.press('考勤明细')
  await user.press('考勤审批')
  await user.sees(`补卡时间: ${day.format('MM月DD日')} 18:05`)
  await user.sees('审批中')

  // The second approver sees the first one's verdict above the button.
  for (const [as, button] of Object.entries({ lead: '同意', manager: '同意#2' })) {
    const other = approver(await newUser({ as, route: 'WaitingMeApprovalPage' }))
    await other.decide('补卡申请', button)
    await other.send()
  }

  await user.open({ route: 'PunchAttendancePage' })
  await select('提交过申请')
  await user.sees('18:05')
  await user.sees('(补卡)')
})

test('On an opened foldable the filters of the holidays keep their buttons in view', async ({ newUser }) => {
  const user = await newUser({ route: 'MyHolidaysPage' })
  await user.page.setViewportSize(openedFoldable)
  await user.press('年假')
  await user.press('全部类型')
  await user.press('手动发放')
  await user.press('确定')
  await user.press(dayjs().format('YYYY年'))
  await user.press('确定')
  await user.sees('手动发放')
})
