import { expect, test } from './journey.ts'
import { approver } from './steps.ts'

test('A chosen picture goes up, shows in the list and opens in the viewer; a document opens in the preview', async ({
  newUser,
}) => {
  const user = await newUser({ route: 'Blocks', params: { only: '附件与文件' }, os: 'ios' })
  const { page } = user
  const picture = Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==',
    'base64',
  )
  await user.press('同意')
  await user.press('附件:')
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), user.press('选取照片')])
  // The picture is served only with the login token in its address.
  const shown = page.waitForResponse(response => /1%23\.png\?token=\w/.test(response.url()))
  await chooser.setFiles([
    { name: '现场 1#.png', mimeType: 'image/png', buffer: picture },
    { name: '报告.docx', mimeType: '', buffer: Buffer.from('x') },
    { name: '空.png', mimeType: 'image/png', buffer: Buffer.alloc(0) },
    { name: '之后.png', mimeType: 'image/png', buffer: picture },
  ])
  await user.sees('文件内容为空，请重新选择')
  // The toast covers the list for a moment.
  await user.sees('报告.docx (1B)')
  expect((await user.texts()).filter(text => text.startsWith('之后')).length).toBe(0)

  expect(Buffer.compare(await (await shown).body(), picture)).toBe(0)
  await user.press('预览#3')
  await page.getByRole('heading', { name: '预览' }).waitFor()
  await page.waitForFunction(
    () => document.querySelector<HTMLImageElement>('[aria-label="图片"] img')?.naturalWidth === 1,
  )
  await user.press('返回')
  await user.press('预览#4')
  await page.frameLocator('iframe').getByRole('heading', { name: '报告.docx' }).waitFor()

  // The sample files on this page don't exist.
  user.allowErrors(/ERR_CONNECTION_REFUSED/)
})

test('A double tap on "保存" of a travel line neither sends nor discards the application below', async ({
  newUser,
}) => {
  const lin = await newUser({ route: 'NewApprovalListPage' })
  await lin.press('差旅报销')
  await lin.press('+增加报销单')
  await lin.press('日期')
  await lin.press('确定')
  await lin.type('请输入地址', '广州-上海')
  await lin.type('请输入天数', '2')
  // Below the left half of the button lies "取消".
  await lin.page.getByRole('button', { name: '保存' }).dblclick({ position: { x: 60, y: 20 } })
  await lin.sees('起止地点:广州-上海')
  await lin.settled()
  await lin.sees('+增加报销单')
  expect(lin.sent('v1/approvalapply/add')).toEqual([])
})

test('A double tap that closes a sheet does not press the button below it', async ({ newUser }) => {
  const lin = await newUser({ route: 'WaitingMeApprovalPage', os: 'ios' }).then(approver)
  await lin.press('同意')
  await lin.decide('费用报销', '同意')
  await lin.settled()
  const before = await lin.texts()
  await lin.press('上传附件')
  await lin.page.getByText('取消').dblclick()
  await expect.poll(lin.texts).toEqual(before)
})
