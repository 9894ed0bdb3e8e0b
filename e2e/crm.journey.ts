import { melody } from '../office/crm/melody.ts'
import { expect, test } from './journey.ts'
import { approver, openedFoldable } from './steps.ts'

test('A clue is added, assigned, initiated and signed', async ({ user, newUser }) => {
  const wu = approver(await newUser({ as: 'lead', route: 'WaitingMeApprovalPage' }))
  async function agree(kind: string) {
    await wu.decide(kind, '同意')
    await wu.press('确定')
    await wu.press('完成')
    await wu.sees('待我审批')
    await wu.settled()
  }

  await user.press('更多#2')
  await user.press('客户管理')
  await user.press('添加线索')
  const clue = {
    企业名称: '晨光花店',
    意向需求: '门店排班',
    所在行业: '零售',
    详细地址: '花城大道1号',
    主营业务: '鲜花',
    联系人名: '周敏',
    联系职务: '店长',
    联系电话: '13700001111',
  }
  for (const [label, text] of Object.entries(clue)) await user.type(label, text)
  await user.press('提交')
  await user.sees('联系人：周敏')
  await user.press('分配')
  await user.press('林晓岚')
  await user.press('选好了')
  await user.sees('分配成功')

  await user.press('我跟进的')
  await user.settled()
  await user.press('晨光花店')
  await user.sees('线索详情')
  await user.press('立项')
  await user.type('项目名称', '晨光排班一期')
  await user.press('提交')
  await user.sees('查看审批')
  await agree('项目立项')

  await user.press('返回')
  await user.press('项目')
  await user.sees('晨光排班一期')
  await user.press('签约')
  await user.sees('项目签约')
  await user.press('提交')
  await user.sees('提交成功')
  await agree('合同签约')

  await user.press('已签约')
  await user.settled()
  await user.press('晨光排班一期')
  await user.sees('项目详情')
  await user.sees('变更状态')
})

test('A summary gets a recording of three chunks, which plays and can be sought', async ({ newUser }) => {
  const user = await newUser({ route: 'ProjectDetailPage', params: { id: 'signed1' } })
  const recording = Buffer.from(melody(800))
  await user.press('写纪要')
  await user.press('洽谈时间')
  await user.press('确定')
  await user.type('洽谈内容', '确认了上线计划')
  await user.press('录音文件')
  const chooser = user.page.waitForEvent('filechooser')
  await user.press('选取文件（仅限音频）')
  await (await chooser).setFiles({ name: '上线会议 #1.wav', mimeType: 'audio/wav', buffer: recording })
  await user.sees('上线会议 #1.wav (6.10MB)')
  await user.press('提交')
  await user.sees('项目详情')

  await user.press('确认了上线计划')
  await user.press('上线会议 #1')
  await user.page.setViewportSize(openedFoldable)
  await user.sees('00:13:20')
  const player = user.page.getByTestId('player')
  const position = () => player.evaluate((element: HTMLVideoElement) => element.currentTime)
  await user.page.getByRole('slider').fill('700')
  await expect.poll(position, { timeout: 20_000 }).toBeGreaterThan(700.5)

  const served = await user.page.request.get(String(await player.getAttribute('src')))
  expect(Buffer.compare(await served.body(), recording)).toBe(0)
})
