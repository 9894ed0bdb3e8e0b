import { StyleSheet, View } from 'react-native'
import { type List, ListPage } from '../../components/list/PagedList'
import { pager } from '../../core/api/post'
import { emit } from '../../core/events'
import { screenMetrics } from '../../core/screenMetrics'
import { DeviceStatusCard } from '../cards/deviceCards'
import type { DeviceRecord } from '../records'
import { statusQuery, storedFilter } from './statusFilter'

const { getW, addIpxBottomHeight } = screenMetrics

const reportTotal = (total?: number) => emit('refresh_devices_total', total ?? 0)

/** The devices in use that match the stored filter. It reports their number for the badge of its tab. */
export class RunStatusList extends ListPage<never, DeviceRecord> {
  override list(): List<DeviceRecord> {
    return {
      url: 'devices',
      query: () => ({ ...pager(0), ...statusQuery(storedFilter()) }),
      drop: 'asked',
      reloadOn: 'refresh_runStatus_list',
      onResponse: ({ data }) => reportTotal((data as { total?: number } | null)?.total),
      onFail: () => reportTotal(0),
      renderRow: device => <DeviceStatusCard itemDic={device} />,
    }
  }

  override renderContent() {
    return <View style={styles.list}>{super.renderContent()}</View>
  }
}

const styles = StyleSheet.create({ list: { flex: 1, paddingTop: getW(6), marginBottom: addIpxBottomHeight() } })
