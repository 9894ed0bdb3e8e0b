import { expect, test } from 'vitest'
import { openBlock } from '../../../../test/app'
import { FileList } from './FileList'

test('a record counts its files, and a press on a row previews that file', async () => {
  const files = [
    { fileName: '说明.docx', filePath: 'https://files.test/a.docx', fileSizeStr: '1MB' },
    null,
    { fileName: '现场.png', filePath: 'https://files.test/b.png' },
  ]
  const app = await openBlock(() => (
    <>
      <FileList files={null} />
      <FileList files={files} />
    </>
  ))
  await app.sees('2个附件')
  expect(app.shows('0个附件')).toBe(false)
  await app.press('现场.png (0KB)')
  expect(await app.isOn('ImageShow')).toMatchObject({ images: [{ url: 'https://files.test/b.png' }] })
})
