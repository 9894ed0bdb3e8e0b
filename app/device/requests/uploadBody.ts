import ReactNativeBlobUtil from 'react-native-blob-util'
import type { PickedFile } from '../media/photos'
import { os } from '../system/os'

/** The body of an upload: one part, named after the file. Phones read the file from its `uri` while they send it. */
export async function uploadBody({ uri, fileName }: PickedFile, type: string): Promise<FormData> {
  const body = new FormData()
  // React Native writes the part's name between quotes without escaping it.
  const name = fileName.replace(/["\\/\r\n]/g, '_')
  const path = uri.replace(/^file:\/\//, '')
  // An iPhone never ends a request whose file is missing, such as a photo that iCloud couldn't deliver.
  if (os() === 'ios' && path !== uri && !(await ReactNativeBlobUtil.fs.exists(decodeURIComponent(path))))
    throw new Error(`No such file: ${path}`)
  const file = { uri: os() === 'ios' ? path : uri, name, type }
  body.append(name, file as unknown as Blob)
  // React Native URL-encodes the file's name, though, and "照片.jpg" would be stored as "%E7%85%A7…".
  const parts = (body as unknown as { getParts(): { headers: Record<string, string> }[] }).getParts()
  parts[0].headers['content-disposition'] = `form-data; name="${name}"; filename="${name}"`
  return Object.assign(body, { getParts: () => parts })
}
