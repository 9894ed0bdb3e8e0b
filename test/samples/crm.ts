import type { Request, Samples } from './sample.ts'

const project = (request: Request, id = 'project1') => request('v1/Crm/ProjectInfo', { id })
const customer = (request: Request) => request('v1/Crm/CustomerInfo', { id: 'customer2' })

export const crmSamples: Samples = {
  CustomerManagementMainPage: {},
  CustomerManagementSetProgrePage: {},
  AddCluePage: { requests: 'none' },
  EditCluePage: { requests: 'none', params: request => ({ dataDic: project(request, 'pool1') }) },
  ClueDetailPage: { params: { id: 'clue1', isMyClue: true } },
  ProjectDetailPage: { params: { id: 'project1' } },
  ProjectInitiation: { requests: 'none', params: request => ({ dataDic: project(request, 'clue1') }) },
  ProjectSign: { requests: 'none', params: request => ({ dataDic: project(request) }) },
  UpdateStatusPage: { requests: 'none', params: request => ({ itemDic: project(request, 'signed1') }) },
  AddSummaryPage: { requests: 'none', params: request => ({ itemDic: project(request) }) },
  EditSummaryPage: {
    requests: 'none',
    params: request => ({ itemDic: request('v1/Crm/SummaryInfo', { id: 'summary1' }), dataDic: project(request) }),
  },
  SummaryDetailPage: { params: request => ({ id: 'summary1', itemDic: project(request) }) },
  AudioPlayPage: {
    requests: 'none',
    params: { title: '现场洽谈.wav', filepath: '/office/fastloader/sample.wav', fileSize: '312.54KB' },
  },
  AddCollaborativePage: { requests: 'none', params: request => ({ itemDic: project(request) }) },
  EditCollaborativePage: {
    requests: 'none',
    params: request => ({ itemDic: request('v1/Crm/TeamworkInfo', { id: 'teamwork1' }) }),
  },
  CollaborativeDetailPage: { params: { id: 'teamwork1' } },
  CustomerDetailPage: { params: { id: 'customer2' } },
  AddProjectPage: { requests: 'none', params: request => ({ itemDic: customer(request) }) },
  EditCustomerPage: { requests: 'none', params: request => ({ dataDic: customer(request) }) },
}
