import { hostModule } from '../../../device/system/host'
import { lockOrientation, type ScreenOrientation } from '../../../device/system/orientation'
import { isIos } from '../../core/host/platform'

/** An iOS host decides by itself which ways its window may turn, so it has to be told as well. */
export function turnScreen(orientation: ScreenOrientation) {
  lockOrientation(orientation)
  if (isIos())
    hostModule('jsToNative')?.goToPage?.({ name: 'Orientation', pageParam: orientation === 'landscape' ? 1 : 0 })
}
