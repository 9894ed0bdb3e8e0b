/*
 * Lists the user's details from the global cache, with rows that lead to the pages for a new
 * password and a new e-mail address. The page keeps no copy of the data, so it has to render again
 * to show a change.
 */
import { BasePage } from '../components/BasePage'
import { MenuGround, MenuRows } from '../components/MenuRows'
import { withErrorBoundary } from '../components/withErrorBoundary'
import { GlobalCache } from '../core/globalCache'
import { images } from '../core/images'
import { isPersonal } from '../core/login'
import { push } from '../core/navigation'

/** What the organisation and the service know of the user, and the way to another password or address. */
class PersonMsgPage extends BasePage {
  override renderHeader() {
    return this.bar('个人资料', { white: true })
  }

  override renderContent() {
    const { companyName, deptName, positionName, mobile, email } = GlobalCache.userInfo ?? {}
    // For a personal account the three rows about the employer become `false` in the list instead
    // of a row.
    const isEmployed = !isPersonal(GlobalCache.header)
    return (
      <MenuGround>
        <MenuRows
          record
          rows={[
            isEmployed && { label: '公司', value: companyName },
            isEmployed && { label: '部门', value: deptName },
            isEmployed && { label: '职务', value: positionName },
            { label: '手机号', value: mobile },
            { label: '密码', value: '*******', sign: images.bjmm(), onPress: () => push('UpdatePasswordPage') },
            {
              label: '邮箱',
              value: email,
              sign: images.bjmm(),
              // A change in the cache does not render this page by itself, so UpdateEmail gets a
              // callback that does.
              onPress: () => push('UpdateEmail', { callback: () => this.forceUpdate() }),
            },
          ]}
        />
      </MenuGround>
    )
  }
}

export default withErrorBoundary(PersonMsgPage)
