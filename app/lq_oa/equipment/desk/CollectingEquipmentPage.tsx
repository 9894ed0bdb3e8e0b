import { Image, StyleSheet, Text, View } from 'react-native'
import type { Action } from '../../components/page/Actions'
import { Tap } from '../../components/Tap'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { dateText } from '../../core/text/formats'
import { isAdministrator } from '../records'
import { DeskPage, type DeskState } from './DeskPage'

const { getW, getF, statusBarHeight } = screenMetrics

/** The user scans a device and takes it out, or gives it back. It opens with the first device they hold. */
export default class CollectingEquipmentPage extends DeskPage<'CollectingEquipmentPage', DeskState> {
  override state: DeskState = {}

  override onUser(userId: string) {
    this.showFirstDeviceOf(userId)
  }

  private receive(userId: string) {
    const { device } = this.state
    save(this, {
      url: 'receive',
      check: [
        [!device, '请扫描设备码'],
        [device?.id == null, '设备数据异常'],
      ],
      body: () => ({ id: device?.id, userId }),
      after: [() => this.showHeld(device, userId, GlobalCache.userInfo?.realName), 'toast'],
    })
  }

  private giveBack() {
    const id = this.state.device?.id
    save(this, {
      url: 'return',
      check: [[id == null, '设备数据异常']],
      body: () => ({ id, returnTime: dateText('YYYY-MM-DD HH:mm:ss', new Date()) }),
      after: ['toast', () => this.show(undefined)],
    })
  }

  private actionFor(userId: string): Action {
    const { device } = this.state
    if (!device?.deviceStatus) return { text: '领取', run: () => this.receive(userId) }
    // Ids come as numbers or as texts.
    if (String(device.userId) === String(userId)) return { text: '归还', run: () => this.giveBack() }
    return { text: '设备已被领取', disabled: true, run() {} }
  }

  override renderFor(userId: string) {
    const link = isAdministrator() && (
      <Tap style={styles.link} onPress={() => push('CollectingEquipmentManagePage', {})}>
        <Image source={images.guanliygw()} style={styles.icon} />
        <Text style={styles.linkText}>我是管理员</Text>
        <Image source={images.rightlsjt()} style={styles.arrow} resizeMode="contain" />
      </Tap>
    )
    return <View style={styles.page}>{this.renderDesk({ above: link, action: this.actionFor(userId) })}</View>
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: statusBarHeight + getW(8), backgroundColor: colors.white },
  link: { flexDirection: 'row', alignItems: 'center', gap: getW(6), height: getW(40), paddingHorizontal: getW(12) },
  icon: { width: getW(18), height: getW(18) },
  linkText: { fontSize: getF(14), fontWeight: 'bold', color: colors.main },
  arrow: { width: getW(7), height: getW(12) },
})
