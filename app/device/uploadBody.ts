import { os } from './os'
import type { PickedFile } from './photos'

/** The body of an upload: one part that bears the file's name. Phones send the file from where it lies. */
export async function uploadBody({ uri, fileName }: PickedFile, type: string): Promise<FormData> {
  const body = new FormData()
  // The toolkit writes the part's name as it stands, so it must not end its own quotes.
  const name = fileName.replace(/["\r\n]/g, '_')
  const file = { uri: os() === 'ios' ? uri.replace(/^file:\/\//, '') : uri, name, type }
  body.append(name, file as unknown as Blob)
  return body
}
