import type { Row } from '../../components/form/FormRows'
import type { UploadedFile } from '../../core/host/files'
import type { Id } from '../../core/types'
import type { Codes } from '../shared/codes'

/** What the bug form and the forms of the actions have in common. */

export interface CommonValues {
  /** One person at most. */
  assignee: { id?: Id; name: string }[]
  files: UploadedFile[]
  remark?: string
}

/** A code as a wheel holds it. One that was loaded has no name: the wheel finds it by its id. */
export interface CodeEntry {
  id?: number
  name?: string
}

export const wheelOf = (codes: Codes) => ({
  list: Object.entries(codes).map(([code, name]): CodeEntry => ({ id: Number(code), name })),
})

export const photosRow = {
  as: 'files',
  field: 'files',
  label: '附件:',
  placeholder: '0',
  photos: true,
} satisfies Row<CommonValues>

export const remarkRow = {
  as: 'text',
  field: 'remark',
  label: '备注:',
  placeholder: '请输入备注',
  lines: 'box',
} satisfies Row<CommonValues>
