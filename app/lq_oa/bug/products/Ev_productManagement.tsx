import { BasePage } from '../../components/page/BasePage'
import { Tabs } from '../../components/page/Tabs'
import { push } from '../../core/navigation/navigation'
import Ev_productMainListPage from './Ev_productMainListPage'
import Ev_productPoolMainListPage from './Ev_productPoolMainListPage'

const productTab = 0

/** The catalogue: the products on one tab, their demands on the other. */
export default class Ev_productManagement extends BasePage<'Ev_productManagement', { tabType: number }> {
  override state = { tabType: productTab }

  override renderHeader() {
    const onPress = () => push('Ev_addProduct', { isFormRn: 1 })
    return this.bar(this.params.moduleName || '产品管理', {
      button: this.state.tabType === productTab && { text: '新增产品', onPress },
    })
  }

  override renderContent() {
    return (
      <Tabs
        titles={['产品列表', '产品需求']}
        renderPage={i => (i === productTab ? <Ev_productMainListPage /> : <Ev_productPoolMainListPage />)}
        onTurn={tabType => this.setState({ tabType })}
      />
    )
  }
}
