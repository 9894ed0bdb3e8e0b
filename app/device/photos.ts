import { type ImagePickerResponse, launchCamera, launchImageLibrary } from 'react-native-image-picker'

/** A local file on its way to the service. */
export interface PickedFile {
  uri: string
  fileName: string
  fileSize?: number
}

const files = ({ assets }: ImagePickerResponse): PickedFile[] =>
  (assets ?? []).flatMap(({ uri, fileName, fileSize }) =>
    uri ? [{ uri, fileName: fileName ?? uri.slice(uri.lastIndexOf('/') + 1), fileSize }] : [],
  )

/** Photos of the phone's library; empty when nothing was chosen. */
export const photosFromLibrary = async (max: number) =>
  files(await launchImageLibrary({ mediaType: 'photo', selectionLimit: max }))

/** One photo of the back camera. */
export const photoFromCamera = async () => files(await launchCamera({ mediaType: 'photo', cameraType: 'back' }))
