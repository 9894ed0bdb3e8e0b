// The phone's files, in memory (`phone.files`, bytes by path), and the native modules that work with them.
import type { Callback, Device, NativeModules } from './device.ts'

type Headers = Record<string, string>

export const pathOf = (uri: string) => (uri.startsWith('file:') ? decodeURIComponent(new URL(uri).pathname) : uri)

const failure = (code: string, message: string) => Object.assign(new Error(message), { code })

export function fileLibraries({ files, album }: Device): Record<string, NativeModules> {
  const read = (path: string) => {
    const bytes = files.get(path)
    if (!bytes) throw failure('ENOENT', `No such file: ${path}`)
    return bytes
  }
  async function download({ path }: { path: string }, method: string, url: string, headers: Headers) {
    const response = await fetch(url, { method, headers })
    files.set(path, Buffer.from(await response.arrayBuffer()))
    return { status: response.status, headers: Object.fromEntries(response.headers) }
  }
  return {
    'react-native-blob-util': {
      ReactNativeBlobUtil: {
        DocumentDir: '/documents',
        CacheDir: '/cache',
        DownloadDir: '/downloads',
        exists: (path: string, answer: Callback) => answer(files.has(path), false),
        stat: (path: string, answer: Callback) =>
          files.has(path) ? answer(null, { path, size: read(path).length }) : answer(`No such file: ${path}`),
        slice: async (from: string, to: string, start: number, end: number) =>
          void files.set(to, read(from).subarray(start, end)),
        unlink(path: string, answer: Callback) {
          files.delete(path)
          answer(null)
        },
        fetchBlob: (
          options: { path: string },
          _task: string,
          method: string,
          url: string,
          headers: Headers,
          _body: unknown,
          answer: Callback,
        ) =>
          void download(options, method, url, headers).then(
            info => answer(null, 'path', options.path, info),
            error => answer(error.message),
          ),
      },
    },
    '@react-native-documents/picker': {
      RNDocumentPicker: {
        // The user picks the first file in /downloads, and cancels when there is none.
        async pick() {
          const path = [...files.keys()].find(one => one.startsWith('/downloads/'))
          if (!path) throw failure('OPERATION_CANCELED', 'The user cancelled')
          return [{ uri: `file://${encodeURI(path)}`, name: path.split('/').at(-1), nativeType: 'audio/mpeg' }]
        },
        keepLocalCopy: async (wish: { files: { uri: string; fileName: string }[] }) =>
          wish.files.map(({ uri, fileName }) => {
            files.set(`/cache/${fileName}`, read(pathOf(uri)))
            return { status: 'success', sourceUri: uri, localUri: `file:///cache/${encodeURIComponent(fileName)}` }
          }),
      },
    },
    '@react-native-camera-roll/camera-roll': {
      RNCCameraRoll: {
        async saveToCameraRoll(uri: string) {
          album.push(read(pathOf(uri)))
          return { node: { image: { uri } } }
        },
      },
      RNCCameraRollPermission: {},
    },
  }
}
