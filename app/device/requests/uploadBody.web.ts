import type { PickedFile } from '../media/photos'

/**
 * A browser needs the chosen file's bytes. Paths on a phone, which the stand-in host can reply with, name no file here:
 * the path stands for the content.
 */
export async function uploadBody({ uri, fileName }: PickedFile, type: string): Promise<FormData> {
  const content = uri.startsWith('file:') ? new Blob([uri]) : await (await fetch(uri)).blob()
  const body = new FormData()
  body.append(fileName, new File([content], fileName, { type }))
  return body
}
