import { expect, test, vi } from 'vitest'
import { openBlock } from '../../../../test/app'
import { FolderTree } from './Tree'

type Folder = { id: number; name: string; children?: Folder[] }
const leave = { id: 3, name: '请假' }
const folders: Folder[] = [{ id: 1, name: '制度', children: [{ id: 2, name: '人事', children: [leave] }] }]

test('folders open level by level, and only a tap on a name selects', async () => {
  const onSelect = vi.fn()
  const app = await openBlock(() => <FolderTree nodes={folders} onSelect={onSelect} />)
  await app.press('展开制度')
  await app.sees('人事')
  expect(app.shows('请假')).toBe(false)
  await app.press('展开人事')
  await app.press('请假')
  expect(onSelect.mock.calls).toEqual([[leave]])
  await app.press('收起制度')
  await app.isGone('请假')
})
