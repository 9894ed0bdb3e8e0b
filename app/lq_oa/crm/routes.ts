import type { Screens } from '../core/navigation/routes'
import type { Id } from '../core/types'
import CustomerManagementMainPage from './CustomerManagementMainPage'
import AddCluePage from './clues/AddCluePage'
import ClueDetailPage from './clues/ClueDetailPage'
import EditCluePage from './clues/EditCluePage'
import AddCollaborativePage from './collaborations/AddCollaborativePage'
import CollaborativeDetailPage from './collaborations/CollaborativeDetailPage'
import EditCollaborativePage from './collaborations/EditCollaborativePage'
import AddProjectPage from './customers/AddProjectPage'
import CustomerDetailPage from './customers/CustomerDetailPage'
import EditCustomerPage from './customers/EditCustomerPage'
import CustomerManagementSetProgrePage from './processes/CustomerManagementSetProgrePage'
import ProjectDetailPage from './projects/ProjectDetailPage'
import ProjectInitiation from './projects/ProjectInitiation'
import ProjectSign from './projects/ProjectSign'
import UpdateStatusPage from './projects/UpdateStatusPage'
import AudioPlayPage from './recordings/AudioPlayPage'
import type { CrmCustomer, CrmProject, CrmSummary, CrmTeamwork } from './records'
import AddSummaryPage from './summaries/AddSummaryPage'
import EditSummaryPage from './summaries/EditSummaryPage'
import SummaryDetailPage from './summaries/SummaryDetailPage'

declare module '../core/navigation/routes' {
  interface RouteParams {
    /** Only the user's own clues show their progress. */
    ClueDetailPage: { id?: Id; isMyClue?: boolean }
    EditCluePage: { dataDic: CrmProject }
    ProjectDetailPage: { id?: Id }
    ProjectInitiation: { dataDic: CrmProject }
    ProjectSign: { dataDic: CrmProject }
    UpdateStatusPage: { itemDic: CrmProject }
    AddSummaryPage: { itemDic: CrmProject }
    EditSummaryPage: { itemDic: CrmSummary; dataDic?: CrmProject; callback?(): void }
    SummaryDetailPage: { id?: Id; itemDic: CrmProject }
    /** `filepath` holds the login token; `fileSize` is a text to show. */
    AudioPlayPage: { title?: string; filepath: string; fileSize?: string }
    AddCollaborativePage: { itemDic: CrmProject }
    EditCollaborativePage: { itemDic: CrmTeamwork; callback?(): void }
    CollaborativeDetailPage: { id?: Id }
    CustomerDetailPage: { id?: Id }
    AddProjectPage: { itemDic: CrmCustomer }
    EditCustomerPage: { dataDic: CrmCustomer }
  }
}

declare module '../core/events' {
  interface Payloads {
    /** The edited record as it was saved. */
    opportunityEdited: CrmProject
    customerEdited: CrmCustomer
    /** The keyword. */
    refresh_customer_search: string
  }
}

export const crmScreens: Screens = {
  AddCluePage: () => AddCluePage,
  ClueDetailPage: () => ClueDetailPage,
  EditCluePage: () => EditCluePage,
  AddCollaborativePage: () => AddCollaborativePage,
  CollaborativeDetailPage: () => CollaborativeDetailPage,
  EditCollaborativePage: () => EditCollaborativePage,
  CustomerManagementMainPage: () => CustomerManagementMainPage,
  AddProjectPage: () => AddProjectPage,
  CustomerDetailPage: () => CustomerDetailPage,
  EditCustomerPage: () => EditCustomerPage,
  CustomerManagementSetProgrePage: () => CustomerManagementSetProgrePage,
  ProjectDetailPage: () => ProjectDetailPage,
  ProjectInitiation: () => ProjectInitiation,
  ProjectSign: () => ProjectSign,
  UpdateStatusPage: () => UpdateStatusPage,
  AudioPlayPage: () => AudioPlayPage,
  AddSummaryPage: () => AddSummaryPage,
  EditSummaryPage: () => EditSummaryPage,
  SummaryDetailPage: () => SummaryDetailPage,
}
