import { type Call, ok, type Paths, refuse } from './office.ts'

interface Stored {
  name: string
  type: string
  bytes: Uint8Array
  /** Avatars are shown without a login. */
  isOpen: boolean
}

/** Keeps what is uploaded and gives it back to those who are signed in. */
export function filePaths(): { open: Paths; paths: Paths } {
  const stored: Stored[] = []

  /** The address ends in the file's name, by whose suffix the app chooses the viewer. */
  function store({ base = '', files: [file] = [] }: Call, isOpen: boolean) {
    if (!file?.bytes.length) return undefined
    const id = String(stored.push({ ...file, isOpen }))
    return { id, path: `${base}files/${id}/${encodeURIComponent(file.name)}`, name: file.name, size: file.bytes.length }
  }
  const empty = refuse('文件内容为空，请重新选择')

  return {
    paths: {
      'v1/uploadsdb'(call) {
        const file = store(call, false)
        return file ? ok({ ...file, sizeStr: `${(file.size / 1024).toFixed(2)}KB` }) : empty
      },
      'v1/user/picture'(call, me) {
        const file = store(call, true)
        if (!file) return empty
        me.headLoGo = file.path
        return ok(file.path)
      },
    },
    open: {
      files({ query }, me) {
        const file = stored[Number.parseInt(query.rest, 10) - 1]
        if (!file) return refuse('文件不存在')
        return me || file.isOpen ? { type: file.type, raw: file.bytes } : refuse('请先登录')
      },
    },
  }
}
