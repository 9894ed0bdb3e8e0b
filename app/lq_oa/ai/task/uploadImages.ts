import type { BasePage } from '../../components/page/BasePage'
import { type PickingPage, pickMedia, type UploadedFile, upload } from '../../core/host/files'

/** Newer Android versions always refuse the storage permission, yet their photo picker works. */
const AiImageUploadDialog = { max: 4, always: true, ifAllowed: 'camera' } as const

/** Lets the user take a photo or choose some, and uploads them. They are handed on only when all are up. */
export function uploadImages(
  page: PickingPage & Pick<BasePage, 'showAndHideLoading'>,
  onUploaded: (files: UploadedFile[]) => void,
) {
  pickMedia(page, AiImageUploadDialog, async picked => {
    const stored: UploadedFile[] = []
    await upload(page, picked, {
      onBusy: isBusy => page.showAndHideLoading(isBusy),
      onStored: ([file]) => stored.push(file),
    })
    if (stored.length === picked.length) onUploaded(stored)
  })
}
