// The phone's files, in memory (`phone.files`, bytes by path), and the native modules that work with them.

export const pathOf = uri => (uri.startsWith('file:') ? decodeURIComponent(new URL(uri).pathname) : uri)

const failure = (code, message) => Object.assign(new Error(message), { code })

export function fileLibraries({ files, album }) {
  const read = path => {
    if (!files.has(path)) throw failure('ENOENT', `No such file: ${path}`)
    return files.get(path)
  }
  async function download({ path }, method, url, headers) {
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
        exists: (path, answer) => answer(files.has(path), false),
        stat: (path, answer) =>
          files.has(path) ? answer(null, { path, size: files.get(path).length }) : answer(`No such file: ${path}`),
        slice: async (from, to, start, end) => void files.set(to, read(from).subarray(start, end)),
        unlink(path, answer) {
          files.delete(path)
          answer(null)
        },
        fetchBlob: (options, _task, method, url, headers, _body, answer) =>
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
        keepLocalCopy: async wish =>
          wish.files.map(({ uri, fileName }) => {
            files.set(`/cache/${fileName}`, read(pathOf(uri)))
            return { status: 'success', sourceUri: uri, localUri: `file:///cache/${encodeURIComponent(fileName)}` }
          }),
      },
    },
    '@react-native-camera-roll/camera-roll': {
      RNCCameraRoll: {
        async saveToCameraRoll(uri) {
          album.push(read(pathOf(uri)))
          return { node: { image: { uri } } }
        },
      },
      RNCCameraRollPermission: {},
    },
  }
}
