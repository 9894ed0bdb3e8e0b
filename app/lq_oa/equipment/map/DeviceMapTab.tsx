import { createRef } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { placeOf } from '../../../device/map/geo'
import { type Camera, type MapHandle, type MapMarker, MapView } from '../../../device/map/MapView'
import { SearchBox } from '../../components/list/SearchBox'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { ask, given } from '../../core/api/ask'
import { pager } from '../../core/api/post'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { settings } from '../../core/settings'
import { DeviceInfoCard } from '../cards/deviceCards'
import type { DevicePosition } from '../records'
import { DeviceMarker, isOffline } from './DeviceMarker'
import { MapNote } from './MapNote'

const { getW, getF, addIpxBottomHeight } = screenMetrics

const filters = [
  { text: '全部', query: {} },
  { text: '掉线', query: { communicationStatus: 0 } },
  { text: '低电', query: { isLowBattery: true } },
]

/** Two rows without an IMEI are not one device. */
const isSameDevice = (row: DevicePosition, other?: DevicePosition) =>
  row === other || (!!row.deviceIMEI && row.deviceIMEI === other?.deviceIMEI)

interface State {
  filter: number
  rows: DevicePosition[]
  /** The device on the card. It stays there when a filter takes it off the map. */
  selected?: DevicePosition
}

/** The devices at their last positions. A press on one opens its card. */
export class DeviceMapTab extends BasePage<never, State> {
  override state: State = { filter: 0, rows: [] }
  private map = createRef<MapHandle>()
  private searchStr = ''
  /** Undefined until the camera first goes to a device: the zoom of the map's opening view is not the user's. */
  private zoom?: number

  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_position_map', () => this.map.current?.redrawMarkers())
    this.reload()
  }

  override reload() {
    ask<{ list?: DevicePosition[] | null } | null>(this, {
      url: 'LocationPage',
      body: { ...pager(0, 100), ...given({ keyword: this.searchStr }), ...filters[this.state.filter].query },
      onNetworkError: '网络异常',
      onSuccess: data => {
        const rows = data?.list ?? []
        this.setState({ rows })
        this.carePosition(rows.find(placeOf))
      },
    })
  }

  private search = () => {
    this.setState({ selected: undefined })
    this.reload()
  }

  private selectPostion(pressed: DevicePosition) {
    const selected = this.state.rows.findLast(row => isSameDevice(row, pressed))
    this.setState({ selected })
    this.carePosition(selected)
  }

  private cleanPostion = () => {
    this.carePosition(this.state.selected)
    this.setState({ selected: undefined })
  }

  private carePosition(row?: DevicePosition) {
    const place = placeOf(row)
    if (!place) return
    this.zoom ??= 15
    this.map.current?.moveCamera(place, this.zoom, 300)
  }

  private cameraRested = ({ zoom }: Camera) => {
    this.zoom &&= zoom
    emit('refresh_position_map', {})
  }

  private positionList(): MapMarker[] {
    return this.state.rows.flatMap((row, i) => {
      const place = placeOf(row)
      if (!place) return []
      const isSelected = isSameDevice(row, this.state.selected)
      return {
        ...place,
        key: `${row.deviceIMEI}.${i}`,
        look: [row.realName, row.headLoGo, isOffline(row), isSelected].join(),
        view: redraw => <DeviceMarker row={row} isSelected={isSelected} onPhoto={redraw} />,
        onPress: () => this.selectPostion(row),
      }
    })
  }

  override renderContent() {
    const { rows, selected } = this.state
    const markers = this.positionList()
    const withoutFix = rows.length - markers.length
    return (
      <>
        <MapView ref={this.map} settings={settings.map} markers={markers} onCameraIdle={this.cameraRested} />
        <View style={styles.top}>
          <SearchBox
            placeholder="搜索编码/型号/使用人/手机号"
            onText={text => {
              this.searchStr = text
            }}
            onFind={this.search}
          />
          <View style={styles.filters}>
            {filters.map(({ text }, filter) => this.renderFilter(text, filter))}
            {withoutFix > 0 && <MapNote text={`${withoutFix}台设备暂无定位`} />}
          </View>
        </View>
        {selected && (
          <View style={styles.card}>
            <DeviceInfoCard row={selected} onClose={this.cleanPostion} />
          </View>
        )}
      </>
    )
  }

  private renderFilter(text: string, filter: number) {
    const isActive = filter === this.state.filter
    return (
      <Tap
        key={text}
        aria-selected={isActive}
        style={[styles.filter, isActive && styles.activeFilter]}
        onPress={() => this.setState({ filter, rows: [] }, () => this.reload())}
      >
        <Text style={[styles.filterText, isActive && styles.activeText]}>{text}</Text>
        {isActive && <Image source={images.dzwlszlx()} style={styles.corner} />}
      </Tap>
    )
  }
}

const styles = StyleSheet.create({
  top: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  filters: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(8), margin: getW(12), pointerEvents: 'box-none' },
  filter: {
    width: getW(56),
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: getW(4),
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  activeFilter: { borderColor: colors.main },
  filterText: { fontSize: getF(13), color: colors.text },
  activeText: { color: colors.main },
  corner: { position: 'absolute', right: 0, bottom: 0, width: getW(14), height: getW(14) },
  card: { position: 'absolute', left: 0, right: 0, bottom: getW(6) + addIpxBottomHeight() },
})
