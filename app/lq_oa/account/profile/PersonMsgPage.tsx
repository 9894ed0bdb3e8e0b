import { MenuBackground, MenuRows } from '../../components/list/MenuRows'
import { BasePage } from '../../components/page/BasePage'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { isPersonal } from '../../core/session/login'

/** The user's profile, from which the password and the e-mail address can be changed. */
export default class PersonMsgPage extends BasePage {
  override renderHeader() {
    return this.bar('个人资料', { white: true })
  }

  override renderContent() {
    const { companyName, deptName, positionName, mobile, email } = GlobalCache.userInfo ?? {}
    const isEmployed = !isPersonal(GlobalCache.header)
    return (
      <MenuBackground>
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
              onPress: () => push('UpdateEmail', { callback: () => this.forceUpdate() }),
            },
          ]}
        />
      </MenuBackground>
    )
  }
}
