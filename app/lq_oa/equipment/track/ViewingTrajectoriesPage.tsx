import { createRef } from 'react'
import { FlatList, Image, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { EmptyView } from '../../components/page/EmptyView'
import { DateTimePickerSheet } from '../../components/pickers/datePickers'
import { Tap } from '../../components/Tap'
import { ask } from '../../core/api/ask'
import { pager } from '../../core/api/post'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { dateText, dayOrToday } from '../../core/text/formats'
import type { DayTrack, DeviceRecord } from '../records'
import { DeviceRow } from './DeviceRow'
import { TrackMap } from './TrackMap'

const { getW, getF, addIpxBottomHeight } = screenMetrics

const dayTitle = (day: string) => dateText('YYYY年MM月DD日', day)
const boundsOf = (day: string) => [`${day} 00:00:00`, `${day} 23:59:59`]

interface State {
  /** The tracked device. */
  itemDic?: DeviceRecord
  /** The day whose devices the expanded panel lists; undefined while the panel is collapsed. */
  selectDate?: string
  /** Undefined until that day's devices have loaded. */
  rows?: DeviceRecord[]
}

/** Where a device went on the day of its last fix. The panel below leads to the other devices of a day. */
export default class ViewingTrajectoriesPage extends BasePage<'ViewingTrajectoriesPage', State> {
  override state: State = { itemDic: this.params.itemDic }
  private map = createRef<TrackMap>()

  override componentDidMount() {
    super.componentDidMount()
    this.showTrack(this.params.itemDic)
  }

  override paramsChanged() {
    this.showTrack(this.params.itemDic)
  }

  private showTrack(itemDic?: DeviceRecord) {
    // The previous device's track, shown or still loading, must not appear under this one's name.
    this.dropPrevious()
    this.map.current?.show(undefined)
    this.setState({ itemDic, selectDate: undefined })
    if (!itemDic?.deviceIMEI) return this.showToast('数据异常')
    const [beginTime, endTime] = boundsOf(dayOrToday(itemDic.locationTime))
    ask<DayTrack | null>(this, {
      url: 'Tracks',
      body: { deviceIMEI: itemDic.deviceIMEI, beginTime, endTime },
      onNetworkError: '网络异常',
      onSuccess: track => this.map.current?.show(track ?? {}),
    })
  }

  private showDay(selectDate: string) {
    this.setState({ selectDate, rows: undefined })
    const [locationStartTime, locationEndTime] = boundsOf(selectDate)
    ask<{ list?: DeviceRecord[] | null } | null>(this, {
      url: 'devices',
      body: { ...pager(0, 100), locationStartTime, locationEndTime },
      onNetworkError: '网络异常',
      onSuccess: data => this.setState({ rows: data?.list ?? [] }),
    })
  }

  private expand = () => {
    this.map.current?.stopAnimation()
    this.showDay(dayOrToday(this.state.itemDic?.locationTime))
  }

  private pickDay = () =>
    this.open(close => (
      <DateTimePickerSheet
        mode="YYYY-MM-DD"
        cancle={close}
        callback={day => {
          close()
          this.showDay(dayOrToday(day))
        }}
      />
    ))

  override renderHeader() {
    return this.bar('轨迹定位', { white: true })
  }

  override renderContent() {
    const { itemDic, selectDate } = this.state
    return (
      <>
        <View style={styles.map}>
          <TrackMap ref={this.map} device={itemDic} hasPlayBar={!selectDate} />
        </View>
        {selectDate ? this.dayView(selectDate) : itemDic && this.detailView(itemDic)}
      </>
    )
  }

  private detailView(device: DeviceRecord) {
    return (
      <View style={styles.panel}>
        <Tap label="展开设备列表" style={styles.handle} shifts onPress={this.expand}>
          <Image source={images.hsjtxs()} style={styles.icon} resizeMode="contain" />
        </Tap>
        <View style={styles.dayRow}>
          <Text style={styles.day}>{dayTitle(dayOrToday(device.locationTime))}</Text>
        </View>
        <DeviceRow device={device} number={1} />
      </View>
    )
  }

  private dayView(day: string) {
    const { rows } = this.state
    const head = (
      <Tap style={styles.dayRow} onPress={this.pickDay}>
        <Text style={styles.day}>{dayTitle(day)}</Text>
        <Image source={images.kqsjxz()} style={styles.icon} />
      </Tap>
    )
    return (
      <View style={[styles.panel, styles.expanded]}>
        <Tap label="收起设备列表" style={styles.handle} onPress={() => this.setState({ selectDate: undefined })}>
          <Image source={images.hsjtxx()} style={styles.icon} resizeMode="contain" />
        </Tap>
        <FlatList
          data={rows}
          keyExtractor={({ id }, i) => `${id}.${i}`}
          ListHeaderComponent={head}
          ListEmptyComponent={rows && <EmptyView style={styles.empty} />}
          renderItem={({ item, index }) => (
            <DeviceRow device={item} number={index + 1} onPress={() => this.showTrack(item)} />
          )}
        />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  map: { flex: 1, marginBottom: getW(100) },
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: getW(15),
    paddingBottom: addIpxBottomHeight(),
    borderTopLeftRadius: getW(12),
    borderTopRightRadius: getW(12),
    backgroundColor: colors.white,
  },
  expanded: { top: getW(222) },
  handle: { height: 30, alignItems: 'center', justifyContent: 'center' },
  icon: { width: getW(18), height: getW(18) },
  dayRow: { flexDirection: 'row', alignItems: 'center', gap: getW(6), height: 34 },
  day: { fontSize: getF(16), fontWeight: 'bold', color: colors.title },
  empty: { marginTop: getW(30) },
})
