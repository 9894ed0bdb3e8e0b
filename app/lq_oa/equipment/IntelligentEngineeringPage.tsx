import { Image, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../components/page/BasePage'
import { Tabs } from '../components/page/Tabs'
import { Tap } from '../components/Tap'
import { colors } from '../core/colors'
import { emit } from '../core/events'
import { images } from '../core/images'
import { screenMetrics } from '../core/screenMetrics'
import { CollectingTab } from './desk/CollectingTab'
import { DeviceMapTab } from './map/DeviceMapTab'
import { RunStatusFilterPanel } from './status/RunStatusFilterPanel'
import { RunStatusList } from './status/RunStatusList'

const { getW, getF } = screenMetrics

const tabs = [
  { title: '领用设备', Content: CollectingTab },
  { title: '运行状态', Content: RunStatusList },
  { title: '电子围栏', Content: DeviceMapTab },
]
const statusTab = 1

interface State {
  /** The chosen tab. */
  type: number
  /** How many devices in use match the filter. */
  total: number
}

/** The entry to the field equipment: taking devices out, the state of those in use, and their map. */
export default class IntelligentEngineeringPage extends BasePage<'IntelligentEngineeringPage', State> {
  override state = { type: statusTab, total: 0 }

  override componentDidMount() {
    super.componentDidMount()
    this.on('refresh_devices_total', total => this.setState({ total }))
  }

  private openFilter = () =>
    this.open(close => (
      <RunStatusFilterPanel
        cancle={close}
        callback={() => {
          close()
          emit('refresh_runStatus_list', {})
        }}
      />
    ))

  override renderHeader() {
    const right = this.state.type === statusTab && (
      <Tap style={styles.filter} onPress={this.openFilter}>
        <Image source={images.zngwsx()} style={styles.filterIcon} />
        <Text style={styles.filterText}>筛选</Text>
      </Tap>
    )
    return this.bar('智能工务', { white: true, right })
  }

  override renderContent() {
    return (
      <View style={styles.page}>
        <Tabs
          titles={tabs.map(({ title }) => title)}
          counts={tabs.map((_tab, i) => (i === statusTab ? this.state.total : 0))}
          start={statusTab}
          build="only"
          isBold
          onTurn={type => this.setState({ type })}
          renderPage={i => {
            const { Content } = tabs[i]
            return <Content />
          }}
        />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  filter: { flexDirection: 'row', alignItems: 'center', gap: getW(3), height: getW(45), paddingHorizontal: getW(15) },
  filterIcon: { width: getW(15), height: getW(15) },
  filterText: { fontSize: getF(14), fontWeight: 'bold', color: colors.text },
})
