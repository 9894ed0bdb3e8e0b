import { beforeEach, expect, test, vi } from 'vitest'
import { scriptUpdates } from './scriptUpdates.ts'

const client = vi.hoisted(() => ({
  UpdateState: { PENDING: 1, LATEST: 2 },
  InstallMode: { ON_NEXT_RESUME: 2 },
  notifyAppReady: vi.fn(),
  getUpdateMetadata: vi.fn(),
  checkForUpdate: vi.fn(),
  clearUpdates: vi.fn(),
}))
vi.mock('@code-push-next/react-native-code-push', () => ({ default: client }))

const packageHash = 'a1'.repeat(32)
// As the clients' own code puts the paths together: Android's, by `getAbsolutePath()`, begin with a slash.
const archive = { bundlePath: '/CodePush/index.android.bundle' }
const iosArchive = { bundlePath: 'CodePush/main.jsbundle' }
const install = vi.fn()
const download = vi.fn()

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  for (const call of [client.notifyAppReady, client.getUpdateMetadata, client.clearUpdates, install])
    call.mockReset().mockResolvedValue(null)
})

/** The update service offers a package, and the client has downloaded `loaded`. */
async function update(offered: object | null, loaded: object) {
  download.mockReset().mockImplementation(async progress => {
    progress({ receivedBytes: 1, totalBytes: 2 })
    return { ...loaded, install }
  })
  client.checkForUpdate.mockResolvedValue(offered && { packageHash, download, ...offered })
  const seen: unknown[] = []
  const on = {
    status: (now: string) => seen.push(now),
    progress: (received: number, total: number) => seen.push(received / total),
    wrongBuild: () => {},
  }
  const updates = scriptUpdates('key')
  // The second call comes while the first one runs.
  await Promise.all([updates?.install(on), updates?.install(on)])
  return seen
}

test.each<[what: string, offered: object | null, loaded: object, seen: unknown[]]>([
  ['a signed archive is installed', {}, archive, ['checking', 'downloading', 0.5, 'installing', 'installed']],
  ['also on iOS', {}, iosArchive, ['checking', 'downloading', 0.5, 'installing', 'installed']],
  ['a bare file, which nobody has checked, is not', {}, {}, ['checking', 'downloading', 0.5, 'failed']],
  [
    'nor is a bundle that was put beside the signed ones',
    {},
    { bundlePath: '/__MACOSX/index.android.bundle' },
    ['checking', 'downloading', 0.5, 'failed'],
  ],
  [
    'or deeper in their folder',
    {},
    { bundlePath: '/CodePush/__MACOSX/index.android.bundle' },
    ['checking', 'downloading', 0.5, 'failed'],
  ],
  [
    'a name that leads to another folder is not even downloaded',
    { packageHash: `${packageHash}/` },
    archive,
    ['checking', 'failed'],
  ],
  ['nor is a package that was rolled back', { failedInstall: true }, archive, ['checking', 'current']],
  ['without a package all is current', null, archive, ['checking', 'current']],
])('%s', async (_what, offered, loaded, seen) => {
  expect(await update(offered, loaded)).toEqual(seen)
  expect(install).toHaveBeenCalledTimes(seen.includes('installed') ? 1 : 0)
  expect(download).toHaveBeenCalledTimes(seen.includes('downloading') ? 1 : 0)
})

test('a package that waits for the restart is not replaced, and one that started well is confirmed first', async () => {
  client.getUpdateMetadata.mockResolvedValue({ packageHash })
  expect(await update({}, archive)).toEqual(['checking', 'installed'])
  client.notifyAppReady.mockRejectedValue(new Error('no client'))
  expect(await update({}, archive)).toEqual(['failed'])
  expect(download).not.toHaveBeenCalled()
})

test('a client that knows no current package clears its folder before a download, and keeps one that it knows', async () => {
  await update({}, archive)
  expect(client.clearUpdates).toHaveBeenCalledTimes(1)
  expect(client.clearUpdates).toHaveBeenCalledBefore(download)
  client.getUpdateMetadata.mockImplementation(async state => (state === client.UpdateState.LATEST ? archive : null))
  await update({}, archive)
  expect(client.clearUpdates).toHaveBeenCalledTimes(1)
  expect(download).toHaveBeenCalled()
})
