import { Component, type ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { isIos } from '../../core/host/platform'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { type DayRange, limitsOf, turned, type Unit, unitsOf, yearsAround } from '../../core/text/dates'
import dayjs from '../../core/text/dayjs'
import { format, formatDate2 } from '../../core/text/formats'
import { Toast, ToastPosition } from '../../core/toast'
import { DropPanel, PanelButtons } from '../dialogs/DropPanel'
import { Layer } from '../dialogs/Layer'
import { Tap } from '../Tap'
import { Wheel } from './Wheel'

const { getW, getF, getSmallDP, addIpxBottomHeight } = screenMetrics

interface DateWheelProps {
  /** A sheet with big buttons, a flat bar of wheels, or a panel that drops over a list. */
  look: 'sheet' | 'bar' | 'panel'
  /** Which wheels there are; see `unitsOf`. */
  mode?: string
  /** A start and an end instead of one moment. */
  range?: boolean
  /** The end is empty until the user turns to it. */
  endEmpty?: boolean
  /** How many years before and after today can be reached. */
  years?: number
  /** How the head shows a start and an end. */
  format?: string
  title?: string
  onDone(start: string, end: string): void
  onAway(): void
}

type Side = 0 | 1

/**
 * Wheels for one moment, or for a start and an end that share them:
 * `<DateWheel look="bar" mode="date" onDone={day => ...} onAway={close} />`. They open at the current minute. The end
 * isn't compared with the start. The owner removes it in both callbacks.
 */
export class DateWheel extends Component<DateWheelProps> {
  private opened = dayjs()
  override state = {
    side: 0 as Side,
    ends: [format(this.opened), this.props.endEmpty ? '' : format(this.opened)],
    shown: this.opened,
  }
  private range: DayRange = yearsAround(this.props.years ?? 50)

  private turn(unit: Unit, value: number) {
    this.setState(({ shown, ends, side }: typeof this.state) => {
      const next = turned(shown, unit, value, this.range)
      return { shown: next, ends: ends.map((end, i) => (i === side ? format(next) : end)) }
    })
  }

  private confirm = () => {
    const { range, onDone } = this.props
    const [start, end] = this.state.ends
    if (range && !end) return Toast.showJs('请选择结束时间', ToastPosition.top)
    onDone(start, end)
  }

  private wheels() {
    const { look, mode } = this.props
    const { shown } = this.state
    return (
      <View style={styles.wheels}>
        {unitsOf(mode).map(unit => {
          const [first, last] = limitsOf(unit, shown, this.range)
          return (
            <Wheel
              key={unit}
              height={look !== 'bar' ? getW(45) : isIos() ? getW(40) : getW(34)}
              look="lines"
              rows={rowsOf(unit, first, last)}
              chosen={shown.get(unit) - first}
              onTurn={row => this.turn(unit, first + row)}
            />
          )
        })}
      </View>
    )
  }

  /** The tab that selects the start or the end, which the wheels then change. */
  private tab(side: Side, render: (isActive: boolean, value: string) => ReactNode) {
    const isActive = this.state.side === side
    return (
      <Tap role="tab" aria-selected={isActive} style={styles.tab} onPress={() => this.setState({ side })}>
        {render(isActive, formatDate2(this.props.format ?? '', this.state.ends[side]) as string)}
      </Tap>
    )
  }

  private sheet() {
    const { range, title, onAway } = this.props
    const end = (side: Side, label: string) =>
      this.tab(side, (isActive, value) => (
        <>
          <Text style={[styles.sheetLabel, isActive && styles.dark]}>{label}</Text>
          <Text style={[styles.sheetValue, isActive && styles.active]}>{value}</Text>
          <View style={[styles.sheetMark, isActive && styles.marked]} />
        </>
      ))
    return (
      <Layer edge="bottom" dim={0.5} ms={200} size={getW(350)} modal onAway={onAway} onBack={onAway}>
        <View style={styles.sheet}>
          {range ? (
            <View style={styles.ends}>
              {end(0, '开始时间')}
              <Text style={styles.to}>~</Text>
              {end(1, '结束时间')}
            </View>
          ) : (
            <View style={styles.head}>
              <Text style={styles.title}>{title}</Text>
              <Tap label="关闭" style={styles.close} onPress={onAway}>
                <Image source={images.kqgb()} style={styles.cross} />
              </Tap>
            </View>
          )}
          <View style={styles.rule} />
          {this.wheels()}
          <View style={styles.buttons}>
            <Tap style={styles.button} onPress={onAway}>
              <Text style={styles.cancel}>取消</Text>
            </Tap>
            <Tap style={[styles.button, styles.sure]} onPress={this.confirm}>
              <Text style={styles.sureText}>确定</Text>
            </Tap>
          </View>
        </View>
      </Layer>
    )
  }

  private bar() {
    const { range, onAway } = this.props
    const end = (side: Side, label: string) =>
      this.tab(side, (isActive, value) => (
        <>
          <Text style={styles.barText}>{label}</Text>
          <Text style={[styles.barText, isActive && styles.active]}>{value}</Text>
          <View style={[styles.barMark, isActive && styles.marked]} />
        </>
      ))
    return (
      <Layer edge="bottom" dim={0.1} modal onAway={onAway} onBack={onAway}>
        <View style={styles.bar}>
          <View style={styles.barHead}>
            {range ? (
              <>
                {end(0, '开始时间')}
                {end(1, '结束时间')}
              </>
            ) : (
              <Text style={[styles.barText, styles.barTitle]}>选择时间</Text>
            )}
          </View>
          <View style={styles.barBackground}>{this.wheels()}</View>
          <View style={styles.barButtons}>
            <Tap style={styles.barButton} onPress={onAway}>
              <Text style={styles.barCancel}>取消</Text>
            </Tap>
            <Tap style={styles.barButton} onPress={this.confirm}>
              <Text style={styles.barSure}>确定</Text>
            </Tap>
          </View>
        </View>
      </Layer>
    )
  }

  override render() {
    const { look, onAway } = this.props
    if (look === 'sheet') return this.sheet()
    if (look === 'bar') return this.bar()
    return (
      <DropPanel onAway={onAway}>
        {this.wheels()}
        <PanelButtons onAway={onAway} onSure={this.confirm} />
      </DropPanel>
    )
  }
}

const names: Record<Unit, string> = { year: '年', month: '月', date: '日', hour: '时', minute: '分' }

const known = new Map<string, string[]>()

/** Returns the same array for the same rows, because a wheel renders again when its `rows` change. Months count from 0. */
function rowsOf(unit: Unit, first: number, last: number): string[] {
  const key = `${unit}${first}-${last}`
  const from = unit === 'month' ? first + 1 : first
  const rows = known.get(key) ?? Array.from({ length: last - first + 1 }, (_, i) => `${from + i}${names[unit]}`)
  known.set(key, rows)
  return rows
}

const bold = 'bold'
const styles = StyleSheet.create({
  wheels: { flexDirection: 'row', paddingHorizontal: getW(8) },
  tab: { flex: 1, alignItems: 'center' },
  dark: { color: colors.text },
  active: { color: colors.main },
  marked: { backgroundColor: colors.main },

  sheet: {
    backgroundColor: colors.white,
    borderTopLeftRadius: getW(7),
    borderTopRightRadius: getW(7),
    paddingBottom: addIpxBottomHeight(),
  },
  ends: { flexDirection: 'row', height: getW(70) },
  to: {
    width: getW(20),
    alignSelf: 'center',
    textAlign: 'center',
    fontSize: getF(15),
    fontWeight: bold,
    color: colors.text,
  },
  sheetLabel: { marginTop: getW(15), fontSize: getF(12), fontWeight: bold, color: colors.faint },
  sheetValue: { marginTop: getW(10), fontSize: getF(15), fontWeight: bold, color: colors.text },
  sheetMark: { position: 'absolute', bottom: 0, width: getW(25), height: getW(2.5), borderRadius: getW(2) },
  head: { flexDirection: 'row', alignItems: 'center', height: getW(47), paddingLeft: getW(18), paddingRight: getW(10) },
  title: { flex: 1, fontSize: getF(15), fontWeight: bold, color: colors.text },
  close: { width: getW(30), height: getW(30), alignItems: 'center', justifyContent: 'center' },
  cross: { width: getW(11), height: getW(11) },
  rule: { height: getSmallDP(0.5), marginHorizontal: getW(12), backgroundColor: '#e8e8e8' },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginVertical: getW(8),
    paddingHorizontal: getW(16),
  },
  button: {
    width: getW(162),
    height: getW(49),
    borderRadius: getW(5),
    borderWidth: getSmallDP(0.5),
    borderColor: '#c7c7c7',
    alignItems: 'center',
    justifyContent: 'center',
  },
  cancel: { fontSize: getF(14), fontWeight: bold, color: colors.text },
  sure: { backgroundColor: colors.main, borderColor: colors.main, boxShadow: '2px 2px 5px #7CB5FF' },
  sureText: { fontSize: getF(14), color: colors.white },

  bar: { backgroundColor: colors.white, paddingBottom: addIpxBottomHeight() },
  barHead: { flexDirection: 'row', justifyContent: 'center' },
  barText: { marginTop: getW(6), fontSize: getF(14), color: colors.text },
  barTitle: { marginVertical: getW(12) },
  barMark: { width: getW(20), height: getW(4), marginTop: getW(6), borderRadius: getW(2) },
  barBackground: { backgroundColor: colors.divider },
  barButtons: { flexDirection: 'row', height: getW(44) },
  barButton: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  barCancel: { fontSize: getF(16), color: colors.faint },
  barSure: { fontSize: getF(16), color: colors.main },
})
