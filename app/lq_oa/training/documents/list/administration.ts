import { given } from '../../../core/api/ask'
import { type Saver, save } from '../../../core/api/save'
import { GlobalCache } from '../../../core/globalCache'
import { pickPeople } from '../../../core/host/pick'
import { push } from '../../../core/navigation/navigation'
import { storage } from '../../../core/session/storage'
import { Toast } from '../../../core/toast'
import { type DocumentListItem, rangeEntries } from '../records'

/** What an administrator does with the selected documents. Each calls `done` after a success. */

const noSelection = '请选择文档'

const idsOf = (rows: DocumentListItem[]) => rows.map(({ id }) => id)
const digestOf = (rows: DocumentListItem[]) => rows.at(-1)?.passwordStr ?? ''

export function deleteDocuments(page: Saver, rows: DocumentListItem[], done: () => void) {
  save(page, {
    url: 'DelDocument',
    check: [[!rows.length, noSelection]],
    body: () => given({ ids: idsOf(rows), password: digestOf(rows) }),
    after: ['toast', done],
  })
}

/** The picked people become those who may see the documents; nobody picked means everybody. */
export function setAccess(page: Saver, rows: DocumentListItem[], documentFolderId: string, done: () => void) {
  pickPeople(page, { channel: 'documentList' }, (people, isList) =>
    save(page, {
      url: 'DocumentAuthSet',
      check: [
        [!isList, '数据错误'],
        [!rows.length, noSelection],
      ],
      body: () => ({
        documentFolderId,
        ids: idsOf(rows),
        userList: rangeEntries(people, { type: 2 }),
        ...given({ password: digestOf(rows) }),
      }),
      after: ['toast', done],
    }),
  )
}

export function moveDocuments(rows: DocumentListItem[], done: () => void) {
  if (rows.length) push('DocumentMovePage', { ids: idsOf(rows), passwordStr: digestOf(rows), callback: done })
  else Toast.showJs(noSelection)
}

const editTipKey = () => GlobalCache.userInfo?.userId && `${GlobalCache.userInfo.userId}editTip`

/** Tells each user once that documents are edited on the PC; then the menu doesn't offer it any more. */
export const editTip = {
  title: '温馨提示',
  text: 'APP文档编辑功能已下线，为了更好的管理文档，请在PC端使用编辑功能。',
  ifAcknowledged(then: () => void) {
    const key = editTipKey()
    if (key) storage.load(key, isStored => isStored && then())
  },
  acknowledge() {
    const key = editTipKey()
    if (key) storage.save(key, true)
  },
}
