import type { Row } from '../../../components/form/FormRows'
import type { PickedUser } from '../../../core/types'
import { type Lead, LeadUserType } from '../records'

/** The three kinds of lead of a task order, as a form holds, shows, checks and sends them. */

export interface Leads {
  devUserList: PickedUser[]
  desUserList: PickedUser[]
  testUserList: PickedUser[]
}

const roles = [
  { field: 'devUserList', label: '开发负责人', userType: LeadUserType.development },
  { field: 'desUserList', label: '设计负责人', userType: LeadUserType.design },
  { field: 'testUserList', label: '测试负责人', userType: LeadUserType.test },
] as const

/** An order's present leads by role; without any, three empty lists. */
export function leadsOf(leads?: Lead[] | null): Leads {
  const [devUserList, desUserList, testUserList] = roles.map(
    role => leads?.filter(({ userType }) => Number(userType) === role.userType) ?? [],
  )
  return { devUserList, desUserList, testUserList }
}

export const leadRows = <V extends Leads>(): Row<V>[] =>
  roles.map(({ field, label }) => ({
    as: 'people',
    many: true,
    field,
    label,
    placeholder: '请选择人员',
    star: field === 'testUserList',
  }))

export const leadCheck = ({ testUserList }: Leads): [boolean, string] => [!testUserList.length, '请选择测试负责人']

export const userListOf = (leads: Leads) =>
  roles.flatMap(({ field, userType }) => leads[field].map(({ id, name }) => ({ userType, userId: id, realName: name })))
