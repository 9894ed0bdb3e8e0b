import { expect, test, vi } from 'vitest'
import { awake } from './awake.ts'

const phone = vi.hoisted(() => ({ awake: new Set<string>(), hasModule: true }))
const module = {
  activate: async (tag: string) => phone.awake.add(tag),
  deactivate: async (tag: string) => phone.awake.delete(tag),
}
vi.mock('expo-modules-core', () => ({ requireOptionalNativeModule: () => (phone.hasModule ? module : null) }))

test('the phone stays awake until the last upload has ended, however it did', async () => {
  const ends: (() => void)[] = []
  const upload = () => awake(() => new Promise<void>(done => ends.push(done)))
  const uploads = [upload(), upload()]
  const lost = awake(() => Promise.reject(new Error('lost')))
  await expect(lost).rejects.toThrow('lost')
  expect(phone.awake.size).toBe(2)
  for (const [i, running] of uploads.entries()) {
    ends[i]()
    await running
    expect(phone.awake.size).toBe(1 - i)
  }
  phone.hasModule = false
  await expect(awake(async () => 'sent')).resolves.toBe('sent')
})
