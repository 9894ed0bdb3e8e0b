import { createRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { NoticeDialog } from '../../../components/dialogs/dialogs'
import { PagedList } from '../../../components/list/PagedList'
import { FolderTree } from '../../../components/list/Tree'
import { Actions } from '../../../components/page/Actions'
import { BasePage } from '../../../components/page/BasePage'
import { ask, given } from '../../../core/api/ask'
import { colors } from '../../../core/colors'
import { push } from '../../../core/navigation/navigation'
import { listIn } from '../../../core/text/json'
import { type DocumentFolder, type DocumentListItem, isProtected } from '../records'
import { AdminSheet } from './AdminSheet'
import { deleteDocuments, editTip, moveDocuments, setAccess } from './administration'
import { DocumentPasswordDialog } from './DocumentPasswordDialog'
import { DocumentRow } from './DocumentRow'
import { SearchBar, SelectionBar, SortBar } from './listBars'
import { nextSort, type Sort } from './sorting'

interface State {
  /** Narrows both the documents and the folders. */
  keyWord: string
  documentFolderId: string
  sort?: Sort
  /** The last loaded folders, and the keyword that they were narrowed by. */
  contentList: DocumentFolder[]
  contentKeyWord?: string
  showContentView?: boolean
  isAdmin?: boolean
  mutilSelectView?: boolean
  /** In the order in which they were ticked. */
  selectDocList: DocumentListItem[]
  /** The rows that the password dialog and the admin sheet are open for. */
  lockedRow?: DocumentListItem
  menuRow?: DocumentListItem
  editDialog?: boolean
  hideEdit?: boolean
}

/** The documents that the user may see, by keyword, folder and order, with what an administrator can do to them. */
export default class DocumentMainList extends BasePage<'DocumentMainList', State> {
  override state: State = { keyWord: '', documentFolderId: '', contentList: [], selectDocList: [] }
  private list = createRef<PagedList<DocumentListItem>>()

  override componentDidMount() {
    super.componentDidMount()
    editTip.ifAcknowledged(() => this.setState({ hideEdit: true }))
  }

  override reload() {
    this.list.current?.reload()
  }

  private search = (keyWord: string) =>
    this.setState({ keyWord }, () => (this.state.showContentView ? this.getDocumentFolderList() : this.reload()))

  private getDocumentFolderList() {
    const { keyWord } = this.state
    ask(this, {
      url: 'DocumentFolderListAuth',
      body: given({ keyWord }),
      onNetworkError: '网络异常',
      onSuccess: folders => this.setState({ contentList: listIn(folders), contentKeyWord: keyWord }),
    })
  }

  private toggleFolders = () => {
    const { showContentView, contentList, contentKeyWord, keyWord } = this.state
    this.setState({ showContentView: !showContentView })
    // Folders that an earlier keyword has narrowed must load again, or the others would stay hidden.
    const isOutdated = !contentList.length || (!!contentKeyWord && contentKeyWord !== keyWord)
    if (!showContentView && isOutdated) this.later(300, () => this.getDocumentFolderList())
  }

  private chooseFolder = ({ id }: DocumentFolder) => {
    if (id) this.setState({ documentFolderId: id, showContentView: false }, () => this.reload())
  }

  private openDocument = (row: DocumentListItem) => {
    if (row.passwordAllowed) this.setState({ lockedRow: row })
    else push('DocumentDetail', { id: row.id, ...given({ password: row.passwordStr }) })
  }

  private unlock = ({ id }: DocumentListItem, digest: string) => {
    this.list.current?.patch(id, { passwordAllowed: false, passwordStr: digest })
    this.setState({ lockedRow: undefined })
    this.later(200, () => push('DocumentDetail', { id, password: digest }))
  }

  private openMenu = (row: DocumentListItem) =>
    row.passwordAllowed ? this.setState({ lockedRow: row }) : this.setState({ menuRow: row })

  private tick = (row: DocumentListItem) =>
    this.setState(({ selectDocList }) => {
      const others = selectDocList.filter(({ id }) => id !== row.id)
      return { selectDocList: others.length < selectDocList.length ? others : [...others, row] }
    })

  /** "删除" asks nothing, so nothing stays selected that the user can't see. */
  private keepSelectionWithin = (rows: DocumentListItem[]) =>
    this.setState(({ selectDocList }) => ({
      selectDocList: selectDocList.filter(({ id }) => rows.some(row => row.id === id && !isProtected(row))),
    }))

  private closeMenu = () => this.setState({ menuRow: undefined })

  private endSelection = () => this.setState({ mutilSelectView: false, selectDocList: [], menuRow: undefined })

  /** A document that has left the chosen folder would pass for a copy in its list, and "删除" there deletes the only one. */
  private moved = () => {
    this.endSelection()
    if (this.state.documentFolderId) this.reload()
  }

  /** For the menu's document or the ticked ones, as they are at the moment of the press. */
  private adminActions(accessText: string) {
    const removing = (rows: DocumentListItem[]) => () => {
      for (const { id } of rows) this.list.current?.remove(id)
      this.endSelection()
    }
    const action = (text: string, run: (rows: DocumentListItem[]) => void, closesMenu = true) => ({
      text,
      run: () => {
        const { menuRow, selectDocList } = this.state
        if (closesMenu) this.closeMenu()
        run(menuRow ? [menuRow] : selectDocList)
      },
    })
    return [
      action(accessText, rows => setAccess(this, rows, this.state.documentFolderId, removing(rows))),
      action('移动', rows => moveDocuments(rows, this.moved)),
      action('删除', rows => deleteDocuments(this, rows, removing(rows)), false),
    ]
  }

  override renderHeader() {
    return this.bar('文档', { white: true })
  }

  override renderContent() {
    const { keyWord, documentFolderId, sort, contentList, showContentView, mutilSelectView, selectDocList } = this.state
    return (
      <>
        <SearchBar onFind={this.search} onFolders={this.toggleFolders} />
        <View style={styles.body}>
          <View style={styles.body} aria-hidden={showContentView}>
            {this.renderBar()}
            <PagedList<DocumentListItem>
              ref={this.list}
              page={this}
              url="DocumentPage"
              query={() => ({ sortField: '', ...given({ documentFolderId, keyWord }), ...sort })}
              onResponse={(_response, rows) => {
                if (rows.length) this.setState({ isAdmin: rows[0].isAdmin })
                this.keepSelectionWithin(rows)
              }}
              onFail={this.keepSelectionWithin}
              renderRow={row => (
                <DocumentRow
                  row={row}
                  isSelecting={!!mutilSelectView}
                  isTicked={selectDocList.some(({ id }) => id === row.id)}
                  onOpen={this.openDocument}
                  onMenu={this.openMenu}
                  onTick={this.tick}
                />
              )}
            />
            {mutilSelectView && <Actions as="bar" items={this.adminActions('权限设置')} />}
          </View>
          {showContentView && (
            <View style={StyleSheet.absoluteFill}>
              <FolderTree nodes={contentList} onSelect={this.chooseFolder} />
            </View>
          )}
        </View>
        {this.renderDialogs()}
      </>
    )
  }

  private renderBar() {
    const { sort, isAdmin, mutilSelectView, selectDocList } = this.state
    if (!mutilSelectView)
      return (
        <SortBar
          sort={sort}
          onSort={key => this.setState({ sort: nextSort(sort, key) }, () => this.reload())}
          onSelect={isAdmin ? () => this.setState({ mutilSelectView: true }) : undefined}
        />
      )
    const rows = this.list.current?.rows ?? []
    const isAll = selectDocList.length === rows.length
    const toggleAll = () => this.setState({ selectDocList: isAll ? [] : rows.filter(row => !isProtected(row)) })
    return <SelectionBar isAll={isAll} onToggleAll={toggleAll} onCancel={this.endSelection} />
  }

  private renderDialogs() {
    const { lockedRow, menuRow, editDialog, hideEdit } = this.state
    if (lockedRow) {
      const cancel = () => this.setState({ lockedRow: undefined })
      return <DocumentPasswordDialog key={lockedRow.id} itemDic={lockedRow} callback={this.unlock} cancle={cancel} />
    }
    if (menuRow) {
      const edit = { text: '编辑', run: () => this.setState({ menuRow: undefined, editDialog: true }) }
      const actions = this.adminActions('权限')
      return <AdminSheet actions={hideEdit ? actions : [edit, ...actions]} onClose={this.closeMenu} />
    }
    const acknowledge = () => {
      editTip.acknowledge()
      this.setState({ editDialog: false, hideEdit: true })
    }
    return editDialog && <NoticeDialog modal title={editTip.title} text={editTip.text} callback={acknowledge} />
  }
}

const styles = StyleSheet.create({ body: { flex: 1, backgroundColor: colors.white } })
