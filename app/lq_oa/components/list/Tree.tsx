import { type ReactNode, useState } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { EmptyView } from '../page/EmptyView'
import { Tap } from '../Tap'

const { getW, getF } = screenMetrics

export interface TreeNode<N> {
  id?: string | number | null
  children?: N[] | null
}

export interface NodeState {
  hasChildren: boolean
  isOpen: boolean
  toggle(): void
}

interface TreeProps<N> {
  nodes?: N[] | null
  renderNode(node: N, state: NodeState): ReactNode
}

/**
 * Nested records of any depth, closed at first and indented by level. What is open stays so when the nodes are reloaded.
 * It doesn't scroll by itself: `<Tree nodes={comments} renderNode={(comment, { toggle }) => <Comment ... />} />`.
 */
export function Tree<N extends TreeNode<N>>({ nodes, renderNode }: TreeProps<N>) {
  const [openPaths, setOpenPaths] = useState<Record<string, boolean>>({})
  const renderLevel = (level: N[], parentPath: string): ReactNode => {
    const counts = new Map<string, number>()
    return level.map(node => {
      const name = nameOf(node)
      counts.set(name, (counts.get(name) ?? 0) + 1)
      const path = `${parentPath}/${name}.${counts.get(name)}`
      const children = node.children ?? []
      const hasChildren = children.length > 0
      const isOpen = hasChildren && !!openPaths[path]
      const toggle = () => setOpenPaths(paths => ({ ...paths, [path]: !paths[path] }))
      return (
        <View key={path}>
          {renderNode(node, { hasChildren, isOpen, toggle })}
          {isOpen && <View style={styles.children}>{renderLevel(children, path)}</View>}
        </View>
      )
    })
  }
  return renderLevel(nodes ?? [], '')
}

/** Without an id, as comments are, a node is known by what it says. Its position changes when others come or go. */
const nameOf = <N extends TreeNode<N>>(node: N) => String(node.id || JSON.stringify({ ...node, children: undefined }))

interface FolderTreeProps<N> {
  /** Undefined until they are loaded. */
  nodes?: N[]
  /** Nodes without children are files: they have no folder icon, and an empty tree has no empty view. */
  hasFiles?: boolean
  /** Shows the node's name in the main colour. */
  isSelected?(node: N): boolean
  /** A tap on a name; the rest of the row opens and closes the folder, as `toggle` does. */
  onSelect(node: N, toggle: () => void): void
}

/** A scrolling tree of named folders that fills its place: `<FolderTree nodes={folders} onSelect={this.choose} />`. */
export function FolderTree<N extends TreeNode<N> & { name?: string | null }>(props: FolderTreeProps<N>) {
  const { nodes, hasFiles, isSelected, onSelect } = props
  if (nodes && !nodes.length && !hasFiles) return <EmptyView style={styles.fill} />
  const renderNode = (node: N, { hasChildren, isOpen, toggle }: NodeState) => (
    <View style={styles.row}>
      {hasChildren ? (
        <Tap label={`${isOpen ? '收起' : '展开'}${node.name ?? ''}`} style={styles.handle} onPress={toggle}>
          <Image source={isOpen ? images.mldown() : images.mlup()} style={styles.arrow} resizeMode="contain" />
          <Image source={images.wjjicon()} style={styles.folder} resizeMode="contain" />
        </Tap>
      ) : (
        <View style={styles.handle}>
          <View style={styles.arrow} />
          {!hasFiles && <Image source={images.wjjicon()} style={styles.folder} resizeMode="contain" />}
        </View>
      )}
      <Tap
        aria-selected={isSelected?.(node)}
        style={[styles.name, !hasChildren && styles.grow]}
        onPress={() => onSelect(node, toggle)}
      >
        <Text numberOfLines={2} style={[styles.text, isSelected?.(node) && styles.selected]}>
          {node.name}
        </Text>
      </Tap>
      {hasChildren && <Tap role="none" accessible={false} tabIndex={-1} style={styles.grow} onPress={toggle} />}
    </View>
  )
  return (
    <ScrollView style={styles.fill} keyboardShouldPersistTaps="handled">
      <Tree nodes={nodes} renderNode={renderNode} />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1, backgroundColor: colors.white },
  children: { paddingLeft: getW(20) },
  row: { flexDirection: 'row', height: getW(50), paddingRight: getW(15) },
  handle: { flexDirection: 'row', alignItems: 'center', gap: getW(10), paddingLeft: getW(15), paddingRight: getW(10) },
  arrow: { width: getW(12), height: getW(12) },
  folder: { width: getW(22), height: getW(22) },
  name: { flexShrink: 1, minWidth: getW(44), justifyContent: 'center' },
  grow: { flexGrow: 1 },
  text: { fontSize: getF(14), fontWeight: 'bold', color: colors.text },
  selected: { color: colors.main },
})
