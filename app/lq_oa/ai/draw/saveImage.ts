import { downloadImage } from '../../../device/media/album'
import { askFor, isGranted } from '../../../device/system/permissions'
import { log } from '../../core/errors/log'
import { isIos, os } from '../../core/host/platform'
import { Toast } from '../../core/toast'

const hasAndroidPermission = async () => (await isGranted('photos', os())) || askFor('photos', os())

/** Downloads an image and puts it into the photo album. It runs on when its preview closes. */
export async function saveImage(url: string, id: string | number, onDownloadEnd: () => void) {
  const name = typeof id === 'number' ? Date.now() + id : `${Date.now()}${id}`
  const image = await downloadImage(url, `${name}.png`).catch(error => void log('download===>', error))
  onDownloadEnd()
  if (!image) return Toast.showJs('网络异常')
  try {
    if (image.status !== 200) throw new Error(`Status ${image.status}`)
    if (!isIos() && !(await hasAndroidPermission())) return
    await image.saveToAlbum()
    Toast.showJs('图片已保存至相册')
  } catch (error) {
    log('album===>', error)
    Toast.showJs('图片保存失败')
  }
}
