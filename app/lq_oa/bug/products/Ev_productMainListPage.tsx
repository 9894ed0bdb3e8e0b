import { Image, StyleSheet, Text, View } from 'react-native'
import { MoreMenu } from '../../components/dialogs/PopupMenu'
import { ListCard } from '../../components/list/ListCard'
import { type List, ListPage } from '../../components/list/PagedList'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { deleteEntry } from './deleteEntry'
import { EntryActions, type EntryCardProps } from './entryParts'
import type { DemandProduct } from './records'

const { getW, getF } = screenMetrics

/** The catalogue's first tab. */
export default class Ev_productMainListPage extends ListPage<'Ev_productMainListPage', DemandProduct> {
  override list(): List<DemandProduct> {
    return {
      url: 'DemandProductList',
      query: () => ({ sortField: '', sortOrder: 1 }),
      reloadOn: 'refresh_product_list',
      renderRow: product => (
        <ProductItem itemDic={product} getDelPlan={id => deleteEntry(this, 'DemandDelProduct', id)} />
      ),
    }
  }
}

function ProductItem({ itemDic, getDelPlan }: EntryCardProps<DemandProduct>) {
  const { id, name, projectUserName, userName } = itemDic
  const edit = () => push('Ev_addProduct', { id, itemDic, isEdit: true, isFormRn: 1 })
  const openModules = () => push('Ev_ModuleMainList', { id, isFormRn: 1 })
  const openVersions = () => push('Ev_productVersionList', { id, productName: name, isFormRn: 1 })
  return (
    <ListCard
      left={<Image source={images.product_item_icon()} style={styles.icon} resizeMode="contain" />}
      title={name}
      footer={
        <>
          <MoreMenu items={[{ text: '编辑', run: edit }]} />
          <EntryActions
            onDelete={() => getDelPlan(id)}
            items={[
              { text: '模块', run: openModules },
              { text: '版本', run: openVersions, look: 'blue' },
            ]}
          />
        </>
      }
    >
      <View style={styles.leads}>
        <Text style={styles.lead} numberOfLines={1}>{`项目负责人：${projectUserName ?? ''}`}</Text>
        <Text style={styles.lead} numberOfLines={1}>{`产品负责人：${userName ?? ''}`}</Text>
      </View>
    </ListCard>
  )
}

const styles = StyleSheet.create({
  icon: { width: getW(20), height: getW(20) },
  leads: { flexDirection: 'row', marginTop: getW(8) },
  lead: { flex: 1, fontSize: getF(13), color: colors.soft },
})
