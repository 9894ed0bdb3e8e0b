import { createRef, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { type List, PagedList } from '../../../components/list/PagedList'
import { SearchBox } from '../../../components/list/SearchBox'
import { BasePage } from '../../../components/page/BasePage'
import { SelectListSheet } from '../../../components/pickers/choiceSheets'
import { OAErrorCode, type ResponseEnvelope } from '../../../core/api/post'
import { colors } from '../../../core/colors'
import { choices, entriesOf, pickRow, positionOf } from '../../../core/host/pick'
import type { RouteName } from '../../../core/navigation/routes'
import { screenMetrics } from '../../../core/screenMetrics'
import { type CompanyKey, companyRecords } from '../../../core/session/storage'
import { recordIn } from '../../../core/text/json'
import type { Id } from '../../../core/types'
import { BarChoice, barHeight, FilterBar, FilterButton } from './FilterBar'
import type { ScreeningProps } from './SideFilterPanel'

export interface BarEntry {
  id: Id
  name: string
}

/** One choice of the bar. The page keeps `chosen`, and the entries of products, up to date. */
export interface Chooser {
  chosen: BarEntry
  entries: BarEntry[]
  /** The entry that stands before the service's products. */
  allProducts?: BarEntry
  /** Keeps the choice on the device. */
  storageKey?: CompanyKey
  /** A wheel instead of the sheet under the bar. */
  by?: 'wheel'
  /** Stands before the chosen name. */
  prefix?: string
}

type Options = Pick<Chooser, 'storageKey' | 'by' | 'prefix'>

/** A choice of fixed entries that starts at the first. */
export const chooser = (entries: BarEntry[], options?: Options): Chooser => ({
  chosen: entries[0],
  entries,
  ...options,
})

/** A choice of the service's products; `all` names the entry with the empty id. */
export function productChooser(all: string, options?: Options): Chooser {
  const allProducts = { name: all, id: '' }
  return { chosen: allProducts, entries: [], allProducts, ...options }
}

export interface ListFilter {
  /** Makes "筛选" blue. */
  isSet(): boolean
  renderPanel(props: Required<Pick<ScreeningProps, 'cancle' | 'callback' | 'onBack'>>): ReactNode
  /** Called after a tap beside the panel, which doesn't reload the list. */
  onDismiss?(): void
}

/**
 * A paged list under a bar of choices, a keyword and "筛选". Its `query` gets the text that the box holds:
 *
 *     class BugList extends FilterListPage<'BugList', Bug> {
 *       private product = productChooser('全部产品', { storageKey: 'productSelectItem' })
 *       override choosers = [this.product]
 *       override list(): List<Bug> {
 *         return { url: 'DemandBugList', query: title => given({ title, productId: this.product.chosen.id }), renderRow }
 *       }
 *     }
 */
export abstract class FilterListPage<N extends RouteName, R, S = object, P = object> extends BasePage<N, S, P> {
  choosers: Chooser[] = []
  filter?: ListFilter
  keyword = ''
  /** Searches on every change of the keyword, not only on the search key or when the box is emptied. */
  searchesEachChange = false
  /** The choices get a row of their own above the keyword. */
  hasTwoRows = false
  protected inner = createRef<PagedList<R>>()
  private sheet?: { chooser: Chooser; close(): void }
  /** Those whose products failed to load. Each refresh of the list requests them again. */
  private withoutProducts: Chooser[] = []
  /** How many stored choices are still being read. The list mounts, and so loads, only after them. */
  private unread?: number

  abstract list(): List<R>
  /** Called with every change of the keyword. */
  onKeyword?(keyword: string): void

  override componentDidMount() {
    super.componentDidMount()
    this.unread = this.choosers.filter(({ storageKey }) => storageKey).length
    for (const chooser of this.choosers) {
      this.restore(chooser)
      this.loadProducts(chooser)
    }
  }

  private restore(chooser: Chooser) {
    if (!chooser.storageKey) return
    companyRecords.load(chooser.storageKey, text => {
      const stored = recordIn<BarEntry>(text)
      if (typeof stored?.name === 'string') chooser.chosen = stored
      this.unread = (this.unread ?? 1) - 1
      if (this.isAlive) this.forceUpdate()
    })
  }

  /** A refresh asks `quiet`ly: those who may not see the products are told once, not each time. */
  private loadProducts(chooser: Chooser, quiet = false) {
    const { allProducts } = chooser
    if (!allProducts) return
    const take = (products: unknown[]) => {
      chooser.entries = [allProducts, ...(products as BarEntry[])]
      this.forceUpdate()
    }
    const failed = (refusal?: ResponseEnvelope) => {
      // The message of any other status would show with each refresh, even a quiet one, so that isn't asked again.
      if (!refusal || refusal.status === OAErrorCode.Fail) this.withoutProducts.push(chooser)
      // A wheel says "空数据" instead; a sheet must still lead back from a stored product to all of them.
      if (chooser.by !== 'wheel') take([])
    }
    entriesOf(this, choices.product, {}, take, { overlay: false, quiet, onFail: failed, onNetworkError: failed })
  }

  override reload() {
    this.onHeaderRefresh()
  }

  onHeaderRefresh() {
    this.inner.current?.reload()
  }

  override paramsChanged() {
    this.closeSheet()
    this.inner.current?.restart()
  }

  private choose(chooser: Chooser, entry: BarEntry) {
    chooser.chosen = entry
    if (chooser.storageKey) companyRecords.save(chooser.storageKey, JSON.stringify(entry))
    this.forceUpdate()
    this.inner.current?.restart()
  }

  private closeSheet() {
    this.sheet?.close()
    this.sheet = undefined
  }

  private toggle(chooser: Chooser) {
    if (chooser.by === 'wheel') {
      const { entries, chosen } = chooser
      const names = entries.map(({ name }) => name)
      return pickRow(names, positionOf(entries, chosen), (_name, position) => this.choose(chooser, entries[position]))
    }
    const wasOpen = this.sheet?.chooser === chooser
    this.closeSheet()
    if (wasOpen) return
    const close = this.open(() => (
      <View style={styles.sheet}>
        <SelectListSheet
          dataList={chooser.entries}
          selectItem={chooser.chosen}
          callback={entry => {
            this.closeSheet()
            if (entry) this.choose(chooser, entry)
          }}
        />
      </View>
    ))
    this.sheet = { chooser, close }
  }

  private openFilter(filter: ListFilter) {
    this.closeSheet()
    this.open(close =>
      filter.renderPanel({
        cancle() {
          filter.onDismiss?.()
          close()
        },
        callback: () => {
          close()
          this.inner.current?.restart()
        },
        onBack: close,
      }),
    )
  }

  private takeKeyword = (keyword: string) => {
    this.keyword = keyword
    if (!this.onKeyword) return
    this.onKeyword(keyword)
    // The keyword may be part of the filter that "筛选" shows.
    this.forceUpdate()
  }

  /** Starts below the bar, which stays usable. */
  override networkError(retry?: () => void) {
    return super.networkError(retry, false, { top: barHeight * (this.hasTwoRows ? 2 : 1) })
  }

  override renderContent() {
    const { choosers, filter, hasTwoRows } = this
    const list = this.list()
    const isRestored = this.unread === 0 || choosers.every(({ storageKey }) => !storageKey)
    const chosen = choosers.map((chooser, i) => (
      <BarChoice
        key={i}
        text={(chooser.prefix ?? '') + chooser.chosen.name}
        isOpen={this.sheet?.chooser === chooser}
        isWide={hasTwoRows}
        onPress={() => this.toggle(chooser)}
      />
    ))
    return (
      <View style={styles.page}>
        {hasTwoRows && <FilterBar>{chosen}</FilterBar>}
        <FilterBar>
          {!hasTwoRows && chosen}
          <SearchBox
            style={styles.search}
            start={this.keyword}
            each={this.searchesEachChange}
            onText={this.takeKeyword}
            onFind={keyword => {
              // Resetting the filter can have cleared the keyword, but not the box.
              this.takeKeyword(keyword)
              this.reload()
            }}
          />
          {filter && <FilterButton isOn={filter.isSet()} onPress={() => this.openFilter(filter)} />}
        </FilterBar>
        {isRestored && (
          <PagedList
            ref={this.inner}
            page={this}
            {...list}
            query={() => list.query(this.keyword)}
            onRefresh={conditions => {
              for (const chooser of this.withoutProducts.splice(0)) this.loadProducts(chooser, true)
              list.onRefresh?.(conditions)
            }}
          />
        )}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingBottom: screenMetrics.addIpxBottomHeight(), backgroundColor: colors.background },
  search: { flex: 1, paddingHorizontal: 0, paddingVertical: 0 },
  sheet: { position: 'absolute', top: barHeight, left: 0, right: 0, bottom: 0, zIndex: 1000 },
})
