import { createRef } from 'react'
import { Image, ScrollView, StyleSheet, Text, TextInput, View } from 'react-native'
import { type MapHandle, MapView } from '../../../device/map/MapView'
import { manyLines } from '../../../device/views/manyLines'
import { Actions } from '../../components/page/Actions'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { openFile, pickMedia, storedPicture, type UploadedFile, upload } from '../../core/host/files'
import { permissionChecker } from '../../core/host/permissions'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { settings } from '../../core/settings'
import dayjs from '../../core/text/dayjs'
import { fileIdList } from '../../core/text/formats'
import type { CurrentLocation } from '../../core/types'
import { Icon } from '../parts/controls'
import { look } from '../parts/look'
import { AddressLine } from '../parts/PunchPanel'
import { leaveWithoutMap, thumbnail } from './fieldParts'

const { getW } = screenMetrics

const maxPhotos = 8

interface PositionReportRequest {
  checkPlace?: string
  longitude?: number
  latitude?: number
  instructions: string
  imgList: string[]
}

interface State {
  location?: CurrentLocation
  updateTime: string
  remark: string
  dataList: UploadedFile[]
  showMapView: boolean
}

const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')

/** Reports where the user is, with a remark and photos. The position comes from the punch page below. */
export default class ReportingLocationPage extends BasePage<'ReportingLocationPage', State> {
  override state: State = { updateTime: now(), remark: '', dataList: [], showMapView: true }
  private map = createRef<MapHandle>()

  override componentDidMount() {
    super.componentDidMount()
    permissionChecker.checkWhenInUseLocationPermissions(
      isGranted => isGranted && !GlobalCache.location && emit('locationAllowed'),
    )
    this.on('refresh_location', () => this.takeLocation())
    this.takeLocation()
  }

  override holdsInput() {
    return !!this.state.remark || this.state.dataList.length > 0
  }

  private takeLocation() {
    const { location } = GlobalCache
    // Android's camera is an app of its own. Back from it, the report keeps its position until there is a new one.
    if (!location || location === this.state.location) return
    this.setState({ location, updateTime: now() })
    // A fix without an address has the coordinates 0, which lie in the ocean.
    if (location.locationAddress) this.map.current?.moveCamera(location, 18, 50)
  }

  private addPhotos = () =>
    pickMedia(this, { max: maxPhotos, always: true, ifAllowed: true }, files =>
      upload(this, files, {
        onBusy: isBusy => this.countOverlay(isBusy ? 1 : -1),
        onStored: stored => this.setState(({ dataList }) => ({ dataList: [...dataList, ...stored] })),
      }),
    )

  private submit = () => {
    const { location, remark, dataList } = this.state
    save(this, {
      url: 'PositionReport',
      check: [
        [!location?.locationAddress, '定位信息为空，请检查'],
        [!remark, '备注说明未填写，请检查'],
        [!dataList.length, '现场照片为空，请检查'],
      ],
      body: (): PositionReportRequest => ({
        checkPlace: location?.locationAddress,
        longitude: location?.longitude,
        latitude: location?.latitude,
        instructions: remark,
        imgList: fileIdList(dataList),
      }),
      after: ['toast', 'leave', ['refreshHistory', null]],
    })
  }

  override renderHeader() {
    return this.bar('上报位置', { white: true, onBack: () => leaveWithoutMap(this) })
  }

  override renderContent() {
    const { location, updateTime, remark, dataList, showMapView } = this.state
    return (
      <>
        <ScrollView style={look.white} keyboardShouldPersistTaps="handled" automaticallyAdjustKeyboardInsets>
          <View style={styles.map}>{showMapView && <MapView ref={this.map} settings={settings.map} showsUser />}</View>
          <View style={styles.section}>
            <AddressLine icon={images.wzsbdw()} address={location?.locationAddress} textStyle={look.bold} />
            <Text style={look.note}>{updateTime}</Text>
          </View>
          <View style={styles.divider} />
          <View style={styles.section}>
            <Text style={look.bold}>外出事件上报</Text>
            <Required label={`备注说明（${remark.length}/500）`} />
            <TextInput
              {...manyLines}
              value={remark}
              placeholder="请输入备注说明"
              placeholderTextColor={colors.faint}
              style={styles.remark}
              onChangeText={text => this.setState({ remark: text })}
            />
            <View style={look.rule} />
            <Required label={`现场照片（${dataList.length}/${maxPhotos}）`} />
            {this.renderPhotos()}
          </View>
        </ScrollView>
        <Actions as="bar" items={[{ text: '提交', look: 'blue', run: this.submit }]} />
      </>
    )
  }

  private renderPhotos() {
    const { dataList } = this.state
    return (
      <View style={styles.photos}>
        {dataList.map((photo, i) => (
          <Tap key={i} label="查看照片" onPress={() => openFile(photo)}>
            <Image source={storedPicture(photo.path, true)} style={thumbnail} resizeMethod="resize" />
          </Tap>
        ))}
        {dataList.length < maxPhotos && (
          <Tap label="添加照片" style={[thumbnail, styles.add]} onPress={this.addPhotos}>
            <Icon source={images.wzsbsctp()} size={28} />
          </Tap>
        )}
      </View>
    )
  }
}

const Required = ({ label }: { label: string }) => (
  <View style={look.row}>
    <Text style={[look.text, look.red]}>*</Text>
    <Text style={look.text}>{label}</Text>
  </View>
)

const styles = StyleSheet.create({
  map: { height: getW(180) },
  section: { padding: getW(14), gap: getW(10) },
  divider: { height: getW(8), backgroundColor: colors.background },
  remark: { ...look.text, minHeight: getW(70), padding: 0, textAlignVertical: 'top' },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(12) },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dotted',
    borderColor: '#bababa',
  },
})
