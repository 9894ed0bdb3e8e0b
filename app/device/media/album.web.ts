import type { DownloadedImage } from './album'

/**
 * A browser's album is its download folder. The stand-in host records each save, and answers in the browser's place
 * when `nativeHost.answers.saveToAlbum` is true (saved) or false (refused).
 */
export async function downloadImage(address: string, fileName: string): Promise<DownloadedImage> {
  const response = await fetch(address)
  const image = await response.blob()
  return {
    status: response.status,
    async saveToAlbum() {
      const answer = window.nativeHost?.answers.saveToAlbum
      if (answer === false) throw new Error('The album refused the image')
      window.nativeHost?.calls.push({ name: 'saveToAlbum', args: [address, fileName] })
      if (answer) return
      const href = URL.createObjectURL(image)
      Object.assign(document.createElement('a'), { href, download: fileName }).click()
      setTimeout(() => URL.revokeObjectURL(href), 60_000)
    },
  }
}
