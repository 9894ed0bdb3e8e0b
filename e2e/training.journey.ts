import { documentPassword } from '../office/accounts.ts'
import type { User } from '../tools/browser/user.ts'
import { expect, test } from './journey.ts'

/** A finger moves to the left across the question. */
async function swipe({ page, settled }: User) {
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: x ? [{ x, y: 240 }] : [] })
  await touch('touchStart', 300)
  for (const x of [260, 220, 180]) await touch('touchMove', x)
  await touch('touchEnd')
  await settled()
}

test('An exam is answered across a restart, saved, handed in and reviewed', async ({ user }) => {
  await user.open({ route: 'QuestionSurveyPage' })
  await user.press('信息安全知识考试')
  await user.press('报告信息安全员')
  await swipe(user)
  await user.press('开启短信验证')
  await user.press('定期更换密码')

  await user.open({ route: 'QuestionSurveyPage' })
  await user.press('信息安全知识考试')
  await user.sees('单选题')
  for (let page = 0; page < 3; page++) await swipe(user)
  await user.sees('第2题已答')
  await user.press('暂存')
  await user.sees('暂存成功')
  await user.settled()

  await user.press('暂存')
  await user.sees('办公环境调查')
  await user.settled()
  await user.press('信息安全知识考试')
  await user.sees('单选题')
  await swipe(user)
  await swipe(user)
  await user.type('请输入你的回答', '锁定屏幕')
  await swipe(user)
  await user.press('交卷并查看结果')
  await user.sees('提交成功')
  const sent = user.sent('AddMeQuestionnaire').at(-1)
  expect(JSON.parse(sent.controlValue).map(({ value }: { value: unknown }) => value)).toEqual([1, [2, 0], '锁定屏幕'])

  await user.press('已完成')
  await user.sees('得分：100')
  await user.settled()
  await user.press('信息安全知识考试')
  await user.sees('恭喜你，你答对了')
})

test('A mouse turns the page without choosing the option under it', async ({ newUser }) => {
  const user = await newUser({ route: 'QuestionSurveyDetailPage', params: { questionnaireId: 'q1', status: 0 } })
  await user.page.getByText('报告信息安全员').hover()
  await user.page.mouse.down()
  await user.page.mouse.move(30, 240, { steps: 6 })
  await user.page.mouse.up()
  await user.sees('多选题')
  await expect(user.page.locator('[aria-checked=true]')).toHaveCount(0)
})

test('A training is completed with its video: sought, sped up, in full screen and back', async ({ user }) => {
  const video = () =>
    user.page
      .getByTestId('player')
      .last()
      .evaluate(({ currentTime, duration, playbackRate, paused, videoWidth }: HTMLVideoElement) => ({
        currentTime,
        duration,
        playbackRate,
        paused,
        videoWidth,
      }))
  await user.open({ route: 'TrainingNoticePage' })
  await user.press('办公系统使用入门')
  await user.sees('/0:01:00')
  await user.press('暂停')
  await user.sees('播放')
  await user.page.getByRole('slider').fill('30')
  await user.press('x1')
  await user.sees('0:00:30/0:01:00')
  await expect.poll(video).toEqual({ currentTime: 30, duration: 60, playbackRate: 1.25, paused: true, videoWidth: 480 })

  await user.press('全屏')
  await expect.poll(async () => (await video()).currentTime).toBeGreaterThan(30.5)
  await user.page.touchscreen.tap(180, 300)
  await user.press('退出全屏')
  await user.press('完成提交')
  await user.sees('培训已完成')
  await user.press('已完成')
  await user.sees('新员工入职引导')
  await user.sees('办公系统使用入门')
})

test('A locked document is opened, commented and moved', async ({ user }) => {
  await user.open({ route: 'DocumentMainList' })
  await user.press('薪酬调整方案')
  await user.type('请输入密码', '123')
  await user.press('确定')
  await user.sees('密码错误')
  await user.type('请输入密码', documentPassword)
  await user.press('确定')
  await user.sees('文档详情')
  await user.press('评论')
  await user.type('评论文档', '同意这个方案')
  await user.press('发表')
  await user.sees('评论成功')
  await user.sees('同意这个方案')
  await user.press('关闭')
  await user.press('返回')
  await user.settled()

  await user.press('更多#2')
  await user.press('移动')
  await user.press('归档')
  await user.press('同时保留')
  await user.press('移至目录（归档）')
  await user.sees('移动成功')
  await user.press('目录')
  await user.press('归档')
  await user.settled()
  expect((await user.texts()).filter(text => /方案|手册/.test(text))).toEqual(['薪酬调整方案'])
  expect(user.sent('DocumentMove')).toMatchObject([{ ids: ['d2'], documentFolderId: 'f5', isCopy: false }])
})
