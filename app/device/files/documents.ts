import ReactNativeBlobUtil from 'react-native-blob-util'
import { encodedAddress } from '../requests/encodedAddress'
import { os } from '../system/os'

export interface LoadedDocument {
  /** The HTTP status. */
  status: number
  /** Hands the document to the phone's own viewer; fails when there is none. */
  open(): Promise<unknown>
}

/** Loads a PDF into the cache folder, in place of the last one of that name. */
export async function loadPdf(address: string, name: string): Promise<LoadedDocument> {
  const path = `${ReactNativeBlobUtil.fs.dirs.CacheDir}/${name}`
  const response = await ReactNativeBlobUtil.config({ path }).fetch('GET', encodedAddress(address))
  const { ios, android } = ReactNativeBlobUtil
  return {
    status: response.info().status,
    open: () => (os() === 'ios' ? ios.openDocument(path) : android.actionViewIntent(path, 'application/pdf')),
  }
}
