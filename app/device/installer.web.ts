import type { Download } from './installer'

/** A browser can't install it. The file is downloaded and dropped, so that the progress and its dialog can be seen. */
export function downloadInstaller(address: string, onProgress: (written: number, total: number) => void): Download {
  const cut = new AbortController()
  const read = async () => {
    const answer = await fetch(address, { signal: cut.signal })
    const length = answer.headers.get('content-length')
    const pieces = answer.body?.getReader()
    let written = 0
    for (let piece = await pieces?.read(); piece?.value; piece = await pieces?.read()) {
      written += piece.value.length
      onProgress(written, length ? Number(length) : -1)
    }
    return {
      status: answer.status,
      path: `/cache/${Date.now()}.apk`,
      written,
      announced: length ? Number(length) : undefined,
      addresses: [address, answer.url || address],
    }
  }
  return { end: read(), stop: () => cut.abort() }
}
