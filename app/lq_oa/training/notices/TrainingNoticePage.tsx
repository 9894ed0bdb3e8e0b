import { BasePage } from '../../components/page/BasePage'
import { Tabs } from '../../components/page/Tabs'
import { colors } from '../../core/colors'
import TrainingFinishedListPage from './TrainingFinishedListPage'
import TrainingUnFinishedListPage from './TrainingUnFinishedListPage'

/** The user's trainings. A keyword never carries over to the other tab. */
export default class TrainingNoticePage extends BasePage<'TrainingNoticePage'> {
  override renderHeader() {
    return this.bar('培训通知', { white: true })
  }

  override renderContent() {
    return (
      <Tabs
        titles={['待完成', '已完成']}
        titleColor={colors.soft}
        build="shown"
        word="clear"
        renderPage={(i, subRef) =>
          i === 0 ? <TrainingUnFinishedListPage subRef={subRef} /> : <TrainingFinishedListPage subRef={subRef} />
        }
      />
    )
  }
}
