import dayjs from 'dayjs'
import type { Samples } from './sample.ts'

const from = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD 09:00')
/** On any day it reaches into the absences of next week. */
const period = { controlType: 10, controlValue: {}, startDate: from(0), endDate: from(8) }

export const approvalApplySamples: Samples = {
  NewApprovalListPage: {},
  NewApprovalListPage_Deprecated: {},
  NewApprovalDetailPage: {
    params: request => ({
      processId: 'leave',
      type: 0,
      dataDetail: request('v1/ApprovalApply/GetApplyInfo', { id: 'my-leave' }),
    }),
  },
  TravelReimbursementInputComponent: { requests: 'none', params: { type: -1, callback() {} } },
  SameTimeApprovalPage: {
    requests: 'none',
    params: request => ({
      formsSetBean: period,
      sameTimeApprocalBeanList: request('v1/ApprovalApply/ApprovalPeriodTime', {
        startTime: period.startDate,
        endTime: period.endDate,
      }).filter((row: { approvalStatus: { value: number } }) => row.approvalStatus.value < 2),
    }),
  },
}
