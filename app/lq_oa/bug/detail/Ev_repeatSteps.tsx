import { MenuBackground } from '../../components/list/MenuRows'
import { BasePage } from '../../components/page/BasePage'

/** An empty page. No screen opens it, but a company's workbench may name its route. */
export default class Ev_repeatSteps extends BasePage<'Ev_repeatSteps'> {
  override renderHeader() {
    return this.bar('重现步骤')
  }

  override renderContent() {
    return <MenuBackground>{null}</MenuBackground>
  }
}
