import { BasePage } from '../../components/page/BasePage'
import { save } from '../../core/api/save'
import { GlobalCache } from '../../core/globalCache'
import { type SwitchTenantResult, signInAgain, takeTenant } from '../../core/session/login'
import { AccountButton } from '../blocks/AccountButton'
import { SuccessView } from '../blocks/SuccessView'

/** Opens after the creation of a company. Every way out of it switches to that company. */
export default class EnterPriseSuccessPage extends BasePage<'EnterPriseSuccessPage'> {
  private switchTenantLogin = () => {
    const { tenantId = '', fromLogin } = this.params
    save(this, {
      url: 'SwitchTenantLogin',
      check: [[!tenantId, 'tenantId不存在']],
      body: () => ({ TenantId: tenantId }),
      after: (result?: SwitchTenantResult) => {
        const { UserName, password } = GlobalCache
        if (fromLogin) return [() => signInAgain({ phoneNumber: UserName, password })]
        // Also if the page has closed meanwhile: the service has already switched.
        if (result) takeTenant(result, tenantId)
        return []
      },
    })
  }

  override renderHeader() {
    return this.bar('岚雀OA', { white: true, onBack: this.switchTenantLogin })
  }

  override renderContent() {
    return (
      <SuccessView text="恭喜您，开通企业账号成功！">
        <AccountButton title="立即进入岚雀OA" onPress={this.switchTenantLogin} />
      </SuccessView>
    )
  }
}
