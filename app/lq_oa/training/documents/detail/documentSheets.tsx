import { useState } from 'react'
import { FlatList, Image, ScrollView, StyleSheet, Text, TextInput, View } from 'react-native'
import { FolderTree, type NodeState, Tree } from '../../../components/list/Tree'
import { Tap } from '../../../components/Tap'
import { UserAvatar } from '../../../components/UserAvatar'
import { colors } from '../../../core/colors'
import { images } from '../../../core/images'
import { screenMetrics } from '../../../core/screenMetrics'
import { BottomSheet } from '../../BottomSheet'
import type { DocumentComment, DocumentFileNode, DocumentReader, ReadLog } from '../records'

const { getW, getF, getSmallDP } = screenMetrics

interface FileSheetProps {
  files?: DocumentFileNode[]
  shownPath?: string
  onSelect(file: DocumentFileNode, toggle: () => void): void
  onClose(): void
}

export const FileSheet = ({ files, shownPath, onSelect, onClose }: FileSheetProps) => (
  <BottomSheet
    head={<Text style={[styles.title, styles.centred]}>点击文件名预览</Text>}
    style={styles.low}
    onClose={onClose}
  >
    <FolderTree nodes={files} hasFiles isSelected={({ path }) => !!path && path === shownPath} onSelect={onSelect} />
  </BottomSheet>
)

export function ReadLogSheet({ log, onClose }: { log?: ReadLog; onClose(): void }) {
  const [tab, setTab] = useState(0)
  const tabs = ['已浏览人员', '未浏览人员'].map((title, i) => (
    <Tap
      key={title}
      role="tab"
      aria-selected={i === tab}
      style={[styles.tab, i === tab && styles.chosenTab]}
      onPress={() => setTab(i)}
    >
      <Text style={[styles.small, i === tab && styles.chosenTitle]}>{title}</Text>
    </Tap>
  ))
  const renderReader = ({ userName, deptName, readTime }: DocumentReader) => (
    <View style={[styles.person, styles.entry]}>
      <UserAvatar userName={userName} size={38} />
      <View style={styles.fill}>
        <Text style={styles.name}>{userName}</Text>
        <Text style={[styles.small, styles.department]}>{deptName}</Text>
      </View>
      <Text style={styles.small}>{readTime}</Text>
    </View>
  )
  return (
    <BottomSheet head={tabs} style={styles.high} onClose={onClose}>
      <FlatList
        key={tab}
        data={(tab === 0 ? log?.hasReads : log?.unReads) ?? []}
        renderItem={({ item }) => renderReader(item)}
      />
    </BottomSheet>
  )
}

interface CommentSheetProps {
  count?: number
  comments?: DocumentComment[]
  text: string
  /** On iOS the keyboard lies over the sheet instead of lifting it. */
  keyboardHeight: number
  onType(text: string): void
  onPost(): void
  onClose(): void
}

export function CommentSheet({ count, comments, text, keyboardHeight, onType, onPost, onClose }: CommentSheetProps) {
  const head = (
    <>
      <Text style={styles.title}>评论</Text>
      <Text style={[styles.small, styles.count]}>{`共${count ?? 0}条`}</Text>
    </>
  )
  return (
    <BottomSheet
      head={head}
      style={[styles.high, keyboardHeight > 0 && { paddingBottom: keyboardHeight }]}
      onClose={onClose}
    >
      <ScrollView style={styles.fill} keyboardShouldPersistTaps="handled">
        <Tree nodes={comments} renderNode={renderComment} />
      </ScrollView>
      <View style={styles.composer}>
        <TextInput
          style={styles.input}
          placeholder="评论文档"
          placeholderTextColor={colors.faint}
          value={text}
          onChangeText={onType}
        />
        <Tap style={styles.post} onPress={onPost}>
          <Text style={styles.postText}>发表</Text>
        </Tap>
      </View>
    </BottomSheet>
  )
}

/** A tap on the writer's line shows or hides the replies. */
const renderComment = (
  { creator, createTime, comment }: DocumentComment,
  { hasChildren, isOpen, toggle }: NodeState,
) => (
  <View style={styles.entry}>
    <Tap
      disabled={!hasChildren}
      aria-expanded={hasChildren ? isOpen : undefined}
      style={styles.person}
      onPress={toggle}
    >
      <UserAvatar userName={creator} size={38} />
      <Text style={[styles.name, styles.fill]}>{creator}</Text>
      <Text style={styles.small}>{createTime}</Text>
      {hasChildren && (
        <Image source={isOpen ? images.mldown() : images.mlup()} style={styles.arrow} resizeMode="contain" />
      )}
    </Tap>
    <Text style={styles.comment}>{comment}</Text>
  </View>
)

const styles = StyleSheet.create({
  low: { height: getW(397) },
  high: { height: getW(500) },
  fill: { flex: 1 },
  title: { fontSize: getF(16), fontWeight: 'bold', color: colors.text },
  centred: { flex: 1, marginLeft: getW(33), textAlign: 'center' },
  count: { marginLeft: getW(8) },
  tab: {
    width: getW(89),
    height: getW(30),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#E5E5E5',
  },
  chosenTab: { backgroundColor: colors.main },
  chosenTitle: { color: colors.white },
  entry: { marginHorizontal: getW(15), borderBottomWidth: getSmallDP(0.5), borderBottomColor: colors.line },
  person: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getW(10),
    minHeight: getW(68),
    paddingVertical: getW(6),
  },
  name: { fontSize: getF(15), color: colors.text },
  small: { fontSize: getF(12), color: colors.faint },
  department: { marginTop: getW(2), color: '#20AF72' },
  arrow: { width: getW(10), height: getW(10) },
  comment: {
    marginTop: getW(-10),
    marginLeft: getW(48),
    marginBottom: getW(14),
    fontSize: getF(14),
    lineHeight: getF(21),
    color: colors.faint,
  },
  composer: { flexDirection: 'row', alignItems: 'center', height: getW(54), paddingLeft: getW(15) },
  input: {
    flex: 1,
    minWidth: 0,
    height: getW(38),
    paddingHorizontal: getW(14),
    paddingVertical: 0,
    borderRadius: getW(19),
    fontSize: getF(14),
    color: colors.text,
    backgroundColor: colors.field,
  },
  post: { padding: getW(15) },
  postText: { fontSize: getF(15), color: colors.main },
})
