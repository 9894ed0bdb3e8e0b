import { type ImagePickerResponse, launchCamera, launchImageLibrary } from 'react-native-image-picker'

/** A local file that is to be uploaded. */
export interface PickedFile {
  uri: string
  fileName: string
  fileSize?: number
}

function files({ assets = [], errorCode, errorMessage }: ImagePickerResponse): PickedFile[] {
  if (errorCode) throw new Error(errorMessage ?? errorCode)
  return assets.flatMap(({ uri, fileName, fileSize, type }) => {
    if (!uri) return []
    const name = fileName ?? uri.slice(uri.lastIndexOf('/') + 1)
    // Android turns HEIC photos into JPEG and leaves them their name.
    return [{ uri, fileName: type === 'image/jpeg' ? name.replace(/\.hei[cf]$/i, '.jpg') : name, fileSize }]
  })
}

/**
 * At most `max` photos of the phone's library; empty when nothing was chosen. Rejects when it doesn't open or a photo
 * can't be read. Without "compatible" an iPhone hands over HEIC photos under the name of a JPEG.
 */
export async function photosFromLibrary(max: number) {
  const wish = { mediaType: 'photo', selectionLimit: max, assetRepresentationMode: 'compatible' } as const
  // Phones without Android's photo picker let the user choose as many as they like.
  return files(await launchImageLibrary(wish)).slice(0, max)
}

/** One photo of the back camera; empty when none was taken. Rejects when the camera doesn't start. */
export const photoFromCamera = async () => files(await launchCamera({ mediaType: 'photo', cameraType: 'back' }))
