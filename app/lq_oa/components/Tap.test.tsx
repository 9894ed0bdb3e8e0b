import { expect, test, vi } from 'vitest'
import { openBlock } from '../../../test/app'
import { PeopleRow } from './form/peopleRows'
import { Tap } from './Tap'

test('a double tap does not confirm the question that its first tap asks', async () => {
  const remove = vi.fn()
  const app = await openBlock(page => (
    <Tap label="删除" onPress={() => page.confirm({ text: '确定删除吗？' }, remove)} />
  ))
  await app.doubleTap('删除', '确定')
  expect(remove).not.toHaveBeenCalled()
  await app.press('确定')
  expect(remove).toHaveBeenCalledTimes(1)
})

test("a double tap opens one of the host's pickers", async () => {
  const app = await openBlock(() => <PeopleRow label="负责人" onPick={() => {}} />)
  await app.doubleTap('负责人')
  expect(app.host.calls.filter(({ name }) => name === 'selectUserCallback')).toHaveLength(1)
})
