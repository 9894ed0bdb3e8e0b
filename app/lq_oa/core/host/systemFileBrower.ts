import { hostModule } from '../../../device/system/host'

/** The host's file browser. It resolves to the chosen file's local address, and rejects if the user cancels. */
export const systemFileBrower = {
  async openFileBrower(options?: unknown): Promise<{ url?: string } | undefined> {
    const open = hostModule('RNSystemFileBrower')?.openFileBrower
    return open ? open(options) : Promise.reject({ code: 404 })
  },
}
