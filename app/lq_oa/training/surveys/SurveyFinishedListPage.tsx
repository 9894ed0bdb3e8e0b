import { SurveyList, surveyTabs } from './SurveyList'

/** The questionnaires that were handed in. */
export default class SurveyFinishedListPage extends SurveyList {
  override tab = surveyTabs[2]
}
