import { BasePage } from '../components/BasePage'
import { InfoRows } from '../components/InfoRows'

/** Somebody of the address book: `realName` names the staff, `userName` contacts of other companies. */
export type AddressBookEntry = {
  realName?: string
  userName?: string
  mobile?: string
  provinceName?: string
  deptName?: string
  positionName?: string
  email?: string
}

/** What the address book knows of somebody, to be read. */
export abstract class ContactPage extends BasePage<'AddressBookDetailPage' | 'AddressBookEnpterDetailPage'> {
  abstract name: 'realName' | 'userName'

  override renderHeader() {
    return this.bar('详情', { white: true })
  }

  override renderContent() {
    const entry = this.params.itemDic ?? {}
    return (
      <InfoRows
        rows={[
          ['姓名：', entry[this.name]],
          ['归属：', entry.provinceName],
          ['部门：', entry.deptName],
          ['职务：', entry.positionName],
          ['手机号：', entry.mobile],
          ['邮箱：', entry.email],
        ]}
      />
    )
  }
}
