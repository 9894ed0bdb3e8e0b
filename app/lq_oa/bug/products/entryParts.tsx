import { StyleSheet, View } from 'react-native'
import { type Action, Actions } from '../../components/page/Actions'
import { Tag } from '../../components/Tag'
import type { Id } from '../../core/types'

/** What the cards of products, versions and modules have in common. */

export interface EntryCardProps<Entry> {
  itemDic: Entry
  /** A press on "删除". */
  getDelPlan(id?: Id): void
}

export const DemandCount = ({ count }: { count?: number }) => (
  <Tag text={`需求数：${count ?? 0}`} background="#EDF4FE" />
)

/** "删除" and the other buttons, at the right end of a row. */
export const EntryActions = ({ onDelete, items }: { onDelete(): void; items: Action[] }) => (
  <View style={styles.actions}>
    <Actions as="row" items={[{ text: '删除', look: 'grey', run: onDelete }, ...items]} />
  </View>
)

const styles = StyleSheet.create({ actions: { flexGrow: 1, flexShrink: 1 } })
