/*
 * Chooses photos through a file input that is never put into the page, and gives each chosen file
 * an object URL as its `uri`.
 */
import type { PickedFile } from './photos'

/** Both the library and the camera are the browser's own choice of files. */
const chosen = (max: number, capture?: boolean) =>
  new Promise<PickedFile[]>(resolve => {
    const input = document.createElement('input')
    // The input only knows one or several, so the exact `max` is applied to the result.
    Object.assign(input, { type: 'file', accept: 'image/*', multiple: max > 1 })
    if (capture) input.setAttribute('capture', 'environment')
    input.onchange = () =>
      resolve(
        [...(input.files ?? [])]
          .slice(0, max)
          .map(file => ({ uri: URL.createObjectURL(file), fileName: file.name, fileSize: file.size })),
      )
    // Without this the promise would stay pending when the user closes the dialog.
    input.oncancel = () => resolve([])
    input.click()
  })

export const photosFromLibrary = (max: number) => chosen(max)
export const photoFromCamera = () => chosen(1, true)
