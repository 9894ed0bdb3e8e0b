import { StyleSheet, View } from 'react-native'
import { PagedList } from '../../components/list/PagedList'
import { pager } from '../../core/api/post'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { CollectingEquipmentCell } from '../cards/deviceCards'
import type { DeviceRecord } from '../records'
import { UserPage } from './UserPage'

const { getW, statusBarHeight } = screenMetrics

/** The devices that the user holds, as a tab or as a screen without a title bar. */
export default class CollectingEquipmentListPage extends UserPage<'CollectingEquipmentListPage'> {
  override renderFor(userId: string) {
    return (
      <View style={[styles.page, !!this.props.route && styles.screen]}>
        <PagedList<DeviceRecord>
          page={this}
          url="devices"
          query={() => ({ ...pager(0, 100), userList: [userId] })}
          once="bare"
          drop="asked"
          isBlankWhenRefused
          onNetworkError="toast"
          renderRow={device => <CollectingEquipmentCell itemDic={device} />}
        />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: getW(6), backgroundColor: colors.background },
  screen: { paddingTop: statusBarHeight + getW(6) },
})
