import type { Samples } from './sample.ts'

export const trainingSamples: Samples = {
  QuestionSurveyPage: {},
  SurveyUnFinishedListPage: {},
  SurveyTemporaryListPage: {},
  SurveyFinishedListPage: {},
  QuestionSurveyDetailPage: { params: { questionnaireId: 'q1', status: 0, reviser: '李建国' } },
  TrainingNoticePage: {},
  TrainingUnFinishedListPage: {},
  TrainingFinishedListPage: {},
  TrainingDetailPage: { params: { id: 'tr1', status: 0 } },
  // Without the login in its address the video stays loading; a training opens it playing.
  VideoFullScreenPage: {
    requests: 'none',
    params: request => ({ videoUrl: request('v1/Training/GetTraining', { trainingId: 'tr1' }).videoUrl[0] }),
  },
  GradeListManagement: {},
  GradeAnnualDetail: { params: { id: 'g1' } },
  DocumentMainList: {},
  DocumentDetail: { params: { id: 'd1' } },
  DocumentEditPage: { params: { documentDic: { id: 'd1' } } },
  DocumentMovePage: { params: { ids: ['d1'], passwordStr: '' } },
  UpdateDocumentPassword: { requests: 'none', params: { id: 'd2' } },
}
