import type { Samples } from './sample.ts'

const journey = {
  date: '2024-03-05',
  place: '广州 - 上海',
  numberDays: '2',
  airfare: '420',
  trafficCity: '35.5',
  accommodation: '300',
}

export const approvalSamples: Samples = {
  ArchivePage: {},
  ArchiveDetailPage: { params: { archiveId: 'leave', fromType: 2 } },
  ReimbursementDetailsListPage: { requests: 'none', params: { dataList: [journey] } },
  MyApplyPage: {},
  WaitingMeApprovalPage: {},
  CopyForMePage: {},
  CompletedApprovalPage: {},
  ApprovalProcessingPage: {
    requests: 'none',
    params: request => ({
      id: 'leave',
      isConfirm: true,
      isFixation: true,
      dataDic: request('v1/ApprovalApply/GetApplyInfo', { id: 'leave' }),
      data: request('v1/ApprovalApply/GetApprovalHandleList', { id: 'leave' }),
    }),
  },
}
