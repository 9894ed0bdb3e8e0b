import type { ImageSourcePropType } from 'react-native'
import { type PickedFile, photoFromCamera } from '../../../device/media/photos'
import { sendUpload } from '../../../device/requests/sendUpload'
import { uploadBody } from '../../../device/requests/uploadBody'
import { awake } from '../../../device/system/awake'
import { isEnvelope } from '../api/ask'
import { OAErrorCode, type ResponseEnvelope, responseMessage } from '../api/post'
import { urls } from '../api/urls'
import { log } from '../errors/log'
import { safely, uncaught } from '../errors/uncaught'
import { GlobalCache } from '../globalCache'
import { imageWithLogin, withToken } from '../session/ownHosts'
import { parseJson } from '../text/json'
import { stringUtils } from '../text/stringUtils'
import { Toast } from '../toast'
import { imageLibraryAction } from './hostActions'
import { permissionChecker } from './permissions'
import { isIos } from './platform'
import { systemFileBrower } from './systemFileBrower'

/**
 * Picks, uploads, shows and opens files. A screen that takes one image:
 *
 *     pickMedia(this, { max: 1 }, files =>
 *       upload(this, files, { onBusy: isOn => this.showAndHideLoading(isOn), onStored: ([logo]) => this.setState({ logo }) }),
 *     )
 */

export type { PickedFile }

/** A stored file as the upload returns it and forms hold it; they send its `id`. */
export interface UploadedFile {
  id: string
  name: string
  /** Its address on the file server, which wants the login. */
  path: string
  size?: number
  sizeStr?: string
  sizeByte?: number
}

/** The same as the service's records carry it. */
export interface FileRecord {
  fileId?: string
  id?: string
  fileName?: string
  filePath?: string
  fileSize?: number
  size?: number
  fileSizeStr?: string
}

/** A record's attachment for a list of files, to be shown or edited. */
export const uploaded = ({ fileId, id, fileName, filePath, fileSize, size, fileSizeStr }: FileRecord): UploadedFile => {
  const bytes = size ?? fileSize
  return {
    id: fileId ?? id ?? '',
    name: fileName ?? '',
    path: filePath ?? '',
    size,
    sizeStr: fileSizeStr || (bytes ? stringUtils.bytesToSize(bytes) : undefined),
    sizeByte: fileSize,
  }
}

/** The source of a stored image, with the login in the request's headers or, if a screen wants it, in the address. */
export const storedPicture = (path: string, inAddress = false): ImageSourcePropType =>
  inAddress ? { uri: withToken(path) } : imageWithLogin(path)

/** Shows a file: an image in the viewer, anything else in the document preview. */
export const openFile = (file: UploadedFile) => stringUtils._preview(file, file.path, undefined, true)

/** What picking needs of a page. */
export interface PickingPage {
  readonly isAlive: boolean
  later(ms: number, run: () => void): void
  /** Asks for camera (1), library (2) or file browser (4); anything else is "no". */
  chooseSource(withFiles: boolean, then: (source: number) => void): void
}

interface Picking {
  /** At most so many photos; 9 unless set. */
  max?: number
  /** Asks for the source on Android, too, where the library opens at once otherwise. */
  always?: boolean
  /** Offers the phone's files beside camera and library. */
  browse?: boolean
  /** Milliseconds that the sheet gets to close before the source opens. */
  wait?: number
  /** Library and files need the permission, too, as the camera always does. Otherwise the system's picker decides. */
  ifAllowed?: boolean
}

/** Lets the user take or choose files. `got` is called only while the page is mounted, and never with an empty list. */
export function pickMedia(
  page: PickingPage,
  { max, always, browse = false, wait = 300, ifAllowed }: Picking,
  got: Got,
) {
  const take: Got = files => page.isAlive && files.length && got(files)
  const library = () => imageLibraryAction(take, max)
  if (!isIos() && !always) return library()
  const camera = () => void photoFromCamera().then(take, noCamera).catch(uncaught)
  const open = (source: () => void) => (isGranted: boolean) => (isGranted || !ifAllowed) && source()
  const { checkCameraPermissions, checkImageLibraryPermissions } = permissionChecker
  const sources: Record<number, () => void> = {
    1: () => checkCameraPermissions(isGranted => isGranted && camera()),
    2: () => checkImageLibraryPermissions(open(library)),
    4: () => checkImageLibraryPermissions(open(() => void browsed().then(take))),
  }
  page.chooseSource(browse, source => page.later(wait, () => sources[source]?.()))
}

type Got = (files: PickedFile[]) => void

function noCamera(error: unknown) {
  log('photoFromCamera', error)
  Toast.showJs('相机权限不可用,请检查')
}

/** The file chosen in the host's file browser, named by the last part of its address. Empty if the user cancels. */
async function browsed(): Promise<PickedFile[]> {
  const answer = await systemFileBrower.openFileBrower().catch(reason => log('openFileBrower', reason))
  const uri = answer?.url
  return uri ? [{ uri, fileName: decoded(uri.slice(uri.lastIndexOf('/') + 1)) }] : []
}

function decoded(name: string) {
  try {
    return decodeURIComponent(name)
  } catch {
    return name
  }
}

interface Upload<T> {
  /** The path that takes the file. Avatars have one of their own, which replies with an address. */
  to?: 'uploadsdb' | 'picture'
  /** Files of any kind; without it they go up as photos. */
  bare?: boolean
  /** On before each file is sent, off when its response or failure arrives, also when the page has closed by then. */
  onBusy?(isBusy: boolean): void
  /** Called for each uploaded file. Add it to the current list: another batch may be uploading at the same time. */
  onStored(stored: T[]): void
}

/** Sends files one after another. The first failure says why and ends the batch; what is up stays. */
export async function upload<T = UploadedFile>(
  page: { readonly isAlive: boolean },
  files: PickedFile[],
  { to = 'uploadsdb', bare, onBusy, onStored }: Upload<T>,
) {
  for (const file of files) {
    onBusy?.(true)
    const answer = await awake(() => send(file, urls[to], bare ? 'application/octet-stream' : 'image/jpeg'))
    onBusy?.(false)
    if (!page.isAlive) return
    // If the login has ended, only the next request opens the sign-in page, so that the form can still be read.
    if (answer?.status !== OAErrorCode.Success) return Toast.showJs(responseMessage(answer) || '上传文件失败')
    const stored = [answer.data].flat().filter(Boolean) as T[]
    if (!stored.length) return Toast.showJs('文件数据异常')
    safely(() => onStored(stored))
  }
}

/** Undefined without a valid response. */
async function send(file: PickedFile, path: string, type: string) {
  const { 'Content-Type': _json, ...headers } = GlobalCache.header
  try {
    const body = await uploadBody(file, type)
    const response = await sendUpload(`${GlobalCache.baseUrl}${path}?dir=oafiles`, { ...headers }, body)
    const answer = parseJson<ResponseEnvelope>(response) ?? null
    return isEnvelope(answer) ? answer : undefined
  } catch (error) {
    log('upload===>', error)
    return undefined
  }
}
