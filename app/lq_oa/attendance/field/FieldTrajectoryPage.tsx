import { createRef } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { placeOf } from '../../../device/map/geo'
import { type MapHandle, type MapMarker, MapView } from '../../../device/map/MapView'
import { Timeline } from '../../components/list/Timeline'
import { EmptyView } from '../../components/page/EmptyView'
import { Tag } from '../../components/Tag'
import { Tap } from '../../components/Tap'
import type { Ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { withToken } from '../../core/session/ownHosts'
import { settings } from '../../core/settings'
import { asText } from '../../core/text/formats'
import { Icon } from '../parts/controls'
import { DatedPage } from '../parts/DatedPage'
import { look } from '../parts/look'
import { timeOf } from '../parts/punchLists'
import { FieldTotals, leaveWithoutMap, thumbnail } from './fieldParts'

const { getW, getF, addIpxBottomHeight } = screenMetrics

interface FieldReport {
  checkTime?: string | null
  checkPlace?: string | null
  latitude?: number | string | null
  longitude?: number | string | null
  instructions?: string | null
  photo?: string[] | null
}

interface FieldDayDetails {
  location?: FieldReport[] | null
  totalTime?: number | string | null
}

interface State {
  /** The panel is folded away. */
  allMapView: boolean
  showMapView: boolean
}

/** Degrees by which the camera looks south of the first report, which then shows above the panel. */
const panelOffset = 0.009

/** One day's position reports: as a line on the map, and in detail on a panel over it. */
export default class FieldTrajectoryPage extends DatedPage<'FieldTrajectoryPage', FieldDayDetails, State> {
  override state = { allMapView: false, showMapView: true }
  override unit = 'day' as const
  private map = createRef<MapHandle>()

  override source(): Ask<FieldDayDetails | null> {
    return { url: 'GetLocationDetails', body: { date: this.date }, onNetworkError: '网络异常' }
  }

  override loaded() {
    const [first] = markersOf(this.data?.location)
    if (first)
      this.map.current?.moveCamera({ latitude: first.latitude - panelOffset, longitude: first.longitude }, 15, 50)
  }

  override renderHeader() {
    return this.bar('外勤轨迹', { white: true, onBack: () => leaveWithoutMap(this) })
  }

  override renderData() {
    const { allMapView, showMapView } = this.state
    const markers = markersOf(this.data?.location)
    return (
      <View style={look.fill}>
        {showMapView && (
          <MapView
            ref={this.map}
            settings={settings.map}
            markers={markers}
            lines={[{ points: markers, color: colors.main, width: 5 }]}
            clustered
          />
        )}
        <View style={[styles.panel, !allMapView && styles.open]}>
          <Tap
            label={allMapView ? undefined : '收起明细'}
            style={styles.grip}
            onPress={() => this.setState({ allMapView: !allMapView })}
          >
            <Icon source={allMapView ? images.hsjtxs() : images.hsjtxx()} />
            {allMapView && <Text style={look.text}>展开查看明细</Text>}
          </Tap>
          {!allMapView && this.data !== undefined && this.renderReports()}
        </View>
      </View>
    )
  }

  private renderReports() {
    const reports = this.data?.location ?? []
    return (
      <ScrollView>
        <View style={styles.totals}>
          <FieldTotals count={reports.length} totalTime={this.data?.totalTime} />
        </View>
        <Timeline entries={reports} marker={images.jlty()} isDotted renderEntry={report => <Report {...report} />} />
        {!reports.length && <EmptyView />}
      </ScrollView>
    )
  }
}

const markerView = (report: FieldReport) => (
  <View style={styles.marker}>
    <Text style={styles.markerTime}>{timeOf(report)}</Text>
    <View style={styles.ring} />
  </View>
)

const markersOf = (reports?: FieldReport[] | null): MapMarker[] =>
  (reports ?? []).flatMap((report, i) => {
    const place = placeOf(report)
    const key = `marker${i}${report.checkTime}`
    return place ? [{ ...place, key, view: () => markerView(report) }] : []
  })

const Report = ({ checkTime, checkPlace, instructions, photo }: FieldReport) => (
  <View style={styles.report}>
    <View style={look.row}>
      <Text style={look.bold}>{timeOf({ checkTime })}</Text>
      <Tag text="外出上报" color="#FF7D00" background="#FFF4EA" />
    </View>
    <View style={look.row}>
      <Icon source={images.wzsbdw()} />
      <Text style={[look.note, look.shrink]}>{asText(checkPlace).replace(' ', '') || '定位未知'}</Text>
    </View>
    {!!instructions && <Text style={look.text}>{`备注说明：${instructions}`}</Text>}
    {!!photo?.length && (
      <ScrollView horizontal contentContainerStyle={look.row} showsHorizontalScrollIndicator={false}>
        {photo.map((path, i) => (
          <Tap key={i} label="查看照片" onPress={() => push('ImageShow', { images: [{ url: withToken(path) }] })}>
            <Image source={{ uri: withToken(path) }} style={thumbnail} resizeMethod="resize" />
          </Tap>
        ))}
      </ScrollView>
    )}
  </View>
)

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingBottom: addIpxBottomHeight(),
    borderTopLeftRadius: getW(10),
    borderTopRightRadius: getW(10),
    backgroundColor: colors.white,
  },
  open: { height: '52%' },
  grip: { ...look.row, height: getW(40), justifyContent: 'center' },
  totals: { paddingHorizontal: getW(14) },
  report: { gap: getW(8) },
  marker: { alignItems: 'center', gap: 2 },
  markerTime: {
    paddingHorizontal: 5,
    paddingVertical: 2,
    borderRadius: 3,
    overflow: 'hidden',
    fontSize: getF(11),
    color: colors.text,
    backgroundColor: colors.white,
  },
  ring: {
    width: 14,
    height: 14,
    borderRadius: 7,
    borderWidth: 3,
    borderColor: colors.main,
    backgroundColor: colors.white,
  },
})
