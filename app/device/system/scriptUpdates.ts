import CodePush, { type LocalPackage } from '@code-push-next/react-native-code-push'

/** How far an update of the bundle has come. */
export type UpdateStatus =
  'checking' | 'downloading' | 'waiting' | 'installing' | 'current' | 'ignored' | 'installed' | 'failed'

interface Installation {
  status(now: UpdateStatus): void
  progress(received: number, total: number): void
  wrongBuild(found: unknown): void
}

export interface ScriptUpdates {
  /** Whether the service has a newer package for this build. */
  isNewer(): Promise<boolean>
  /** Downloads and installs it, if it is signed with the key that is built into the host. One at a time. */
  install(on: Installation): void
  /** Confirms that the running bundle has started well. Otherwise the next start rolls back to the previous one. */
  confirm(): void
  restart(): void
}

type Loaded = LocalPackage & { bundlePath?: string }

/** The client keeps a package in a folder of this name, so "../x" or another spelling of a hash would replace other files. */
const isHash = (name: string) => /^[\da-f]{64}$/.test(name)

/**
 * The client checks the signature of an archive only, and would run any other file as it is. What an archive holds outside
 * of the signed folder, or deeper in it, may be left out of the check, too. Android's path begins with a slash.
 */
const isSigned = ({ bundlePath }: Loaded) => /^\/?CodePush\/[^/]+$/.test(bundlePath ?? '')

async function install(deploymentKey: string, on: Installation) {
  // First of all: the next start must not roll back to a package that a download could replace.
  await CodePush.notifyAppReady()
  on.status('checking')
  // One that is there already only waits for the restart.
  if (await CodePush.getUpdateMetadata(CodePush.UpdateState.PENDING)) return on.status('installed')
  const update = await CodePush.checkForUpdate(deploymentKey, on.wrongBuild)
  // One that has been rolled back isn't tried again.
  if (!update || update.failedInstall) return on.status('current')
  if (!isHash(update.packageHash)) throw new Error('The package has no hash')
  // A refused archive may have deleted the description of the current package, which the client then no longer knows. It would
  // load any file into that package's folder, and the next start would run it.
  if (!(await CodePush.getUpdateMetadata(CodePush.UpdateState.LATEST))) CodePush.clearUpdates()
  on.status('downloading')
  const loaded: Loaded = await update.download(({ receivedBytes, totalBytes }) =>
    on.progress(receivedBytes, totalBytes),
  )
  if (!isSigned(loaded)) throw new Error('The package is not signed')
  on.status('installing')
  await loaded.install(CodePush.InstallMode.ON_NEXT_RESUME)
  on.status('installed')
}

let isInstalling = false

/** The update client, for the app's key at the update service. */
export const scriptUpdates = (deploymentKey: string): ScriptUpdates | undefined => ({
  isNewer: async () => !!(await CodePush.checkForUpdate(deploymentKey)),
  async install(on) {
    if (isInstalling) return
    isInstalling = true
    try {
      await install(deploymentKey, on)
    } catch (error) {
      console.log(error)
      on.status('failed')
    } finally {
      isInstalling = false
    }
  },
  confirm: () => void CodePush.notifyAppReady(),
  restart: () => CodePush.restartApp(),
})
