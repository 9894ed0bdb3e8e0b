import CodePush from '@code-push-next/react-native-code-push'

/** How far an update of the bundle has come. */
export type UpdateStatus =
  'checking' | 'downloading' | 'waiting' | 'installing' | 'current' | 'ignored' | 'installed' | 'failed'

export interface ScriptUpdates {
  /** Whether the service has a newer package for this build. */
  isNewer(): Promise<boolean>
  /** Downloads and installs it. The host's client refuses a package whose signature doesn't fit its built-in key. */
  install(on: {
    status(now: UpdateStatus): void
    progress(received: number, total: number): void
    wrongBuild(found: unknown): void
  }): void
  /** Confirms that the running bundle has started well. Otherwise the next start rolls back to the previous one. */
  confirm(): void
  restart(): void
}

const names = new Map<CodePush.SyncStatus, UpdateStatus>([
  [CodePush.SyncStatus.CHECKING_FOR_UPDATE, 'checking'],
  [CodePush.SyncStatus.DOWNLOADING_PACKAGE, 'downloading'],
  [CodePush.SyncStatus.AWAITING_USER_ACTION, 'waiting'],
  [CodePush.SyncStatus.INSTALLING_UPDATE, 'installing'],
  [CodePush.SyncStatus.UP_TO_DATE, 'current'],
  [CodePush.SyncStatus.UPDATE_IGNORED, 'ignored'],
  [CodePush.SyncStatus.UPDATE_INSTALLED, 'installed'],
  [CodePush.SyncStatus.UNKNOWN_ERROR, 'failed'],
])

/** The update client, for the app's key at the update service. */
export const scriptUpdates = (deploymentKey: string): ScriptUpdates | undefined => ({
  isNewer: async () => !!(await CodePush.checkForUpdate(deploymentKey)),
  install: on =>
    CodePush.sync(
      { deploymentKey, installMode: CodePush.InstallMode.ON_NEXT_RESUME },
      status => {
        const name = names.get(status)
        if (name) on.status(name)
      },
      ({ receivedBytes, totalBytes }) => on.progress(receivedBytes, totalBytes),
      on.wrongBuild,
      // The status "failed" has reported it already.
    ).catch(console.log),
  confirm: () => void CodePush.notifyAppReady(),
  restart: () => CodePush.restartApp(),
})
