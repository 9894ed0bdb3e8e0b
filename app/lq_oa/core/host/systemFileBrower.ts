import { hostModule } from '../../../device/host'

/** The host's file browser. It replies with the chosen file's local address, or refuses when the user backs out. */
export const systemFileBrower = {
  async openFileBrower(options?: unknown): Promise<{ url?: string } | undefined> {
    const open = hostModule('RNSystemFileBrower')?.openFileBrower
    return open ? open(options) : Promise.reject({ code: 404 })
  },
}
