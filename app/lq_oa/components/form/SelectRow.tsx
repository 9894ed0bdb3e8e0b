import { Component } from 'react'
import type { Asker } from '../../core/api/ask'
import { type Choice, type Entry, entriesOf, entryName, pickRow, positionOf } from '../../core/host/pick'
import { Toast } from '../../core/toast'
import { NoticeDialog } from '../dialogs/dialogs'
import { SelectOptionSheet } from '../pickers/choiceSheets'
import { SearchSelectDialog, type VersionTarget } from '../pickers/SearchSelectDialog'
import { FieldRow, type FieldRowProps, withoutColon } from './FieldRow'

export interface SelectOptions {
  from: Choice
  /** A sheet of options, or one with a keyword filter; the wheel by default. */
  by?: 'sheet' | 'search'
  /** The search sheet's title; the label by default. */
  title?: string
  /** The search sheet offers "新增版本" for this product. */
  addVersion?: VersionTarget
  /** Requests the list when the row mounts, not on each press. */
  early?: boolean
  /** No loading overlay while the list is requested. */
  overlay?: false
  /** Runs on a press. A text that it returns is shown as a toast, and nothing opens. */
  before?(): string | false | undefined
}

interface SelectRowProps extends SelectOptions, FieldRowProps {
  page: Asker
  /** The form's values, which the request for the list can depend on. */
  values: object
  entry?: Entry
  disabled?: boolean
  onPick(entry: Entry): void
}

/**
 * A row to choose one entry of a fixed or requested list:
 * `<SelectRow page={this} label="产品" from={choices.product} values={{}} entry={product} onPick={product => ...} />`.
 */
export class SelectRow extends Component<SelectRowProps, { offered?: Entry[] }> {
  override state: { offered?: Entry[] } = {}
  private isAlive = false
  private preloaded?: { request: string; entries: Entry[] }

  override componentDidMount() {
    this.isAlive = true
    const { page, from, values, early, label } = this.props
    if (!early || !from.url) return
    const request = this.request()
    const keep = (entries: Entry[]) => {
      this.preloaded = { request, entries }
    }
    entriesOf(page, from, values, keep, { kind: `early ${label} ${request}`, overlay: false })
  }

  override componentDidUpdate({ values }: SelectRowProps) {
    // The form's record has come while the sheet was open.
    if (this.state.offered && this.request(this.props.from, values) !== this.request()) this.close()
  }

  override componentWillUnmount() {
    this.isAlive = false
  }

  /** Identifies the request for the list. A list is used only while that is the same: another product has other versions. */
  private request(from = this.props.from, values = this.props.values) {
    return JSON.stringify([from.url, from.body?.(values as Parameters<NonNullable<Choice['body']>>[0])])
  }

  private press = () => {
    const { page, from, values, by, overlay, before } = this.props
    const obstacle = before?.()
    if (obstacle) return Toast.showJs(obstacle)
    const request = this.request()
    if (this.preloaded?.request === request && this.preloaded.entries.length) return this.offer(this.preloaded.entries)
    // Compared by the `from` of this press: the form may replace it by a list of its own before the response arrives.
    entriesOf(page, from, values, entries => request === this.request(from) && this.offer(entries), {
      // One kind for all rows: of two quick presses only the later one opens its list.
      kind: 'choice',
      overlay,
      onNetworkError: '网络异常',
      // The notice for an empty list says whom to contact.
      onFail: () => by === 'sheet' && this.offer([]),
    })
  }

  private offer(entries: Entry[]) {
    if (!this.isAlive) return
    const { from, by, entry } = this.props
    if (by) return this.setState({ offered: entries })
    const names = entries.map(one => entryName(from, one))
    pickRow(names, positionOf(entries, entry, from), (_name, position) => this.props.onPick(entries[position]))
  }

  private close = () => this.setState({ offered: undefined })

  private pick = (entry: Entry) => {
    this.close()
    this.props.onPick(entry)
  }

  private renderSheet(entries: Entry[]) {
    const { from, by, label = '', title = withoutColon(label), addVersion } = this.props
    if (by === 'search')
      return (
        <SearchSelectDialog
          title={title}
          dataList={entries}
          nameField={from.name}
          {...(addVersion && { ...addVersion, formType: true, versionList: entries as object[] })}
          callback={this.pick}
          cancle={this.close}
        />
      )
    if (!entries.length)
      return <NoticeDialog modal text="当前选项数据不存在，请联系管理员处理！" callback={this.close} />
    return (
      <SelectOptionSheet
        dataList={entries.map(entry => ({ _selectValue: entryName(from, entry), entry }))}
        callback={({ entry }) => this.pick(entry)}
        cancle={this.close}
      />
    )
  }

  override render() {
    const { from, entry, disabled } = this.props
    const { offered } = this.state
    return (
      <>
        <FieldRow {...this.props} value={entryName(from, entry)} onPress={disabled ? undefined : this.press} />
        {offered && this.renderSheet(offered)}
      </>
    )
  }
}
