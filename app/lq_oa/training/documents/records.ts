import type { PickedUser } from '../../core/types'

export interface DocumentListItem {
  id: string
  name?: string
  cover?: string
  fileCount?: number
  creatorName?: string
  createTime?: string
  readCount?: number
  commentCount?: number
  isAdmin?: boolean
  /** Protected, and not unlocked in this list yet. */
  passwordAllowed?: boolean
  /** The publisher's user id. */
  creator?: string | number
  /** The digest of the accepted password. Set by the list, held in memory only, and sent as `password`. */
  passwordStr?: string
}

export interface DocumentFolder {
  id?: string
  name?: string
  children?: DocumentFolder[]
}

export interface DocumentFileNode {
  id?: string
  name?: string
  path?: string
  size?: number
  children?: DocumentFileNode[]
}

export const AuthType = { visible: 1, download: 4 } as const

/** A person or group with a right to a document. `type` is the people picker's. */
export interface DocumentRangeEntry extends Partial<PickedUser> {
  authType?: number
  relationId?: string
  relationName?: string
}

export interface DocumentRecord {
  name?: string
  description?: string
  documentFolderId?: string
  documentFolderName?: string
  creatorName?: string
  createTime?: string
  commentCount?: number
  cover?: string
  userList?: DocumentRangeEntry[]
  files?: DocumentFileNode[]
}

export interface DocumentComment {
  id?: string
  comment?: string
  /** The writer's name. */
  creator?: string
  createTime?: string
  children?: DocumentComment[]
}

export interface DocumentReader {
  userId?: string
  userName?: string
  deptName?: string
  readTime?: string
}

export interface ReadLog {
  hasReads?: DocumentReader[]
  unReads?: DocumentReader[]
}

export const rangeEntries = (people: PickedUser[], fields: DocumentRangeEntry): DocumentRangeEntry[] =>
  people.map(person => ({ ...person, ...fields, relationId: person.id, relationName: person.name }))

/** One request carries one password, so a protected document is only ever handled alone, also once it is unlocked. */
export const isProtected = ({ passwordAllowed, passwordStr }: DocumentListItem) => !!(passwordAllowed || passwordStr)
