import { CameraRoll } from '@react-native-camera-roll/camera-roll'
import { Platform } from 'react-native'
import ReactNativeBlobUtil from 'react-native-blob-util'
import { PERMISSIONS, request } from 'react-native-permissions'
import { encodedAddress } from '../requests/encodedAddress'
import { os } from '../system/os'

export interface DownloadedImage {
  /** The HTTP status. */
  status: number
  /** Puts the image into the photo album; rejects when the album refuses. iOS asks for its permission by itself. */
  saveToAlbum(): Promise<void>
}

/** Downloads an image into the app's documents folder, where it stays. Rejects when there is no connection. */
export async function downloadImage(address: string, fileName: string): Promise<DownloadedImage> {
  // The name may hold an id from a response, which must not lead out of the folder.
  const path = `${ReactNativeBlobUtil.fs.dirs.DocumentDir}/${fileName.replace(/[^\w.-]/g, '_')}`
  const response = await ReactNativeBlobUtil.config({ path }).fetch('GET', encodedAddress(address))
  return {
    status: response.info().status,
    async saveToAlbum() {
      // Before Android 10 the album is a folder of the shared storage.
      if (Platform.OS === 'android' && Platform.Version < 29) await request(PERMISSIONS.ANDROID.WRITE_EXTERNAL_STORAGE)
      await CameraRoll.saveAsset(`file://${path}`, { type: 'photo' }).catch(error => {
        // An app that may only add photos can't find the saved one again. iOS reports that as a failure without a cause.
        if (os() !== 'ios' || error.code !== 'E_UNABLE_TO_SAVE' || error.userInfo) throw error
      })
    },
  }
}
