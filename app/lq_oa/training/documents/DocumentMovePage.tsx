import { StyleSheet, Text, View } from 'react-native'
import { FolderTree } from '../../components/list/Tree'
import { Actions } from '../../components/page/Actions'
import { RecordPage } from '../../components/page/RecordPage'
import { Tap } from '../../components/Tap'
import { type Ask, given } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { listIn } from '../../core/text/json'
import { CheckIcon } from './list/DocumentRow'
import type { DocumentFolder } from './records'

const { getW, getF } = screenMetrics

interface State {
  folder?: DocumentFolder
  /** The documents also stay where they are. */
  isCopy: boolean
}

/** The folder tree: moves documents into the chosen folder, or only hands that folder back. */
export default class DocumentMovePage extends RecordPage<'DocumentMovePage', DocumentFolder[], State> {
  override state: State = { isCopy: true }

  override source(): Ask<DocumentFolder[]> {
    return {
      url: 'DocumentFolderListAuth',
      body: {},
      onNetworkError: '网络异常',
      onSuccess: folders => {
        this.record = listIn(folders)
      },
    }
  }

  override paramsChanged() {
    this.setState({ folder: undefined, isCopy: true })
    super.paramsChanged()
  }

  private getDocumentMove = () => {
    const { documentId, ids, passwordStr, callback } = this.params
    const { folder, isCopy } = this.state
    if (documentId) {
      if (folder) callback?.(folder)
      return this.leave()
    }
    save(this, {
      url: 'DocumentMove',
      check: [[!ids, '移动的文档数据异常']],
      body: () => ({ ids, documentFolderId: folder?.id ?? '', isCopy, ...given({ password: passwordStr }) }),
      after: ['toast', 'leave', 'callback'],
    })
  }

  override renderHeader() {
    return this.bar('选择移入位置', { white: true })
  }

  override renderContent() {
    return this.renderRecord(this.record)
  }

  override renderRecord(folders?: DocumentFolder[]) {
    const { folder, isCopy } = this.state
    const text = folder ? `移至目录（${folder.name}）` : '移至此处'
    return (
      <View style={styles.page}>
        <FolderTree
          nodes={folders}
          isSelected={node => node === folder}
          onSelect={node => node.name && this.setState({ folder: node })}
        />
        <Tap
          role="checkbox"
          aria-checked={isCopy}
          style={styles.copy}
          onPress={() => this.setState({ isCopy: !isCopy })}
        >
          <CheckIcon isTicked={isCopy} />
          <Text style={styles.copyText}>移动后，在原目录和目标目录同时保留所移动的文档</Text>
        </Tap>
        <Actions as="bar" items={[{ text, look: 'blue', run: this.getDocumentMove }]} />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  copy: { flexDirection: 'row', alignItems: 'center', gap: getW(8), height: getW(60), paddingHorizontal: getW(15) },
  copyText: { flex: 1, fontSize: getF(13), color: colors.soft },
})
