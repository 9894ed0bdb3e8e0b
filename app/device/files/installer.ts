import ReactNativeBlobUtil from 'react-native-blob-util'

/** How a download ended. */
export interface Downloaded {
  /** The HTTP status. */
  status: number
  /** Where the file lies. */
  path: string
  written: number
  /** The length that the server named, if it did. */
  announced?: number
  /** The requested address and those that it redirected to. */
  addresses: string[]
}

export interface Download {
  end: Promise<Downloaded>
  stop(): void
}

/** Loads an installer of the app into the cache folder, each time under a new name. */
export function downloadInstaller(address: string, onProgress: (written: number, total: number) => void): Download {
  const path = `${ReactNativeBlobUtil.fs.dirs.CacheDir}/${Date.now()}.apk`
  const job = ReactNativeBlobUtil.config({ path }).fetch('GET', address)
  job.progress({ interval: 250 }, onProgress)
  return {
    end: job.then(async response => {
      const { status, headers, redirects } = response.info()
      const length = Object.entries(headers).find(([name]) => name.toLowerCase() === 'content-length')?.[1]
      const { size } = await ReactNativeBlobUtil.fs.stat(path)
      return {
        status,
        path,
        written: Number(size),
        announced: length === undefined ? undefined : Number(length),
        addresses: [address, ...(redirects ?? [])],
      }
    }),
    stop: () => void job.cancel(),
  }
}
