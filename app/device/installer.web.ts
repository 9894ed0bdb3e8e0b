import type { Download } from './installer'

/** A browser has no place for an installer: the file is read to its end, so that all around it can be seen, and dropped. */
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
