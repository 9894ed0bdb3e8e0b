import { Component } from 'react'
import { Image, Keyboard, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { Constants } from '../../core/constants'
import type { Subscription } from '../../core/events'
import { type Entry, entryName } from '../../core/host/pick'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { Layer } from '../dialogs/Layer'
import { SearchBox } from '../list/SearchBox'
import { Actions } from '../page/Actions'
import { Tap } from '../Tap'
import { ChoiceList, type ChoiceLook, ChoiceRow } from './ChoiceList'

const { getW, getF, getSmallDP } = screenMetrics

/** The product that "新增版本" adds a version to. */
export interface VersionTarget {
  productId?: string | number
  productName?: string
}

interface SearchSelectDialogProps<E> extends VersionTarget {
  /** Records or plain texts; read once. */
  dataList?: E[] | null
  /** A `bugChoose_*` code of `Constants`: demands and tasks show their `planName`, other records their `name`. */
  dataType?: number
  /** The field that names a record, in place of the one that `dataType` implies. */
  nameField?: string
  title?: string
  /** Not read: the sheet always opens with nothing chosen. */
  chooseItem?: unknown
  /** Offers "新增版本" beside the search box. */
  formType?: boolean
  versionList?: object[]
  callback?(row: E): void
  cancle?(): void
}

const planKinds: unknown[] = [Constants.bugChoose_demand, Constants.bugChoose_devPlan, Constants.bugChoose_testPlan]

/**
 * A bottom sheet to choose one row of a long list, with a keyword filter. The owner removes it in both callbacks:
 * `<SearchSelectDialog title="所属产品" dataList={products} callback={this.choose} cancle={close} />`.
 * In a form, use a `choice` row with `by: 'search'`.
 */
export class SearchSelectDialog<E extends Entry> extends Component<
  SearchSelectDialogProps<E>,
  { keyword: string; keyboardHeight: number }
> {
  override state = { keyword: '', keyboardHeight: 0 }
  private rows = (this.props.dataList ?? []).filter(Boolean)
  private subscriptions: Subscription[] = []

  override componentDidMount() {
    // Only iOS sends these: its keyboard would cover the sheet, while Android makes the window smaller.
    this.subscriptions = [
      Keyboard.addListener('keyboardWillShow', event => this.setState({ keyboardHeight: event.endCoordinates.height })),
      Keyboard.addListener('keyboardWillHide', () => this.setState({ keyboardHeight: 0 })),
    ]
  }

  override componentWillUnmount() {
    for (const subscription of this.subscriptions) subscription.remove()
  }

  private textOf(row: E) {
    const { nameField, dataType } = this.props
    return entryName({ name: nameField ?? (planKinds.includes(dataType) ? 'planName' : 'name') }, row)
  }

  private cancel = () => this.props.cancle?.()

  private addVersion = () => {
    const { productId, productName, versionList } = this.props
    this.cancel()
    push('Ev_addVersion', { productId, productName, versionList, isFormRn: 1 })
  }

  override render() {
    const { title, formType, callback } = this.props
    const { keyword, keyboardHeight } = this.state
    return (
      <Layer edge="bottom" dim={0.2} ms={200} size={getW(350)} modal onAway={this.cancel} onBack={this.cancel}>
        <View style={[styles.sheet, { paddingBottom: keyboardHeight }]}>
          <View style={styles.head}>
            <Text style={styles.title}>{title}</Text>
            <Tap label="关闭" style={styles.close} onPress={this.cancel}>
              <Image source={images.kqgb()} style={styles.cross} />
            </Tap>
          </View>
          <View style={styles.search}>
            <View style={styles.searchBox}>
              <SearchBox each onFind={keyword => this.setState({ keyword })} />
            </View>
            {formType && (
              <Tap style={styles.add} onPress={this.addVersion}>
                <Text style={styles.addText}>新增版本</Text>
              </Tap>
            )}
          </View>
          <ChoiceList
            style={styles.list}
            items={this.rows.filter(row => this.textOf(row).includes(keyword))}
            renderRow={(row, isChosen, onPress) => (
              <ChoiceRow text={this.textOf(row)} look={look} isChosen={isChosen} onPress={onPress} />
            )}
            buttons={done => <Actions as="bar" items={[{ text: '确定', run: done, look: 'blue' }]} />}
            onDone={([row]) => (row ? callback?.(row) : this.cancel())}
          />
        </View>
      </Layer>
    )
  }
}

const hairline = { borderBottomWidth: getSmallDP(0.5), borderBottomColor: colors.line }

const look: ChoiceLook = {
  row: { ...hairline, minHeight: getW(45), marginHorizontal: getW(12), paddingVertical: getW(6) },
  text: { fontSize: getF(14), color: colors.text },
  mark: isChosen => isChosen && images.notice_attentionchoose_icon(),
  markSize: { width: getW(15), height: getW(10), marginLeft: getW(8) },
}

const styles = StyleSheet.create({
  sheet: { flexShrink: 1, backgroundColor: colors.white },
  head: { ...hairline, flexDirection: 'row', alignItems: 'center', height: getW(47), paddingLeft: getW(12) },
  title: { flex: 1, fontSize: getF(15), fontWeight: 'bold', color: colors.text },
  close: { width: getW(44), height: getW(44), alignItems: 'center', justifyContent: 'center' },
  cross: { width: getW(11), height: getW(11) },
  search: { flexDirection: 'row' },
  searchBox: { flex: 1 },
  add: { justifyContent: 'center', paddingRight: getW(12) },
  addText: { fontSize: getF(14), color: colors.main },
  list: { flexGrow: 0, height: getW(181.5) },
})
