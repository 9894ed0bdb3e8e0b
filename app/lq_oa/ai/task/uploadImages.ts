import type { BasePage } from '../../components/page/BasePage'
import { type PickingPage, pickMedia, type UploadedFile, upload } from '../../core/host/files'

const AiImageUploadDialog = { max: 4, always: true }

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
