import { SurveyList, surveyTabs } from './SurveyList'

/** The questionnaires that were saved part-way. */
export default class SurveyTemporaryListPage extends SurveyList {
  override tab = surveyTabs[1]
}
