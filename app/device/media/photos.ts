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

/** Pulled down, a picker of an iPhone that isn't full-screen answers twice, which ends the app. */
const wish = { mediaType: 'photo', presentationStyle: 'fullScreen' } as const

/** How long an open picker keeps others from opening. One that never answers must not do that for ever. */
const patience = 60_000
let openedAt = Number.NEGATIVE_INFINITY

/**
 * Opens the library or the camera, unless one of them is open or its photos are still loading from iCloud: an iPhone would
 * answer the second call with both, which ends the app, too.
 */
async function pick(launch: () => Promise<ImagePickerResponse>) {
  const now = performance.now()
  if (now < openedAt + patience) return []
  openedAt = now
  try {
    return files(await launch())
  } finally {
    if (openedAt === now) openedAt = Number.NEGATIVE_INFINITY
  }
}

/**
 * At most `max` photos of the phone's library; empty when nothing was chosen. Rejects when it doesn't open or a photo
 * can't be read. Without "compatible" an iPhone hands over HEIC photos under the name of a JPEG.
 */
export async function photosFromLibrary(max: number) {
  const photos = await pick(() =>
    launchImageLibrary({ ...wish, selectionLimit: max, assetRepresentationMode: 'compatible' }),
  )
  // Phones without Android's photo picker let the user choose as many as they like.
  return photos.slice(0, max)
}

/** One photo of the back camera; empty when none was taken. Rejects when the camera doesn't start. */
export const photoFromCamera = () => pick(() => launchCamera({ ...wish, cameraType: 'back' }))
