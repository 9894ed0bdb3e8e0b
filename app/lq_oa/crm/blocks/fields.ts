import type { Row } from '../../components/form/FormRows'
import { type FileRecord, type UploadedFile, uploaded } from '../../core/host/files'
import { asText } from '../../core/text/formats'
import { digits } from '../../core/text/typing'
import { type CrmCompany, type CrmProject, mainContactOf } from '../records'

// The parts that several forms have: their start values, their rows and what is sent of them.

export const textRow = <V>(field: keyof V & string, label: string): Row<V> => ({
  as: 'text',
  field,
  label,
  lines: true,
})

/** The read-only card that says which clue or project a form is about. */
export const demandRows = <V>(record?: CrmProject): Row<V>[] => [
  { as: 'info', label: '企业名称', value: record?.customName },
  { as: 'info', label: '意向需求', value: record?.content },
]

export interface FileValues {
  files: UploadedFile[]
}

export const fileValues = (record?: { attachFiles?: FileRecord[] | null }): FileValues => ({
  files: (record?.attachFiles ?? []).map(uploaded),
})

/** The reverse: what the record says after the save. */
export const attachFilesOf = ({ files }: FileValues): FileRecord[] =>
  files.map(({ id, name, path, size, sizeStr }) => ({
    fileId: id,
    fileName: name,
    filePath: path,
    size,
    fileSizeStr: sizeStr,
  }))

export const fileRows = <V extends FileValues>(): Row<V>[] => [{ as: 'files', field: 'files', label: '附件:' }]

export interface ContactValues {
  contactName: string
  post: string
  phone: string
}

export function contactValues(company?: CrmCompany): ContactValues {
  const { contactName, post, phone } = mainContactOf(company)
  return { contactName: asText(contactName), post: asText(post), phone: asText(phone) }
}

const phoneAction = digits(undefined, '请输入数字类型')

export const contactRows = <V extends ContactValues>(): Row<V>[] => [
  textRow('contactName', '联系人名'),
  textRow('post', '联系职务'),
  { as: 'text', field: 'phone', label: '联系电话', keyboard: 'numeric', maxLength: 11, take: phoneAction },
]

export const contactOf = ({ contactName, post, phone }: ContactValues) => ({ contactName, post, phone })

export interface CompanyValues extends ContactValues {
  customName: string
  industry: string
  region: string[]
  detailAddress: string
  business: string
}

const defaultRegion = ['广东省', '广州市', '天河区']

/**
 * What the region picker writes after the province; when only a province was chosen, two empty parts. Not every address begins
 * with a region: "北京市 朝阳区 建国路 88号" has no city in its place.
 */
const cityAndDistrict = /^( |\S*([市州盟县]|[地辖]区|区划) \D*)$/

/** The detailed address can hold blanks of its own. Joined again, the parts are the same text. */
export function splitAddress(address?: string | null): Pick<CompanyValues, 'region' | 'detailAddress'> {
  const text = asText(address)
  const parts = text.split(' ')
  if (cityAndDistrict.test(parts.slice(1, 3).join(' ')))
    return { region: parts.slice(0, 3), detailAddress: parts.slice(3).join(' ') }
  return { region: text ? [] : defaultRegion, detailAddress: text }
}

export const companyValues = (company?: CrmCompany): CompanyValues => ({
  customName: asText(company?.customName),
  industry: asText(company?.industry),
  ...splitAddress(company?.address),
  business: asText(company?.business),
  ...contactValues(company),
})

/** `afterName` are rows of the form's own. */
export const companyRows = <V extends CompanyValues>(...afterName: Row<V>[]): Row<V>[] => [
  textRow('customName', '企业名称'),
  ...afterName,
  textRow('industry', '所在行业'),
  { as: 'region', field: 'region', label: '所在区域' },
  textRow('detailAddress', '详细地址'),
  textRow('business', '主营业务'),
]

/**
 * A city or district that wasn't chosen keeps its place as an empty part. Of the detailed address only a typed one is
 * trimmed, so that an address which nobody has touched goes back as it came.
 */
export function companyOf({ industry, region, detailAddress, business }: CompanyValues, company?: CrmCompany) {
  const isTyped = detailAddress !== splitAddress(company?.address).detailAddress
  return { industry, address: [...region, isTyped ? detailAddress.trim() : detailAddress].join(' '), business }
}
