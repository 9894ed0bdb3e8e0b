import type { Download } from './installer'

/** A browser can't install it. The file is downloaded and dropped, so that the progress and its dialog can be seen. */
export function downloadInstaller(address: string, onProgress: (written: number, total: number) => void): Download {
  const controller = new AbortController()
  const read = async () => {
    const response = await fetch(address, { signal: controller.signal })
    const length = response.headers.get('content-length')
    const pieces = response.body?.getReader()
    let written = 0
    for (let piece = await pieces?.read(); piece?.value; piece = await pieces?.read()) {
      written += piece.value.length
      onProgress(written, length ? Number(length) : -1)
    }
    return {
      status: response.status,
      path: `/cache/${Date.now()}.apk`,
      written,
      announced: length ? Number(length) : undefined,
      addresses: [address, response.url || address],
    }
  }
  return { end: read(), stop: () => controller.abort() }
}
