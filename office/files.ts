import type { Company } from './company.ts'
import { type Call, ok, type Paths, refuse } from './protocol.ts'

/** The address ends in the file's name, by whose suffix the app chooses the viewer. */
export const addressOf = (base: string, id: string, name: string) => `${base}files/${id}/${encodeURIComponent(name)}`

/** A file that a record of the company brings along, by its name; pictures bear it as well. */
export function sampleFile({ files }: Company, name: string): string {
  const known = files.findIndex(file => file.name === name) + 1
  if (known) return String(known)
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="800"><rect width="600" height="800" fill="#eef4fd"/><text x="300" y="400" font-size="48" text-anchor="middle" fill="#4692f6">${name}</text></svg>`
  const type = name.endsWith('.png') ? 'image/svg+xml' : 'application/octet-stream'
  return String(files.push({ name, type, bytes: new TextEncoder().encode(picture), isOpen: false }))
}

/** Stores uploads and serves them to signed-in users. */
export function filePaths({ files: stored }: Company): { open: Paths; paths: Paths } {
  function store({ base = '', files: [file] = [] }: Call, isOpen: boolean) {
    if (!file?.bytes.length) return undefined
    const id = String(stored.push({ ...file, isOpen }))
    return { id, path: addressOf(base, id, file.name), name: file.name, size: file.bytes.length }
  }
  const empty = refuse('文件内容为空，请重新选择')

  return {
    paths: {
      'v1/uploadsdb'(call) {
        const file = store(call, false)
        if (!file) return empty
        const { size } = file
        return ok({ ...file, sizeStr: size < 1024 ? `${size}B` : `${(size / 1024).toFixed(2)}KB` })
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
