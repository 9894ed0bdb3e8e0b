import { BasePage } from '../../components/page/BasePage'
import { GlobalCache } from '../../core/globalCache'
import { navigate, returnTo } from '../../core/navigation/navigation'
import { signInAgain } from '../../core/session/login'
import { AccountButton } from '../blocks/AccountButton'
import { SuccessView } from '../blocks/SuccessView'

/** After a registration: the user creates a company, or goes straight to the home. */
export default class RegisterSuccessPage extends BasePage<'RegisterSuccessPage'> {
  override componentDidMount() {
    super.componentDidMount()
    // Needed for the sign-in after the user has created a company.
    const { phoneNumber, password } = this.params
    if (phoneNumber) GlobalCache.UserName = phoneNumber
    if (password) GlobalCache.password = password
  }

  private loginPage = () => {
    const { phoneNumber = '', password = '' } = this.params
    signInAgain({ phoneNumber, password })
  }

  override renderHeader() {
    return this.bar('岚雀OA', { white: true, onBack: () => returnTo('LoginPage') })
  }

  override renderContent() {
    return (
      <SuccessView text="恭喜您，注册成功！">
        <AccountButton
          title="开通企业账号"
          look="line"
          onPress={() => navigate('EnterpriseAccountPage', { fromLogin: true })}
        />
        <AccountButton title="立即进入岚雀OA" onPress={this.loginPage} />
      </SuccessView>
    )
  }
}
