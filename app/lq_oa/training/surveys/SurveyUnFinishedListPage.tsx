import { SurveyList, surveyTabs } from './SurveyList'

/** The questionnaires still to be answered. */
export default class SurveyUnFinishedListPage extends SurveyList {
  override tab = surveyTabs[0]
}
