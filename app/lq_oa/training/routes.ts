import type { Screens } from '../core/navigation/routes'
import DocumentEditPage from './documents/DocumentEditPage'
import DocumentMovePage from './documents/DocumentMovePage'
import DocumentDetail from './documents/detail/DocumentDetail'
import DocumentMainList from './documents/list/DocumentMainList'
import type { DocumentFolder } from './documents/records'
import UpdateDocumentPassword from './documents/UpdateDocumentPassword'
import GradeAnnualDetail from './grades/GradeAnnualDetail'
import GradeListManagement from './grades/GradeListManagement'
import TrainingDetailPage from './notices/TrainingDetailPage'
import TrainingFinishedListPage from './notices/TrainingFinishedListPage'
import TrainingNoticePage from './notices/TrainingNoticePage'
import TrainingUnFinishedListPage from './notices/TrainingUnFinishedListPage'
import VideoFullScreenPage from './notices/VideoFullScreenPage'
import QuestionSurveyDetailPage from './surveys/QuestionSurveyDetailPage'
import QuestionSurveyPage from './surveys/QuestionSurveyPage'
import SurveyFinishedListPage from './surveys/SurveyFinishedListPage'
import SurveyTemporaryListPage from './surveys/SurveyTemporaryListPage'
import SurveyUnFinishedListPage from './surveys/SurveyUnFinishedListPage'

declare module '../core/navigation/routes' {
  interface RouteParams {
    /** `status`: 0 unfinished, 3 saved part-way, 1 handed in. */
    QuestionSurveyDetailPage: { questionnaireId: string; status: number; reviser?: string }
    /** `status`: 0 still to complete, 1 completed. */
    TrainingDetailPage: { id: string; status: number; isFormRn?: number }
    /** The address carries the login; `value` is the start position in seconds. */
    VideoFullScreenPage: { videoUrl: string; value?: number; isFormRn?: number }
    GradeAnnualDetail: { id: string; isEnd?: boolean; isFormRn?: number }
    /** `password` is the accepted digest of a protected document. */
    DocumentDetail: { id: string; password?: string }
    DocumentEditPage: { documentDic: { id: string }; callback?(): void }
    /** Moves the documents `ids`. With `documentId`, which is a folder's id, it only hands the chosen folder back. */
    DocumentMovePage: {
      ids?: string[]
      passwordStr?: string
      documentId?: string
      callback?(folder?: DocumentFolder): void
    }
    UpdateDocumentPassword: { id: string }
  }
}

export const trainingScreens: Screens = {
  DocumentMainList: () => DocumentMainList,
  DocumentDetail: () => DocumentDetail,
  DocumentEditPage: () => DocumentEditPage,
  DocumentMovePage: () => DocumentMovePage,
  UpdateDocumentPassword: () => UpdateDocumentPassword,
  QuestionSurveyPage: () => QuestionSurveyPage,
  QuestionSurveyDetailPage: () => QuestionSurveyDetailPage,
  SurveyFinishedListPage: () => SurveyFinishedListPage,
  SurveyUnFinishedListPage: () => SurveyUnFinishedListPage,
  SurveyTemporaryListPage: () => SurveyTemporaryListPage,
  TrainingNoticePage: () => TrainingNoticePage,
  TrainingDetailPage: () => TrainingDetailPage,
  TrainingFinishedListPage: () => TrainingFinishedListPage,
  TrainingUnFinishedListPage: () => TrainingUnFinishedListPage,
  VideoFullScreenPage: () => VideoFullScreenPage,
  GradeListManagement: () => GradeListManagement,
  GradeAnnualDetail: () => GradeAnnualDetail,
}
