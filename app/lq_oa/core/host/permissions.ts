import { systemAlert } from '../../../device/system/alert'
import { askFor, isGranted, type PermissionKind } from '../../../device/system/permissions'
import { uncaught } from '../errors/uncaught'
import { Toast } from '../toast'
import { os } from './platform'

const reason = {
  camera: '岚雀OA需要向您申请相机访问权限，以便您正常拍摄照片进行上传等服务，请按自己的意愿是否同意授权。',
  photos: '岚雀OA需要向您申请相册/存储空间访问权限，以便您正常选择照片进行上传等服务，请按自己的意愿是否同意授权。',
  location: '岚雀OA需要向您申请定位访问权限，以便您正常的打卡定位等服务，请按自己的意愿是否同意授权。',
  microphone: '岚雀OA需要向您申请麦克风访问权限，以便您正常的进行录音、转文本等服务，请按自己的意愿是否同意授权。',
}

/** The alert that explains a permission; "取消" only closes it. */
const alertView = (message: string, onAuthorise: () => void) =>
  systemAlert('提示', message, [{ text: '取消' }, { text: '去授权', onPress: onAuthorise }])

type Check = (callback: (granted: boolean) => void) => void

/** Asks for a permission, with the reason first. If the user declines the reason, the callback is not called. */
const checker =
  (kind: PermissionKind, why: string, refused = ''): Check =>
  callback =>
    void isGranted(kind, os())
      .then(granted => {
        if (granted) return callback(true)
        // This system has no such permission: nothing to ask for.
        if (granted === undefined) return
        alertView(why, async () => {
          const isAllowed = await askFor(kind, os())
          if (!isAllowed) Toast.showJs(refused)
          callback(isAllowed)
        })
      })
      .catch(uncaught)

const microphone = checker('microphone', reason.microphone)

/** Each check reports whether the permission is granted: `permissionChecker.checkCameraPermissions(granted => ...)`. */
export const permissionChecker = {
  alertView,
  checkCameraPermissions: checker('camera', reason.camera, '相机权限不可用,请检查'),
  checkImageLibraryPermissions: checker('photos', reason.photos, '相册/sd卡权限不可用,请检查'),
  checkFineLocationPermissions: checker('fineLocation', reason.location),
  checkCoarseLocationPermissions: checker('coarseLocation', reason.location),
  checkAlwaysLocationPermissions: checker('alwaysLocation', reason.location, '定位权限不可用,请检查'),
  checkWhenInUseLocationPermissions: checker('location', reason.location, '定位权限不可用,请检查'),
  checkRadioPermissions: microphone,
  /** The same check under its other name in use. */
  requstRadioPermissions: microphone,
}
