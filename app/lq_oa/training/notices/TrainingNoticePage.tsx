import { BasePage } from '../../components/page/BasePage'
import { Tabs } from '../../components/page/Tabs'
import { withErrorBoundary } from '../../components/page/withErrorBoundary'
import { colors } from '../../core/colors'
import TrainingFinishedListPage from './TrainingFinishedListPage'
import TrainingUnFinishedListPage from './TrainingUnFinishedListPage'

const Unfinished = withErrorBoundary(TrainingUnFinishedListPage)
const Finished = withErrorBoundary(TrainingFinishedListPage)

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
        renderPage={(i, subRef) => (i === 0 ? <Unfinished subRef={subRef} /> : <Finished subRef={subRef} />)}
      />
    )
  }
}
