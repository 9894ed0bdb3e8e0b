import { Image, type KeyboardEvent, StyleSheet, Text, View } from 'react-native'
import { WebPage } from '../../../../device/web/WebPage'
import { RecordPage } from '../../../components/page/RecordPage'
import { Tap } from '../../../components/Tap'
import { type Ask, ask, given } from '../../../core/api/ask'
import { save } from '../../../core/api/save'
import { colors } from '../../../core/colors'
import { openRequestedFile } from '../../../core/host/pageDownload'
import { images } from '../../../core/images'
import { screenMetrics } from '../../../core/screenMetrics'
import { listIn } from '../../../core/text/json'
import { stringUtils } from '../../../core/text/stringUtils'
import type { DocumentComment, DocumentFileNode, DocumentRecord, ReadLog } from '../records'
import { CommentSheet, FileSheet, ReadLogSheet } from './documentSheets'

const { getW, getF, addIpxBottomHeight } = screenMetrics

const sheets = [
  ['files', '文件列表', images.document_list_icon],
  ['readLog', '浏览记录', images.document_browse_icon],
  ['comments', '评论', images.document_comment_icon],
] as const

interface State {
  /** The file on display, and the address of its preview, which carries the login. */
  shown?: { path: string; address: string }
  comments?: DocumentComment[]
  readLog?: ReadLog
  sheet?: (typeof sheets)[number][0]
  comment: string
  keyboardHeight: number
}

/** One document: a preview of one of its files, who has read it, and its comments. */
export default class DocumentDetail extends RecordPage<'DocumentDetail', DocumentRecord, State> {
  override state: State = { comment: '', keyboardHeight: 0 }

  /** Every request about a protected document proves its password. */
  private withPassword(body: object) {
    return { ...body, ...given({ password: this.params.password }) }
  }

  override source(): Ask<DocumentRecord> {
    return {
      url: 'GetDocumentInfo',
      body: this.withPassword({ id: this.params.id }),
      onNetworkError: '网络异常',
      onSuccess: record => this.showFile(record?.files?.[0]),
    }
  }

  override reload() {
    super.reload()
    this.getCommentrecord()
    this.getDocumentLog()
  }

  override paramsChanged() {
    this.setState({ shown: undefined, comments: undefined, readLog: undefined, sheet: undefined, comment: '' })
    super.paramsChanged()
  }

  override holdsInput() {
    return !!this.state.comment
  }

  override _keyboardWillShow(event: KeyboardEvent) {
    super._keyboardWillShow(event)
    this.setState({ keyboardHeight: event.endCoordinates.height })
  }

  override _keyboardWillHide() {
    this.setState({ keyboardHeight: 0 })
  }

  private getCommentrecord(onNetworkError?: '网络异常') {
    ask(this, {
      url: 'GetCommentrecord',
      body: this.withPassword({ refId: this.params.id }),
      overlay: false,
      onNetworkError,
      onSuccess: data => {
        const comments = listIn<DocumentComment>(data)
        this.setState(state => ({ comments: comments.length ? comments : (state.comments ?? []) }))
      },
    })
  }

  private getDocumentLog(onNetworkError?: '网络异常') {
    ask<ReadLog | null>(this, {
      url: 'GetReadDocumentLog',
      body: this.withPassword({ id: this.params.id }),
      overlay: false,
      onNetworkError,
      onSuccess: readLog => this.setState({ readLog: readLog ?? {} }),
    })
  }

  /** A list that didn't arrive with the page is requested again, so that it isn't taken for an empty one. */
  private openSheet(sheet: State['sheet']) {
    this.setState({ sheet })
    if (sheet === 'comments' && !this.state.comments) this.getCommentrecord('网络异常')
    if (sheet === 'readLog' && !this.state.readLog) this.getDocumentLog('网络异常')
  }

  private closeSheet = () => this.setState({ sheet: undefined })

  /** A folder has no path, and nothing to preview. */
  private showFile(file?: DocumentFileNode) {
    const path = file?.path
    if (path) stringUtils._preview2(file, path, (_suffix, address) => this.setState({ shown: { path, address } }))
  }

  private selectFile = (file: DocumentFileNode, toggle: () => void) => {
    if (!file.path) return toggle()
    if (!file.id) return
    this.showFile(file)
    this.closeSheet()
  }

  private addCommentrecord = () => {
    const { comment } = this.state
    const posted = () => {
      if (this.record) this.record.commentCount = (this.record.commentCount ?? 0) + 1
      // What was typed while the request ran hasn't been posted.
      if (this.state.comment === comment) this.setState({ comment: '' })
      this.getCommentrecord()
    }
    save(this, {
      url: 'AddCommentrecord',
      overlay: false,
      body: () => this.withPassword({ refId: this.params.id, comment, commentType: 0, fileIds: [] }),
      after: ['toast', posted],
    })
  }

  override renderHeader() {
    return this.bar('文档详情', { white: true })
  }

  override renderContent() {
    return this.renderRecord(this.record ?? {})
  }

  override renderRecord(record: DocumentRecord) {
    const { shown } = this.state
    const fact = (label: string, value?: string) => (
      <Text style={styles.label}>
        {label}
        <Text style={styles.value}>{value}</Text>
      </Text>
    )
    return (
      <View style={styles.page}>
        <View style={styles.head}>
          <Text style={styles.title}>{record.name}</Text>
          <View style={styles.facts}>
            {fact('发布人: ', record.creatorName)}
            {fact('所属目录: ', record.documentFolderName)}
          </View>
          {fact('发布于: ', record.createTime)}
        </View>
        <View style={styles.preview}>
          {shown && <WebPage key={shown.path} uri={shown.address} withFiles onMessage={openRequestedFile} />}
        </View>
        <View style={styles.bar}>
          {sheets.map(([sheet, text, icon], i) => (
            <Tap key={sheet} style={[styles.button, i === 0 && styles.first]} onPress={() => this.openSheet(sheet)}>
              <Image source={icon()} style={styles.icon} />
              <Text style={styles.value}>{text}</Text>
            </Tap>
          ))}
        </View>
        {this.renderSheet(record)}
      </View>
    )
  }

  private renderSheet({ files, commentCount }: DocumentRecord) {
    const { sheet, shown, readLog, comments, comment, keyboardHeight } = this.state
    if (sheet === 'files')
      return <FileSheet files={files} shownPath={shown?.path} onSelect={this.selectFile} onClose={this.closeSheet} />
    if (sheet === 'readLog') return <ReadLogSheet log={readLog} onClose={this.closeSheet} />
    return (
      sheet === 'comments' && (
        <CommentSheet
          count={commentCount}
          comments={comments}
          text={comment}
          keyboardHeight={keyboardHeight}
          onType={comment => this.setState({ comment })}
          onPost={this.addCommentrecord}
          onClose={this.closeSheet}
        />
      )
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  head: { padding: getW(15), paddingTop: getW(8), gap: getW(6) },
  title: { marginBottom: getW(6), textAlign: 'center', fontSize: getF(20), color: colors.text },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: getW(40) },
  label: { maxWidth: '100%', fontSize: getF(13), color: colors.faint },
  value: { fontSize: getF(13), color: colors.text },
  preview: { flex: 1, paddingVertical: 1, backgroundColor: colors.line },
  bar: { flexDirection: 'row', marginBottom: addIpxBottomHeight() },
  button: { flexDirection: 'row', alignItems: 'center', gap: getW(5), height: getW(44), paddingHorizontal: getW(15) },
  first: { marginRight: 'auto' },
  icon: { width: getW(18), height: getW(18) },
})
