import { fireEvent, render } from '@testing-library/react'
import { Text } from 'react-native'
import { expect, test, vi } from 'vitest'
import { openBlock } from '../../../../test/app'
import { FolderTree, Tree } from './Tree'

type Folder = { id?: number; name: string; children?: Folder[] }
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
  expect(onSelect.mock.calls).toEqual([[leave, expect.any(Function)]])
  await app.press('收起制度')
  await app.isGone('请假')
})

test('a node without an id stays open while others come and go above it, also when two say the same', async () => {
  const node = (name: string, reply: string) => ({ name, children: [{ name: reply }] })
  const tree = (...nodes: Folder[]) => (
    <Tree
      nodes={nodes}
      renderNode={({ name }, { toggle }) => (
        <Text role="button" onPress={toggle}>
          {name}
        </Text>
      )}
    />
  )
  const { container, rerender, getByText } = render(tree(node('一', '甲'), node('好', '乙'), node('好', '丙')))
  fireEvent.click(getByText('一'))
  rerender(tree(node('新', '丁'), node('一', '甲'), node('好', '乙'), node('好', '丙')))
  expect(container.textContent).toBe('新一甲好好')
  rerender(tree(node('一', '甲')))
  expect(container.textContent).toBe('一甲')
})
