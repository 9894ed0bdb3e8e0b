/*
 * Keeps a document centre in memory: sample documents in a fixed folder tree, with passwords,
 * comments, readers and visibility. `documentPaths` makes the documents once per call, and its
 * handlers change those objects in place, so an edit shows in later answers until the table is
 * built again. Most paths go through `about`, which finds the documents, checks rights and
 * password, and then runs the handler. The list and the two password paths look documents up
 * themselves.
 */
import { createHash } from 'node:crypto'
import { documentPassword, smsCode } from '../accounts.ts'
import { type Company, isAtLanque, type Person } from '../company.ts'
import { addressOf, sampleFile } from '../files.ts'
import { type Answer, type Call, ok, type Paths, pageOf, refuse, replaced } from '../protocol.ts'
import { inDays, matches, now } from './common.ts'

interface Folder {
  id: string
  name: string
  children: Folder[]
}

const folder = (id: string, name: string, ...children: Folder[]): Folder => ({ id, name, children })
const folders = [
  folder('f1', '公司制度', folder('f2', '人事制度'), folder('f3', '财务制度')),
  folder('f4', '产品资料'),
  folder('f5', '归档'),
]
/**
 * A folder comes before its children, at every depth: f1, f2, f3, f4, f5.
 */
const flat = (level: Folder[]): Folder[] => level.flatMap(one => [one, ...flat(one.children)])
const folderOf = (id: string) => flat(folders).find(one => one.id === id)

/** Name, folder, creator, and "锁" for a protected one. */
const samples = [
  '员工手册 f2 u6',
  '薪酬调整方案 f3 u1 锁',
  '差旅报销办法 f3 u10',
  '产品路线图 f4 u5 锁',
  '考勤管理规定 f2 u6',
  '移动办公产品白皮书 f4 u5',
  '信息安全守则 f1 u8',
  '品牌使用规范 f4 u9',
  '采购流程说明 f3 u10',
  '休假制度 f2 u6',
  '会议室使用须知 f1 u6',
  '接口设计约定 f4 u4',
]

interface Comment {
  comment: string
  creator: string
  createTime: string
  children: Comment[]
}

/**
 * The fields of a sample are split at spaces, so a name can't contain one. Each document is six
 * days older than the one before, which puts the list newest first without sorting. The comment,
 * map and arrays are made anew here, so documents don't share them.
 */
const newDocument = (sample: string, i: number) => {
  const [name, folderId, creator, lock] = sample.split(' ')
  const reply = { comment: '以最新一版为准。', creator: '李建国', createTime: inDays(-1), children: [] }
  const comment = { comment: `《${name}》什么时候改过？`, creator: '陈思远', createTime: inDays(-2), children: [reply] }
  return {
    id: `d${i + 1}`,
    name,
    description: `${name}的现行版本。`,
    folderIds: [folderId],
    creator,
    createTime: inDays(-3 - i * 6),
    /** The uploaded cover; without one the document gets a drawn one. */
    cover: '',
    password: lock && createHash('md5').update(documentPassword).digest('hex'),
    readCount: ((i * 37) % 90) + 12,
    readTimes: new Map(['u4', 'u6', 'u8', 'u9', 'u10'].map(id => [id, inDays(-2)])),
    comments: (i % 3 === 0 ? [comment] : []) as Comment[],
    userList: [] as { type?: number; authType: number; relationId: string }[],
    /** Its own files once it was edited; until then it has the usual ones. */
    files: undefined as object[] | undefined,
  }
}

type Document = ReturnType<typeof newDocument>

/**
 * Replies count too, at every depth: a comment with one reply gives 2.
 */
const commentCount = (comments: Comment[]): number =>
  comments.reduce((count, { children }) => count + 1 + commentCount(children), 0)

export function documentPaths(company: Company): Paths {
  // Deleting assigns a new array, so handlers must read this variable at each call and not keep a
  // copy.
  let documents = samples.map(newDocument)
  const nameOf = (id: string) => company.people.find(({ userId }) => userId === id)?.realName
  /** The first account administers the document centre. */
  const isAdmin = (me: Person) => me === company.people[0]
  // Only entries with `authType` 1 limit who sees a document, and with none of them everybody at
  // Lanque does. The company check comes first and holds for the administrator too.
  const canSee = ({ userList }: Document, me: Person) => {
    const visibleTo = userList.filter(({ authType }) => authType === 1)
    if (!isAtLanque(me)) return false
    return isAdmin(me) || !visibleTo.length || visibleTo.some(({ relationId }) => relationId === me.userId)
  }
  const missing = refuse('文档不存在或已删除')

  const rowOf = (one: Document, base = '') => ({
    id: one.id,
    name: one.name,
    cover: one.cover || addressOf(base, sampleFile(company, `${one.name}.png`), `${one.name}.png`),
    fileCount: 3,
    creator: one.creator,
    creatorName: nameOf(one.creator),
    createTime: one.createTime,
    readCount: one.readCount,
    commentCount: commentCount(one.comments),
    passwordAllowed: !!one.password,
  })

  /** A path for the documents that the body names. A protected one requires its password. */
  const about =
    (run: (found: Document[], call: Call, me: Person) => Answer, onlyAdmin = false): Paths[string] =>
    (call, me) => {
      // `ids` wins over `id`, and `id` over `refId`. With none of them the list is [undefined],
      // which finds nothing.
      const { id, refId, ids = [id ?? refId], password } = call.body
      const found = documents.filter(one => ids.includes(one.id) && canSee(one, me))
      // All or nothing: one unknown or hidden id refuses the whole request, so a batch is never
      // half done. A hidden document gets the same answer as a deleted one. An id given twice is
      // refused as well, since ['d1', 'd1'] finds one document for two ids.
      if (!found.length || found.length < ids.length) return missing
      if (onlyAdmin && !isAdmin(me)) return refuse('只有文档管理员可以操作')
      // One password has to fit every protected document in the batch, and the administrator needs
      // it too. The samples hold an MD5 hex digest that is compared as it stands, so the body must
      // send the digest.
      return found.some(one => one.password && one.password !== password)
        ? refuse('文档密码错误')
        : run(found, call, me)
    }

  return {
    'v1/Documents/DocumentPage'({ body, base }, me) {
      // An unknown or absent folder means all of them. A chosen one includes its subfolders: f1
      // searches f1, f2 and f3.
      const chosen = folderOf(body.documentFolderId)
      const within = flat(chosen ? [chosen] : folders).map(({ id }) => id)
      const rows = documents
        .filter(one => canSee(one, me) && matches(one.name, body) && one.folderIds.some(id => within.includes(id)))
        .map(one => ({ ...rowOf(one, base), isAdmin: isAdmin(me) }))
      // 0, 1 and 2 pick a key; any other value keeps the stored order.
      const key = (['createTime', 'readCount', 'commentCount'] as const)[body.orderByType]
      // Times are texts with the year first and fixed widths, so comparing them as text sorts them
      // by time. A truthy `sortOrder` puts the largest first. `rows` is a new array, so the stored
      // order stays.
      if (key) rows.sort((a, b) => (Number(a[key] > b[key]) - Number(a[key] < b[key])) * (body.sortOrder ? -1 : 1))
      return pageOf(rows, body)
    },
    'v1/Documents/DocumentFolderListAuth': ({ body }) =>
      ok(body.keyWord ? flat(folders).filter(({ name }) => matches(name, body)) : folders),
    'v1/Documents/CheckDocumentPassword'({ body }) {
      const found = documents.find(({ id }) => id === body.id)
      return found ? ok({ isValid: found.password === body.password }) : missing
    },
    'v1/Documents/DocumentPasswordUpdate'({ body }, me) {
      const found = documents.find(({ id }) => id === body.id)
      // An unknown id ends here too, as its creator is undefined. Being the administrator isn't
      // enough; only the creator gets on to the code check.
      if (found?.creator !== me.userId) return refuse('只有发布人可以重置密码')
      if (body.smsCode !== smsCode) return refuse('短信验证码错误')
      found.password = body.password
      return ok(null, '密码重置成功')
    },
    'v1/Documents/DocumentInfo': about(([one], { base = '' }, me) => {
      // Counted before `rowOf` runs, so the answer includes this reading. The count rises at each
      // opening, while `readTimes` keeps one entry a person, the latest, for the read log.
      one.readCount += 1
      one.readTimes.set(me.userId, now())
      const file = (name: string) => {
        const id = sampleFile(company, name)
        return { id, name, path: addressOf(base, id, name), size: 20480, children: [] }
      }
      return ok({
        ...rowOf(one, base),
        description: one.description,
        documentFolderId: one.folderIds[0],
        documentFolderName: folderOf(one.folderIds[0])?.name,
        userList: one.userList.map(entry => ({ ...entry, relationName: nameOf(entry.relationId) })),
        files: one.files ?? [
          file(`${one.name}.pdf`),
          { id: 'annex', name: '附录', children: [file('修订记录.docx'), file('明细表.xlsx')] },
        ],
      })
    }),
    'v1/Documents/ReadDocumentLog': about(([{ readTimes }]) => {
      // Everybody in tenant t1 is listed, and a missing time in the map puts a person among the
      // unread.
      const readers = company.people
        .filter(({ tenantIds }) => tenantIds.includes('t1'))
        .map(({ userId, realName, deptName }) => ({
          userId,
          userName: realName,
          deptName,
          readTime: readTimes.get(userId),
        }))
      return ok({ hasReads: readers.filter(one => one.readTime), unReads: readers.filter(one => !one.readTime) })
    }),
    'v1/commentrecord/list': about(([{ comments }]) => ok(comments)),
    'v1/commentrecord/add': about(([{ comments }], { body }, me) => {
      if (!body.comment?.trim()) return refuse('评论内容不能为空')
      // This is the document's own array, so the change lasts. New comments go to the front.
      comments.unshift({ comment: body.comment, creator: me.realName, createTime: now(), children: [] })
      return ok(null, '评论成功')
    }),
    'v1/Documents/DocumentMove': about((found, { body }) => {
      // Checked before the loop, so a wrong folder moves nothing.
      if (!folderOf(body.documentFolderId)) return refuse('请选择目标目录')
      // The target goes first because `DocumentInfo` shows the first folder as the document's own.
      // From f2 to f4, a move leaves ['f4'] and a copy ['f4', 'f2'].
      for (const one of found) one.folderIds = [body.documentFolderId, ...(body.isCopy ? one.folderIds : [])]
      return ok(null, '移动成功')
    }, true),
    'v1/Documents/EditDocument': about(([one], { body }) => {
      // `files` becomes an empty list when the body lacks it, not undefined. After that
      // `DocumentInfo` shows no files instead of the usual ones.
      const { userList = [], files = [], documentFolderId } = body
      // It stays in the other folders that hold it.
      const folderIds = [...new Set([documentFolderId, ...one.folderIds.slice(1)])]
      // Password, comments and reading records aren't named here, so they survive an edit.
      Object.assign(one, replaced(body, 'name', 'description', 'cover'), { userList, files, folderIds })
      return ok(null, '保存成功')
    }, true),
    'v1/Documents/DocumentAuthSet': about((found, { body }) => {
      // The sent list replaces the earlier viewers and isn't added to them; entries of other types
      // stay. An empty list opens the document to everybody at Lanque again.
      const visibleTo = body.userList.map((entry: object) => ({ ...entry, authType: 1 }))
      for (const one of found) one.userList = [...visibleTo, ...one.userList.filter(({ authType }) => authType !== 1)]
      return ok(null, '权限设置成功')
    }, true),
    'v1/Documents/DelDocument': about(found => {
      documents = documents.filter(one => !found.includes(one))
      return ok(null, '删除成功')
    }, true),
  }
}
