import type { ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { type Action, Actions } from '../../components/page/Actions'
import { ask } from '../../core/api/ask'
import { pager } from '../../core/api/post'
import { permissionChecker } from '../../core/host/permissions'
import { navigate } from '../../core/navigation/navigation'
import type { RouteName } from '../../core/navigation/routes'
import type { Id } from '../../core/types'
import type { DeviceRecord } from '../records'
import { ScannedDevice } from './ScannedDevice'
import { UserPage } from './UserPage'

export interface DeskState {
  device?: DeviceRecord
}

/** Both look-ups replace the shown device, so only the newer of them counts. */
const lookUp = { kind: 'shown device', onNetworkError: '网络异常' } as const

/** A page that shows one device, found by its code, above the button for what can be done with it. */
export abstract class DeskPage<R extends RouteName, S extends DeskState> extends UserPage<R, S> {
  protected scan(onCode: (text: string) => void) {
    permissionChecker.checkCameraPermissions(isGranted => {
      if (isGranted && this.isAlive) navigate('QRCodePage', { callback: text => this.isAlive && onCode(text) })
    })
  }

  protected show(device?: DeviceRecord) {
    this.setState(state => ({ ...state, device }))
  }

  /**
   * Shows the device with its new holder. The button below acts on what is shown, so it mustn't be another device of theirs.
   */
  protected showHeld(device: DeviceRecord | undefined, userId: Id, userName?: string) {
    this.show({ ...device, deviceStatus: 1, userId, userName })
  }

  private scanDevice = () =>
    this.scan(imei =>
      ask<DeviceRecord | null>(this, {
        ...lookUp,
        url: 'device',
        body: { id: '', imei },
        // Without a toast the device scanned before would pass for the new one.
        onSuccess: device => (device ? this.show(device) : this.showToast('未找到该设备')),
      }),
    )

  protected showFirstDeviceOf(userId: Id) {
    ask<{ list?: DeviceRecord[] | null } | null>(this, {
      ...lookUp,
      url: 'devices',
      body: { ...pager(0), userList: [userId] },
      onSuccess: data => data?.list?.[0] && this.show(data.list[0]),
    })
  }

  protected renderDesk({ above, below, action }: { above?: ReactNode; below?: ReactNode; action: Action }) {
    return (
      <>
        <ScrollView keyboardShouldPersistTaps="handled" automaticallyAdjustKeyboardInsets>
          {above}
          <ScannedDevice device={this.state.device} onScan={this.scanDevice} />
          {below}
        </ScrollView>
        <Actions as="bar" items={[{ look: 'blue', ...action }]} />
      </>
    )
  }
}
