import { StyleSheet, Text } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import { type List, ListPage } from '../../components/list/PagedList'
import { colors } from '../../core/colors'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { deleteEntry } from './deleteEntry'
import { DemandCount, EntryActions, type EntryCardProps } from './entryParts'
import type { DemandVersion, EntryParams } from './records'

const { getW, getF } = screenMetrics

/** The versions of one product. */
export default class Ev_productVersionList extends ListPage<'Ev_productVersionList', DemandVersion> {
  private openForm(edit?: EntryParams<DemandVersion>) {
    const { id: productId, productName } = this.params
    push('Ev_addVersion', { productId, productName, versionList: this.inner.current?.rows, isFormRn: 1, ...edit })
  }

  override list(): List<DemandVersion> {
    return {
      url: 'DemandVersionList',
      query: () => ({ id: this.params.id, sortField: '', sortOrder: 1 }),
      reloadOn: 'refresh_version_list',
      renderRow: itemDic => (
        <VersionItem
          itemDic={itemDic}
          productName={this.params.productName}
          getDelPlan={id => deleteEntry(this, 'DemandDelVersion', id)}
          onEdit={() => this.openForm({ itemDic, isEdit: true })}
        />
      ),
    }
  }

  override renderHeader() {
    return this.bar('版本管理', { button: { text: '新增版本', onPress: () => this.openForm() } })
  }
}

interface VersionItemProps extends EntryCardProps<DemandVersion> {
  productName?: string
  onEdit(): void
}

function VersionItem({ itemDic, productName, getDelPlan, onEdit }: VersionItemProps) {
  const { id, name, describe, demandNumber } = itemDic
  return (
    <ListCard
      title={`${productName ?? ''}${name ?? ''}`}
      right={<DemandCount count={demandNumber} />}
      footer={<EntryActions onDelete={() => getDelPlan(id)} items={[{ text: '编辑', run: onEdit, look: 'blue' }]} />}
    >
      <Text style={styles.description}>{`描述：${describe ?? ''}`}</Text>
    </ListCard>
  )
}

const styles = StyleSheet.create({ description: { marginTop: getW(6), fontSize: getF(13), color: colors.soft } })
