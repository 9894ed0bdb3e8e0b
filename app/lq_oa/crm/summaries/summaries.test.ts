import { expect, test } from 'vitest'
import { openScreen } from '../../../../test/app'

const summarySave = 'v1/Crm/SummarySave'

test('a new summary needs its time and content, and shows at the clue until it is deleted', async () => {
  const day = new Date().toLocaleDateString('sv')
  const app = await openScreen('ClueDetailPage', { id: 'clue1' })
  await app.press('写纪要')
  await app.press('提交')
  await app.sees('请选择洽谈时间')
  await app.press('洽谈时间')
  await app.sees('选择日期')
  await app.press('取消')
  await app.pickDate('洽谈时间', `${day} 14:05`)
  await app.sees(`${day} 14:05`)
  await app.press('提交')
  await app.sees('请输入洽谈内容')
  await app.type('洽谈内容', '上门演示 ')
  await app.press('线下面聊')
  await app.press('提交')
  await app.sees('2条')
  expect(app.sent(summarySave)).toEqual([
    {
      projectId: 'clue1',
      followType: 2,
      followTime: `${day} 14:05:00`,
      content: '上门演示 ',
      fileList: [],
      audioList: [],
    },
  ])

  await app.press('上门演示')
  await app.sees('线下面聊')
  await app.press('编辑')
  await app.type('洽谈内容', '改期演示')
  await app.press('提交')
  await app.isOn('SummaryDetailPage')
  await app.sees('改期演示')
  await app.press('返回')
  await app.press('改期演示')
  await app.press('删除此纪要')
  await app.sees('1条')
  expect(app.stack()).toEqual(['ClueDetailPage'])
})

test('stored recordings go back by their own ids until the list changes, then by those of their files', async () => {
  const app = await openScreen('SummaryDetailPage', { id: 'summary1', itemDic: { customName: '华南精密' } })
  await app.press('现场洽谈')
  expect(await app.isOn('AudioPlayPage')).toEqual({
    title: '现场洽谈.wav',
    fileSize: '312.54KB',
    filepath: expect.stringMatching(/\.wav\?token=u1-.+&os=android$/),
  })
  await app.press('返回')

  await app.press('编辑')
  const { itemDic } = await app.isOn('EditSummaryPage')
  const [{ audioId, audioFile }] = itemDic.audioFiles ?? []
  await app.press('提交')
  await app.isOn('SummaryDetailPage')
  await app.answered()
  const { followTime, content, attachFiles } = itemDic
  const fileList = [attachFiles?.[0].fileId]
  expect(app.sent(summarySave)).toEqual([
    {
      projectId: 'project1',
      summaryId: 'summary1',
      followType: 2,
      followTime,
      content,
      fileList,
      audioList: [{ audioId, content: '' }],
    },
  ])

  app.host.answers.pickAudio = new File(['声音'], '补充.mp3')
  await app.press('编辑')
  await app.press('录音文件:')
  await app.press('选取文件（仅限音频）')
  await app.sees('补充.mp3')
  await app.within('补充.mp3').press('删除')
  await app.isGone('补充.mp3')
  await app.press('提交')
  await app.isOn('SummaryDetailPage')
  expect(app.sent(summarySave)[1].audioList).toEqual([{ audioId: audioFile?.fileId, content: '' }])
})
