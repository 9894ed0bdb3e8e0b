import { expect, test, vi } from 'vitest'

const dictionary = { eAskLeaveType: [{ name: '年假', value: 3 }] }

/** Starts the app's modules anew, with the storage that the last run left. */
async function newRun(answer: () => Promise<Response>) {
  vi.resetModules()
  const asked = vi.fn(answer)
  globalThis.fetch = asked
  const { enumlistCheck } = await import('./enums')
  return { asked, nameOf: (code: string) => new Promise(named => enumlistCheck('eAskLeaveType', code, named)) }
}

test('codes get their names by one request a run, and from the last copy when the service gives none', async () => {
  const first = await newRun(async () => Response.json({ status: 1, data: dictionary }))
  expect(await first.nameOf('3')).toBe('年假')
  expect(await first.nameOf('3')).toBe('年假')
  expect(first.asked).toHaveBeenCalledTimes(1)
  await vi.waitFor(() => expect(localStorage.getItem('approvalData')).toContain('年假'), 10_000)

  for (const none of [() => Promise.reject(new Error('offline')), async () => Response.json({ status: 0 })])
    expect(await (await newRun(none)).nameOf('3')).toBe('年假')
})
