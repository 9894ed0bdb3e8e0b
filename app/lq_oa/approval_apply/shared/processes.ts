import type { Ask } from '../../core/api/ask'
import { listIn } from '../../core/text/json'

/** Something that can be applied for. */
export interface ApprovalProcess {
  id: string | number
  processName?: string
  /** The address of its icon; without one the built-in icon shows. */
  logo?: string
}

/** The processes of one type. */
export interface ApprovalProcessGroup {
  typeName?: string
  list: ApprovalProcess[]
}

/** The groups of a response, each with a list. */
export const groupsIn = (data: unknown): ApprovalProcessGroup[] =>
  listIn<ApprovalProcessGroup>(data).map(group => ({ ...group, list: listIn<ApprovalProcess>(group.list) }))

/** The request for the company's processes: `ask(this, processGroups('', groups => this.setState({ groups })))`. */
export const processGroups = (keyWord: string, onGroups: (groups: ApprovalProcessGroup[]) => void): Ask => ({
  url: 'GetApprovalProcessList',
  body: { keyWord, typeId: '' },
  onSuccess: data => data && onGroups(groupsIn(data)),
})
