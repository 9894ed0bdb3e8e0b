import { Component } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ignoreTaps } from '../../../device/system/taps'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { Layer } from '../dialogs/Layer'
import { Tap } from '../Tap'
import { ChoiceList, type ChoiceLook, ChoiceRow } from './ChoiceList'
import { type AreaRecord, type CityRecord, type ProvinceRecord, regionData } from './regionData'

const { getW, getF } = screenMetrics

/** The chosen names; empty texts before a choice. */
export interface RegionAddress {
  province: string
  city: string
  area: string
}

const levels = ['province', 'city', 'area'] as const
type Level = (typeof levels)[number]
type Region = ProvinceRecord | CityRecord | AreaRecord
/** The records last chosen at each level; after a new province the lower two still hold the earlier choice. */
type Records = [province: ProvinceRecord | '', city: CityRecord | '', area: AreaRecord | '']

const nameOf = (region: Region) =>
  'provinceName' in region ? region.provinceName : 'cityName' in region ? region.cityName : region.areaName

/** What can be chosen at a level under the names chosen above it. */
function regionsOf(level: Level, { province, city }: RegionAddress): Region[] {
  if (level === 'province') return regionData
  const cities = regionData.find(({ provinceName }) => provinceName === province)?.cityList ?? []
  return level === 'city' ? cities : (cities.find(({ cityName }) => cityName === city)?.areaList ?? [])
}

interface PickerProps {
  openProvinceCityArea: boolean
  /** Read once. */
  initData?: Partial<RegionAddress>
  /** After each choice; one of a district also closes the sheet. */
  callback?(address: RegionAddress, ...records: Records): void
  close?(): void
  color?: string
}

interface PickerState {
  isOpen: boolean
  lastProps?: PickerProps
  level: Level
  address: RegionAddress
}

/**
 * Province, city and district, one after the other. It stays mounted while it is closed, so that it opens again at the last
 * choice:
 * `<ProvinceCityAreaPicker openProvinceCityArea={isOpen} callback={({ area }) => ...} close={close} />`.
 */
export class ProvinceCityAreaPicker extends Component<PickerProps, PickerState> {
  override state: PickerState = {
    isOpen: false,
    level: 'province',
    address: { province: '', city: '', area: '', ...this.props.initData },
  }
  private records: Records = ['', '', '']

  /** The sheet also closes by itself. The next render of its owner opens or closes it by the prop again. */
  static getDerivedStateFromProps(props: PickerProps, { lastProps }: PickerState): Partial<PickerState> | null {
    return props === lastProps ? null : { lastProps: props, isOpen: props.openProvinceCityArea }
  }

  private choose(level: Level, region: Region) {
    const place = levels.indexOf(level)
    const name = nameOf(region)
    const isLast = level === 'area'
    if (!isLast && name === this.state.address[level]) return
    ignoreTaps()
    const address = { ...this.state.address, [level]: name }
    for (const below of levels.slice(place + 1)) address[below] = ''
    this.records = this.records.map((record, i) => (i === place ? region : record)) as Records
    this.setState({ address, level: levels[place + 1] ?? level, isOpen: !isLast })
    this.props.callback?.({ ...address }, ...this.records)
  }

  private dismiss = () => {
    this.setState({ isOpen: false })
    this.props.close?.()
  }

  override render() {
    const { isOpen, level, address } = this.state
    if (!isOpen) return null
    const { color = colors.main } = this.props
    const rows = regionsOf(level, address)
    const isShown = (tab: Level) => tab === 'province' || (address.province && (tab === 'city' || address.city))
    return (
      <Layer edge="bottom" dim={0.5} modal onAway={this.dismiss} onBack={this.dismiss}>
        <View style={styles.sheet}>
          <View style={styles.head}>
            <Text style={styles.title}>所在地区</Text>
            <Tap style={styles.close} onPress={this.dismiss}>
              <Text style={styles.closeText}>关闭</Text>
            </Tap>
          </View>
          <View style={styles.tabs}>
            {levels.filter(isShown).map(tab => (
              <Tap
                key={tab}
                role="tab"
                aria-selected={tab === level}
                style={styles.tab}
                onPress={() => this.setState({ level: tab })}
              >
                <Text numberOfLines={1} style={[styles.tabText, tab === level && { color }]}>
                  {address[tab] || '请选择'}
                </Text>
              </Tap>
            ))}
          </View>
          <ChoiceList
            key={level}
            style={styles.list}
            height={rowHeight}
            items={rows}
            chosen={rows.filter(region => nameOf(region) === address[level])}
            renderRow={(region, isChosen, onPress) => (
              <ChoiceRow
                text={nameOf(region)}
                look={{ ...look, chosenText: { color } }}
                isChosen={isChosen}
                onPress={onPress}
              />
            )}
            onDone={([region]) => this.choose(level, region)}
          />
        </View>
      </Layer>
    )
  }
}

const rowHeight = getW(50)
const look: ChoiceLook = {
  row: { height: rowHeight, paddingHorizontal: getW(15) },
  text: { fontSize: getF(14), lineHeight: getF(getW(30)), color: colors.text },
}

const styles = StyleSheet.create({
  sheet: { height: getW(450), backgroundColor: colors.white },
  head: {
    height: getW(50),
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: 'rgba(224,224,224,0.50)',
  },
  title: { fontSize: getF(16), color: '#4f4f4f' },
  close: {
    position: 'absolute',
    right: 0,
    width: getW(48),
    height: getW(48),
    alignItems: 'center',
    justifyContent: 'center',
  },
  closeText: { fontSize: getF(12), color: '#9B9B9B' },
  tabs: { flexDirection: 'row', height: getW(40), borderBottomWidth: 1, borderBottomColor: '#ddd' },
  tab: { flexShrink: 1, justifyContent: 'center', paddingLeft: getW(10), paddingRight: getW(20) },
  tabText: { fontSize: getF(14), color: colors.text },
  list: { flex: 1, marginBottom: getW(50) },
})
