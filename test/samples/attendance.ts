import { sampleDays } from '../../office/attendance/book.ts'
import type { Samples } from './sample.ts'

const { field, late } = sampleDays()

export const attendanceSamples: Samples = {
  PunchAttendancePage: {},
  AttendanceDetailPage: {
    params(request) {
      const { record, clockList, approvalList } = request('v1/attendance/UserRecordDetailV3', { date: late })
      return { dataDic: record, clockList, approvalList }
    },
  },
  ReportingLocationPage: { requests: 'none' },
  FieldStatisticsPage: { params: { date: field } },
  FieldTrajectoryPage: { params: { date: field } },
  AttendanceStatisticsPage: { params: { date: late } },
  AttendanceStatisticsDetailPage: { params: { date: late, initPosition: 1 } },
  MyHolidaysPage: {},
  MyHolidaysDetailPage: { params: request => ({ dataList: request('v1/Leaves/ListByCurrentUser'), index: 2 }) },
  MonthlyStatisticsPage: { requests: 'none' },
  AbnormalHandlePage: { requests: 'none' },
}
