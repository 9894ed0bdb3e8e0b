import { ScrollView } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { save } from '../../core/api/save'
import { GlobalCache } from '../../core/globalCache'
import { getUserInfo, md5_32 } from '../../core/session/user'
import { isEmail } from '../../core/text/formats'
import { AccountField } from '../blocks/AccountField'
import { aboveKeyboard, accountPage } from '../blocks/accountPage'

/** Changes the user's e-mail address, confirmed by the password. */
export default class UpdateEmail extends BasePage<'UpdateEmail'> {
  override state = { password: '', email: '' }

  private updateemail = () => {
    const { password, email } = this.state
    save(this, {
      url: 'updateemail',
      check: [
        [!password, '请输入当前密码'],
        [!email, '请输入邮箱地址'],
        [!isEmail(email), '请输入正确的邮箱格式'],
      ],
      body: () => ({ password: md5_32(password), email }),
      after: () => {
        // The opener shows the new address at once; the reload brings all that the service has changed.
        if (GlobalCache.userInfo) GlobalCache.userInfo.email = email
        setTimeout(getUserInfo, 500)
        return ['leave', 'callback']
      },
    })
  }

  override renderHeader() {
    return this.bar('修改邮箱', { white: true, button: { text: '提交', onPress: this.updateemail } })
  }

  override renderContent() {
    const { password, email } = this.state
    return (
      <ScrollView style={accountPage.grey} {...aboveKeyboard}>
        <AccountField
          kind="anyPassword"
          pill
          placeholder="请输入当前密码"
          value={password}
          onChange={password => this.setState({ password })}
        />
        <AccountField
          kind="email"
          pill
          placeholder="请输入邮箱地址"
          value={email}
          onChange={email => this.setState({ email })}
        />
      </ScrollView>
    )
  }
}
