import { useRef } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { listIn } from '../../core/text/json'
import { Toast } from '../../core/toast'
import { FunctionIcon } from './FunctionIcon'
import type { PermissionModuleGroup, WorkbenchFunction } from './functions'
import type { WorkbenchLayout } from './workbenchLayout'

const { getW, getF } = screenMetrics

/** The tabs of the workbench settings, one for each field of the layout. An event reports each edit. */

/** The fields in the order of their numbers in the event. */
export const edited = ['themeColor', 'themeContainer', 'commonFunctionsView', 'quickActions'] as const

/** Sends the settings page the new value of a field. */
const edit = <F extends (typeof edited)[number]>(field: F, value: WorkbenchLayout[F]) =>
  emit('refresh_woekbenche_theme', { type: edited.indexOf(field), value })

interface TabProps {
  layout: WorkbenchLayout
}

const swatches = ['#D7DAFF', '#70ACF7', '#F0B58B', '#6CDBCC']

export const ThemeColorTab = ({ layout }: TabProps) => (
  <View style={styles.tab}>
    <Text style={styles.heading}>背景色</Text>
    <View style={styles.swatches}>
      {swatches.map((color, i) => {
        const isChosen = i === Math.max(0, swatches.indexOf(layout.themeColor))
        return (
          <Tap
            key={color}
            role="radio"
            label={`背景色${i + 1}`}
            aria-checked={isChosen}
            style={[styles.swatch, { backgroundColor: color }]}
            onPress={() => edit('themeColor', color)}
          >
            {isChosen && <Image source={images.duigou()} tintColor={colors.text} style={styles.tick} />}
          </Tap>
        )
      })}
    </View>
  </View>
)

interface OrderListProps<T> {
  rows: T[]
  renderStart(i: number): React.ReactNode
  onMove(rows: T[]): void
}

/** Moves the row at `i` up by one. */
const dealAsc = <T,>(rows: T[], i: number) => [...rows.slice(0, i - 1), rows[i], rows[i - 1], ...rows.slice(i + 1)]

/** Rows with a button that moves them up by one. */
function OrderList<T extends { name: string }>({ rows, renderStart, onMove }: OrderListProps<T>) {
  const moved = useRef({ name: '', at: 0 })

  const moveUp = (i: number) => {
    const { name } = rows[i]
    const at = Date.now()
    // The second tap of a double tap hits the row that has come down, and doesn't count. Quick taps on the moved row do: the
    // user follows it up. `shifts` of `Tap` would ignore both.
    if (name !== moved.current.name && at < moved.current.at + 400) return
    moved.current = { name, at }
    onMove(dealAsc(rows, i))
  }

  return (
    <ScrollView style={styles.tab}>
      {rows.map((row, i) => (
        <View key={i} style={[styles.row, styles.orderRow]}>
          {renderStart(i)}
          <Text style={styles.name}>{row.name}</Text>
          {i > 0 && (
            <Tap label={`上移${row.name}`} style={styles.up} onPress={() => moveUp(i)}>
              <Image source={images.zhiding()} style={styles.sign} />
            </Tap>
          )}
        </View>
      ))}
    </ScrollView>
  )
}

export const SectionOrderTab = ({ layout }: TabProps) => (
  <OrderList
    rows={layout.themeContainer}
    renderStart={() => <Image source={images.jianhao()} style={styles.sign} />}
    onMove={rows => edit('themeContainer', rows)}
  />
)

/** The colours of the first three, which the workbench shows. */
const places = ['#E44A48', '#F6991C', '#F0C30C']

export const QuickActionOrderTab = ({ layout }: TabProps) => (
  <OrderList
    rows={layout.quickActions}
    renderStart={i => (
      <View style={[styles.place, { backgroundColor: places[i] }]}>
        {!!places[i] && <Text style={styles.placeText}>{i + 1}</Text>}
      </View>
    )}
    onMove={rows => edit('quickActions', rows)}
  />
)

/** Selects common functions from all that the company grants. */
export class CommonFunctionsTab extends BasePage<never, { functions: WorkbenchFunction[] }, TabProps> {
  override state = { functions: [] as WorkbenchFunction[] }

  override componentDidMount() {
    super.componentDidMount()
    ask<PermissionModuleGroup[]>(this, {
      url: 'GetPermission',
      onSuccess: groups =>
        this.setState({
          functions: listIn<PermissionModuleGroup>(groups).flatMap(({ children }) =>
            listIn<WorkbenchFunction>(children),
          ),
        }),
    })
  }

  override renderContent() {
    const chosen = this.props.layout.commonFunctionsView || []
    return (
      <ScrollView style={styles.tab}>
        {this.state.functions.map((item, i) => (
          <CommonFunctionRow
            key={i}
            itemDic={item}
            commonFunctionsData={chosen}
            callback={now => edit('commonFunctionsView', now)}
          />
        ))}
      </ScrollView>
    )
  }
}

interface CommonFunctionRowProps {
  itemDic: WorkbenchFunction
  /** All chosen functions, in the order in which they were chosen. */
  commonFunctionsData: WorkbenchFunction[]
  /** Gets the selection with this function added or removed. */
  callback(chosen: WorkbenchFunction[]): void
}

function CommonFunctionRow({ itemDic, commonFunctionsData: chosen, callback }: CommonFunctionRowProps) {
  const place = chosen.findIndex(({ id }) => id === itemDic.id)
  const isChosen = place >= 0
  const dealData = () => {
    if (isChosen && chosen.length <= 4) return Toast.showJs('至少选择4个')
    if (!isChosen && chosen.length >= 12) return Toast.showJs('最多选择12个')
    callback(isChosen ? chosen.filter((_function, i) => i !== place) : [...chosen, itemDic])
  }
  return (
    <Tap role="checkbox" aria-checked={isChosen} style={[styles.row, styles.functionRow]} onPress={dealData}>
      <FunctionIcon item={itemDic} size={30} />
      <Text numberOfLines={1} style={styles.name}>
        {itemDic.moduleName}
      </Text>
      <Image
        source={isChosen ? images.remindway_select() : images.remindway_disselect()}
        tintColor={isChosen ? undefined : '#C2C7CC'}
        style={styles.sign}
      />
    </Tap>
  )
}

const styles = StyleSheet.create({
  tab: { flex: 1, paddingHorizontal: getW(12) },
  heading: { marginTop: getW(16), fontSize: getF(15), fontWeight: 'bold', color: colors.heading },
  swatches: { flexDirection: 'row', gap: getW(18), marginTop: getW(14) },
  swatch: { width: getW(50), height: getW(50), borderRadius: getW(10), alignItems: 'center', justifyContent: 'center' },
  tick: { width: getW(18), height: getW(12) },

  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: getW(8),
    paddingHorizontal: getW(12),
    borderRadius: getW(8),
    backgroundColor: '#F7F8FA',
  },
  orderRow: { height: getW(45) },
  functionRow: { height: getW(50) },
  name: { flex: 1, marginLeft: getW(10), fontSize: getF(14), fontWeight: 'bold', color: colors.text },
  sign: { width: getW(20), height: getW(20) },
  up: { height: '100%', paddingLeft: getW(30), justifyContent: 'center' },
  place: { width: getW(20), height: getW(20), borderRadius: getW(10), alignItems: 'center', justifyContent: 'center' },
  placeText: { fontSize: getF(12), fontWeight: 'bold', color: colors.white },
})
