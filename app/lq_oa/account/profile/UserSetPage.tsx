import { MenuBackground, MenuRows } from '../../components/list/MenuRows'
import { BasePage } from '../../components/page/BasePage'
import { urls } from '../../core/api/urls'
import { GlobalCache } from '../../core/globalCache'
import { isIos } from '../../core/host/platform'
import { navigate } from '../../core/navigation/navigation'

const openWeb = (title: string, uri: string) => navigate('WebViewPage', { title, uri })

/** The settings menu: agreements, permissions, the about page and closing the account. */
export default class UserSetPage extends BasePage {
  override renderHeader() {
    return this.bar('用户设置', { white: true })
  }

  override renderContent() {
    const { baseUrlH5, lq_h5_licence } = GlobalCache
    return (
      <MenuBackground>
        <MenuRows
          rows={[
            {
              label: '用户协议:',
              value: '《岚雀OA注册协议》',
              onPress: () => openWeb('注册协议', baseUrlH5 + urls.agreement),
            },
            {
              label: '隐私政策:',
              value: '《岚雀OA隐私政策》',
              onPress: () => openWeb('隐私政策', baseUrlH5 + urls.privacy_agreement),
            },
            { label: '隐私:', value: '系统权限', onPress: () => navigate('SystemPermissionsPage', {}) },
            { label: '关于岚雀OA', onPress: () => navigate('AboutMePage') },
            { label: '证照信息', onPress: () => openWeb('证照信息', lq_h5_licence + (isIos() ? urls.license : '')) },
            { label: '注销:', value: '账号注销', onPress: () => navigate('CancellationPage') },
          ]}
        />
      </MenuBackground>
    )
  }
}
