import { urls } from '../api/urls'
import { colors } from '../colors'
import { GlobalCache } from '../globalCache'
import { push } from '../navigation/navigation'
import { withToken } from '../session/ownHosts'
import { Toast } from '../toast'
import { today } from './formats'

/** Small functions for texts, numbers, approval states and the addresses under which attachments can be looked at. */

type Status = readonly [des: string, color: string]

const orange = '#FF6F29'
const green = '#2AC151'
const red = colors.red
const applicationStatus: readonly Status[] = [
  ['审批中', orange],
  ['已同意', green],
  ['不同意', red],
  ['已撤回', orange],
  ['已删除', red],
  ['已归档', green],
]
const stepStatus: readonly Status[] = [
  ['审批中', orange],
  ['同意', green],
  ['不同意', red],
  ['待审批', '#91979D'],
]

/** Codes count only as numbers: the text "1" has no state. */
const statusBy = (table: readonly Status[]) => (code: unknown) => {
  const [des, color] = (typeof code === 'number' && table[code]) || ['', orange]
  return { des, color }
}

const pictures = ['jpg', 'gif', 'png', 'jpeg', 'bmp']
const documents = ['doc', 'docx', 'ppt', 'pptx', 'pdf', 'xls', 'xlsx']

/** -1: an image of its own viewer; a suffix: an office document; -2: anything else, upper-case suffixes included. */
export type FileKind = -1 | -2 | string

const isFilePreview = (suffix: string): FileKind =>
  pictures.includes(suffix) ? -1 : documents.includes(suffix) ? suffix : -2

/** What a preview reads of a file: uploaded files carry `size`, stored ones `fileSize` or the `sizeByte` made from it. */
interface Sized {
  size?: number | string
  fileSize?: number | string
  sizeByte?: number | string
}

const suffixOf = (path: string) => path.slice(path.lastIndexOf('.') + 1)

const previewAddress = (file: Sized, path: string, type: string) =>
  `${urls.onlinePreview}${encodeURIComponent(withToken(path))}&officePreviewType=${encodeURIComponent(type)}` +
  `&size=${file.size ?? file.fileSize ?? file.sizeByte ?? ''}&suffix=${encodeURIComponent(suffixOf(path))}`

/**
 * Opens a file, an image in the viewer and the rest in the document preview, or hands kind and address to `callback`.
 * The address carries the login: it must not be logged or shown.
 */
function _preview(file: Sized, path: string, callback?: (kind: FileKind, address: string) => void, open?: boolean) {
  if (!path) return Toast.showJs('文件数据异常')
  const kind = isFilePreview(suffixOf(path))
  const address = kind === -1 ? withToken(path) : previewAddress(file, path, kind === -2 ? 'pdf' : String(kind))
  // `push`, not `navigate`: a viewer that is open further down in the stack belongs to another record.
  if (!open) callback?.(kind, address)
  else if (kind === -1) push('ImageShow', { images: [{ url: address }] })
  else push('WebViewPage', { uri: address })
}

/** The document preview with the reader's name and the date as a watermark, also for images. */
function _preview2(file: Sized, path: string, callback?: (suffix: string, address: string) => void) {
  const suffix = suffixOf(path)
  const mark = `当前浏览:${GlobalCache.userInfo?.realName ?? ''}\n${today()}`
  callback?.(suffix, `${previewAddress(file, path, suffix)}&watermarkTxt=${encodeURIComponent(mark)}`)
}

/** Shows a size in bytes; from a tenth of the next unit on in that unit. `bytesToSize` of formats.ts takes kilobytes. */
function bytesToSize(bytes: number): string {
  const units = ['B', 'KB', 'MB', 'GB']
  let size = Number(bytes) || 0
  while (units.length > 1 && size >= 102.4) {
    size /= 1024
    units.shift()
  }
  return size.toFixed(2).replace('.00', '') + units[0]
}

const isMissing = (value: unknown) => value === undefined || value === null

export const stringUtils = {
  /** Whether something has no content: numbers, the text "null" and everything without a field or element. */
  isOwnEmpty: (value: unknown) => isMissing(value) || value === 'null' || !Object.keys(Object(value)).length,
  // biome-ignore lint/suspicious/noDoubleEquals: 0, false and an empty list count as empty, too
  isEmpty: (value: unknown) => isMissing(value) || value == '',
  parseFloat(value: unknown): number {
    const number = Number.parseFloat(String(value))
    return Number.isFinite(number) ? number : 0
  },
  bytesToSize,

  getApprovalStatusDes: statusBy(applicationStatus),
  getApprovalListStatusDes: statusBy(stepStatus),

  isFilePreview,
  _preview,
  _preview2,

  // Kept for callers outside this repository; nothing here uses the rest.

  isRealNum: (value: unknown) => !isMissing(value) && value !== '' && !Number.isNaN(Number(value)),
  getSecretPhone: (phone: string) => `${phone.slice(0, 3)}****${phone.slice(8, 11)}`,
  /** The value of a query parameter, without regard to case, decoded as the service's old links encode it. */
  getParams(name: string, address: string): string {
    const literal = name.replace(/[^\w]/g, '\\$&')
    const [, value = ''] = new RegExp(`(?:^|[&|?])${literal}=([^&]*)`, 'i').exec(address?.slice(1) ?? '') ?? []
    return unescape(value)
  },
  /** The code between two "∞" of an invitation. */
  getInvitorCode: (text: string) => /∞(\S*)∞/.exec(text ?? '')?.[1] ?? '',
  mapToArray: <V>(map: Map<string, V>) => [...map].map(([name, value]) => ({ name, value })),
  mapToArrayV2: <I>(map: Map<string, { name: string; id: I }>) =>
    [...map].map(([name, value]) => ({ name, value: value.name, id: value.id })),
}
