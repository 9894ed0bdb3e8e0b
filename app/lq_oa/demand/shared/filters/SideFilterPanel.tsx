import { Fragment } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Layer } from '../../../components/dialogs/Layer'
import { BasePage } from '../../../components/page/BasePage'
import { TimeRangePickerDialog } from '../../../components/pickers/datePickers'
import { colors } from '../../../core/colors'
import { GlobalCache } from '../../../core/globalCache'
import { choices, entriesOf, pickPeople, pickRow, positionOf } from '../../../core/host/pick'
import { screenMetrics } from '../../../core/screenMetrics'
import { dateText, dayText } from '../../../core/text/formats'
import type { Id, Named } from '../../../core/types'
import { FilterButtons, FilterField, FilterInput, FilterLine, Shortcuts } from './filterFields'
import {
  pickedRange,
  type RangeRow,
  type SideFilterRow,
  shortcutRange,
  shortcuts,
  type TimeRow,
  type WheelRow,
} from './filters'

const { getW } = screenMetrics

/** What a list gives its panel. */
export interface ScreeningProps {
  /** The product whose versions and modules are offered. */
  productId?: Id
  /** Called after a tap beside the panel. */
  cancle?(): void
  /** Called after "重置" and "搜索", once the filter is written. */
  callback?(): void
  /** The phone's back button closes the panel, and the list keeps the filter that it has. */
  onBack?(): void
}

interface SideFilterPanelProps extends ScreeningProps {
  rows: SideFilterRow[]
  /** 'pool': wider, joined time buttons, labels with a colon that are also the placeholders. 'project': circle marks. */
  look: 'pool' | 'project'
  /** Empties the filter. */
  onReset(): void
  /** "搜索" has written the filter. */
  onSearch?(): void
}

/**
 * The panel behind "筛选", as a table of rows over a filter in `GlobalCache`. Times, texts and people are written as they
 * are chosen, wheels at "搜索":
 *
 *     <SideFilterPanel look="project" rows={demandFilterRows(words, statusValue_PM)} onReset={resetDemandData} {...props} />
 */
export class SideFilterPanel extends BasePage<never, object, SideFilterPanelProps> {
  private lists: Record<'version' | 'module', Named[]> = { version: [], module: [] }
  /** The position picked on each wheel. */
  private picked = new Map<string, number>()
  /** The ranges that were set since the panel opened; they show without their year. */
  private freshRanges = new Set<string>()
  /** What the filter held before the user changed it here. */
  private former: object = {}

  override componentDidMount() {
    super.componentDidMount()
    this.reshowDate()
    this.former = {}
    const { productId } = this.props
    if (!productId) return
    for (const kind of ['version', 'module'] as const)
      entriesOf(this, choices[kind], { product: { id: productId } }, entries => {
        this.lists[kind] = entries as Named[]
      })
  }

  /** Updates the dates of the shortcuts: they can have been chosen on an earlier day. */
  private reshowDate() {
    for (const row of this.props.rows)
      if (row.as === 'time' && shortcuts[GlobalCache[row.type] as number])
        this.dealDate(row, Number(GlobalCache[row.type]))
  }

  private write(fields: object) {
    const former = Object.keys(fields).map(name => [name, GlobalCache[name as keyof typeof GlobalCache]])
    this.former = { ...Object.fromEntries(former), ...this.former }
    Object.assign(GlobalCache, fields)
    this.forceUpdate()
  }

  private dealDate(row: RangeRow | TimeRow, type: number, [start, end] = shortcutRange(type)) {
    this.freshRanges.add(row.start)
    this.write({ [row.start]: start, [row.end]: end, ...(row.as === 'time' && { [row.type]: type }) })
  }

  private pickRange(row: RangeRow | TimeRow) {
    this.open(close => (
      <TimeRangePickerDialog
        mutil
        mode="date"
        cancle={close}
        callback={(start, end) => {
          close()
          this.dealDate(row, pickedRange, [dayText(start), dayText(end)])
        }}
      />
    ))
  }

  private wordsOf({ from }: WheelRow) {
    return Array.isArray(from) ? from : this.lists[from].map(({ name }) => name)
  }

  private shownWord(row: WheelRow): string {
    const position = this.picked.get(row.name)
    return position === undefined ? (GlobalCache[row.name]?.[0] ?? '') : this.wordsOf(row)[position]
  }

  /** The position of the shown word on its wheel. If two entries have this name, the picked one or the filter's decides. */
  private shownPosition(row: WheelRow) {
    const entries = 'codeOf' in row ? row.from : this.lists[row.from]
    const kept = { id: GlobalCache[row.id], name: this.shownWord(row) }
    return this.picked.get(row.name) ?? positionOf(entries, kept)
  }

  private shownId(row: WheelRow, word: string) {
    if ('codeOf' in row) return row.codeOf(word) ?? ''
    return this.lists[row.from][this.shownPosition(row)]?.id
  }

  private searchAction = () => {
    for (const row of this.props.rows) {
      if (row.as !== 'wheel') continue
      const word = this.shownWord(row)
      const id = word ? this.shownId(row, word) : undefined
      if (id !== undefined) Object.assign(GlobalCache, { [row.name]: [word], [row.id]: id })
    }
    this.props.onSearch?.()
    this.props.callback?.()
  }

  private resetData = () => {
    this.props.onReset()
    this.props.callback?.()
  }

  private goBack = () => {
    Object.assign(GlobalCache, this.former)
    this.props.onBack?.()
  }

  private openPicker(row: SideFilterRow) {
    if (row.as === 'range') this.pickRange(row)
    if (row.as === 'person')
      pickPeople(this, { channel: row.channel }, ([first]) => first && this.write({ [row.field]: first }))
    if (row.as === 'wheel')
      pickRow(this.wordsOf(row), this.shownPosition(row), (_word, position) => {
        this.picked.set(row.name, position)
        if (this.isAlive) this.forceUpdate()
      })
  }

  private renderRange(row: RangeRow | TimeRow, arrow: 'down' | 'right') {
    const days = [GlobalCache[row.start], GlobalCache[row.end]] as string[]
    const pattern = this.freshRanges.has(row.start) ? 'MM月-DD日' : 'YYYY-MM-DD'
    const value = days.every(Boolean) ? days.map(day => dateText(pattern, day)).join(' - ') : ''
    const name = row.as === 'time' ? '时间范围' : row.label
    return (
      <FilterField name={name} value={value} placeholder="选择时间" arrow={arrow} onPress={() => this.pickRange(row)} />
    )
  }

  private renderField(row: SideFilterRow) {
    const isPool = this.props.look === 'pool'
    const arrow = isPool ? 'down' : 'right'
    const field = { name: row.label, placeholder: isPool ? row.label : '请选择' }
    const pick = () => this.openPicker(row)
    switch (row.as) {
      case 'time':
        return (
          <Shortcuts chosen={GlobalCache[row.type]} isJoined={isPool} onChoose={type => this.dealDate(row, type)} />
        )
      case 'range':
        return this.renderRange(row, arrow)
      case 'text':
        return (
          <FilterInput
            name={row.label}
            value={GlobalCache[row.field]}
            placeholder={isPool ? `请输入${row.label}` : '请输入'}
            onChange={text => this.write({ [row.field]: text })}
          />
        )
      case 'person': {
        const person = GlobalCache[row.field]
        return <FilterField {...field} value={person ? person.name : ''} arrow={row.arrow ?? 'right'} onPress={pick} />
      }
      case 'wheel':
        return <FilterField {...field} value={this.shownWord(row)} arrow={arrow} onPress={pick} />
    }
  }

  override render() {
    const { rows, look, cancle } = this.props
    const isPool = look === 'pool'
    const width = getW(375 - (isPool ? 62 : 75))
    return (
      <>
        <Layer edge="right" dim={0.3} ms={400} size={width} onAway={cancle} onBack={this.goBack}>
          <View style={[styles.panel, { width }]}>
            <ScrollView keyboardShouldPersistTaps="handled">
              {rows.map(row => (
                <Fragment key={row.label}>
                  <FilterLine
                    label={isPool ? `${row.label} :` : row.label}
                    onPress={row.as === 'time' || row.as === 'text' ? undefined : () => this.openPicker(row)}
                  >
                    {this.renderField(row)}
                  </FilterLine>
                  {row.as === 'time' && (
                    <FilterLine label="">{this.renderRange(row, isPool ? 'down' : 'right')}</FilterLine>
                  )}
                </Fragment>
              ))}
            </ScrollView>
            <FilterButtons onReset={this.resetData} onSearch={this.searchAction} />
            {this.loadingView()}
          </View>
        </Layer>
        {this.layers()}
      </>
    )
  }
}

const styles = StyleSheet.create({ panel: { height: '100%', backgroundColor: colors.white } })
