import { ScrollView, StyleSheet, Text } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { loginPagae } from '../../core/session/login'
import { AccountButton } from '../blocks/AccountButton'
import { AccountField } from '../blocks/AccountField'
import { aboveKeyboard, accountPage } from '../blocks/accountPage'

const { getW, getF } = screenMetrics

const notices = [
  '1.如您不再需要或不再使用app提供服务，您可以选择注销账号。',
  '2.提交成功后该账号无法登录。',
  '3.账号信息将会被清除，根据岚雀OA隐私政策需使用需要再次申请。',
  '注：提交注销默认同意以上协议',
]

/** Closes the user's account for good. */
export default class CancellationPage extends BasePage {
  override state = { account: '', password: '' }

  private cancel = () => {
    const { account, password } = this.state
    save(this, {
      url: 'UserCancellation',
      check: [
        [!account, '请输入登录账号'],
        [!password, '请输入登录密码'],
      ],
      // Unlike the other paths, this one takes the password as typed and not its digest.
      body: () => ({ UserName: account, Password: password }),
      after: () => {
        // Also if the page has closed meanwhile: the account is gone.
        this.showToast('注销成功')
        loginPagae()
        return []
      },
    })
  }

  override renderHeader() {
    return this.bar('注销账号', { white: true })
  }

  override renderContent() {
    const { account, password } = this.state
    return (
      <ScrollView style={accountPage.grey} {...aboveKeyboard}>
        <AccountField
          kind="account"
          pill
          placeholder="请输入登录账号"
          value={account}
          onChange={account => this.setState({ account })}
        />
        <AccountField
          kind="anyPassword"
          pill
          placeholder="请输入登录密码"
          value={password}
          onChange={password => this.setState({ password })}
        />
        <AccountButton title="注销" style={accountPage.button} onPress={this.cancel} />
        {notices.map(text => (
          <Text key={text} style={styles.notice}>
            {text}
          </Text>
        ))}
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  notice: {
    marginBottom: getW(10),
    marginHorizontal: getW(30),
    fontSize: getF(13),
    lineHeight: getF(20),
    color: colors.faint,
  },
})
