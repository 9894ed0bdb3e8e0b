import type { ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'
import { type List, ListPage } from '../../components/list/PagedList'
import type { Action } from '../../components/page/Actions'
import type { HeaderButtonProps } from '../../components/page/HeaderButton'
import { save } from '../../core/api/save'
import type { Url } from '../../core/api/urls'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import type { RouteName } from '../../core/navigation/routes'
import type { Id } from '../../core/types'
import type { DemandActionButton } from '../../demand/shared/records'
import type { StageParams } from '../records'

export interface StageList<Row> {
  title: string
  /** In the title bar, for those who may add a record. */
  button?: HeaderButtonProps | false
  url: Url
  /** Sent with `demandPlanId`. */
  query?: object
  /** Where the rows are, if `data` isn't the list itself. */
  rows?: List<Row>['rows']
  renderRow(row: Row): ReactElement
}

/** The values of a row's `buttonList`. */
const RowButton = { edit: 6, remove: 8 }

/** "编辑" and "删除", if a row's `buttonList` grants them, in its order. The codes also come as texts. */
export const rowActions = (granted: DemandActionButton[] | undefined, edit: () => void, remove: () => void) =>
  (granted ?? []).flatMap(({ value }): Action[] => {
    if (Number(value) === RowButton.edit) return [{ text: '编辑', look: 'blue', run: edit }]
    return Number(value) === RowButton.remove ? [{ text: '删除', look: 'grey', run: remove }] : []
  })

/** All records of one type of the plan in the param `dataDic`, without paging. */
export abstract class StageListPage<R extends RouteName, Row, S = object> extends ListPage<R, Row, S> {
  abstract records(): StageList<Row>

  /** The `callback` for a form that adds or changes a record. The plan has an entry about that in its "记录", too. */
  protected callback = () => {
    this.reload()
    emit('refresh_demand_detail', null)
  }

  override list(): List<Row> {
    const { url, query, rows = data => data, renderRow } = this.records()
    return {
      url,
      rows,
      renderRow,
      query: () => ({ demandPlanId: (this.params as Partial<StageParams>).dataDic?.demandPlanId, ...query }),
      once: 'bare',
      drop: 'replaced',
      isBlankWhenRefused: true,
      // The button in the title bar can depend on the rows.
      onFail: () => this.forceUpdate(),
      onResponse: () => this.forceUpdate(),
    }
  }

  protected remove(url: Url, id: Id) {
    save(this, {
      url,
      confirm: { text: '是否确认删除', modal: true },
      body: () => ({ id }),
      after: ['toast', this.callback],
    })
  }

  override renderHeader() {
    const { title, button } = this.records()
    return this.bar(title, { button })
  }

  override renderContent() {
    return <View style={styles.page}>{super.renderContent()}</View>
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.background } })
