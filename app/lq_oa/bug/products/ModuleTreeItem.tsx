import { useState } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import type { Action } from '../../components/page/Actions'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import type { Id } from '../../core/types'
import { DemandCount, EntryActions, type EntryCardProps } from './entryParts'
import type { DemandModule } from './records'

const { getW, getF, getSmallDP } = screenMetrics

interface ModuleProps extends EntryCardProps<DemandModule> {
  productId?: Id
}

/** Deeper modules can't be added here, and aren't shown. */
const lastLevel = 3

/** One module with its buttons, without its children. */
function ModuleRow({ itemDic, productId, getDelPlan, level }: ModuleProps & { level: number }) {
  const { id, name, demandNumber, reviser, reviseTime } = itemDic
  const edit: Action = { text: '编辑', run: () => push('Ev_addModule', { id, itemDic, isEdit: true, isFormRn: 1 }) }
  const addChild: Action = {
    text: '添加子模块',
    look: 'blue',
    run: () => push('Ev_addModule', { productId, itemDic, isFormRn: 1 }),
  }
  return (
    <ListCard
      left={level > 1 && <Image source={images.product_child_icon()} style={styles.icon} resizeMode="contain" />}
      title={level > 1 ? <Text style={styles.childName}>{name}</Text> : name}
      right={<DemandCount count={demandNumber} />}
      footer={<EntryActions onDelete={() => getDelPlan(id)} items={level < lastLevel ? [edit, addChild] : [edit]} />}
      style={[styles.row, level === lastLevel && styles.lastLevel]}
    >
      <View style={styles.revision}>
        <Text style={styles.small}>{`修改人：${reviser ?? ''}`}</Text>
        <View style={styles.separator} />
        <Text style={styles.small}>{`修改时间：${reviseTime ?? ''}`}</Text>
      </View>
    </ListCard>
  )
}

/** A root module's card, with an inset panel for each of its children and theirs. */
export function ModuleTreeItem(props: ModuleProps) {
  const [isExpanded, setExpanded] = useState(true)
  const children = props.itemDic.children ?? []
  const arrow = isExpanded ? images.product_packUp_icon() : images.product_unfoldDown_icon()
  return (
    <View style={styles.card}>
      <ModuleRow {...props} level={1} />
      {isExpanded &&
        children.map((child, i) => (
          <View key={child.id ?? i} style={styles.panel}>
            <ModuleRow {...props} itemDic={child} level={2} />
            {child.children?.map((leaf, j) => (
              <ModuleRow key={leaf.id ?? j} {...props} itemDic={leaf} level={lastLevel} />
            ))}
          </View>
        ))}
      {children.length > 0 && (
        <Tap aria-expanded={isExpanded} style={styles.toggle} onPress={() => setExpanded(!isExpanded)}>
          <Text style={styles.toggleText}>{isExpanded ? '收缩' : '展开'}</Text>
          <Image source={arrow} style={styles.arrow} resizeMode="contain" />
        </Tap>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { marginTop: getW(12), marginHorizontal: getW(12), borderRadius: getW(8), backgroundColor: colors.white },
  panel: { marginHorizontal: getW(8), marginBottom: getW(8), borderRadius: getW(6), backgroundColor: colors.field },
  row: { marginTop: 0, marginHorizontal: 0, padding: getW(12), paddingBottom: 0, backgroundColor: 'transparent' },
  lastLevel: {
    marginLeft: getW(28),
    paddingLeft: 0,
    borderRadius: 0,
    borderTopWidth: getSmallDP(0.5),
    borderTopColor: '#ddd',
  },
  icon: { width: getW(14), height: getW(14) },
  childName: { fontSize: getF(14) },
  revision: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: getW(6), marginTop: getW(6) },
  small: { fontSize: getF(11), color: colors.soft },
  separator: { width: 1, height: getW(10), backgroundColor: '#ccc' },
  toggle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: getW(4), height: getW(36) },
  toggleText: { fontSize: getF(12), color: colors.main },
  arrow: { width: getW(10), height: getW(10) },
})
