import { BasePage } from '../../components/page/BasePage'
import { Tabs } from '../../components/page/Tabs'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import SurveyFinishedListPage from './SurveyFinishedListPage'
import { surveyTabs } from './SurveyList'
import SurveyTemporaryListPage from './SurveyTemporaryListPage'
import SurveyUnFinishedListPage from './SurveyUnFinishedListPage'

const lists = [SurveyUnFinishedListPage, SurveyTemporaryListPage, SurveyFinishedListPage]

/** The user's questionnaires and exams. Each tab keeps its own keyword, and reloads whenever it is shown. */
export default class QuestionSurveyPage extends BasePage<'QuestionSurveyPage'> {
  override renderHeader() {
    return this.bar('问卷调查', { white: true })
  }

  override renderContent() {
    return (
      <Tabs
        titles={surveyTabs.map(({ title }) => title)}
        titleColor={colors.soft}
        word="keep"
        onTurn={i => emit(surveyTabs[i].event, {})}
        renderPage={(i, subRef) => {
          const List = lists[i]
          return <List subRef={subRef} />
        }}
      />
    )
  }
}
