import type { Screens } from '../core/navigation/routes'
import type { LeaveBalance } from '../core/types'
import AttendanceDetailPage from './detail/AttendanceDetailPage'
import FieldStatisticsPage from './field/FieldStatisticsPage'
import FieldTrajectoryPage from './field/FieldTrajectoryPage'
import ReportingLocationPage from './field/ReportingLocationPage'
import MyHolidaysDetailPage from './holidays/MyHolidaysDetailPage'
import MyHolidaysPage from './holidays/MyHolidaysPage'
import PunchAttendancePage from './punch/PunchAttendancePage'
import type { AttendanceDayRecord, DayShift } from './records'
import AbnormalHandlePage from './statistics/AbnormalHandlePage'
import AttendanceStatisticsDetailPage from './statistics/AttendanceStatisticsDetailPage'
import AttendanceStatisticsPage from './statistics/AttendanceStatisticsPage'
import MonthlyStatisticsPage from './statistics/MonthlyStatisticsPage'

declare module '../core/navigation/routes' {
  interface RouteParams {
    AttendanceDetailPage: Pick<AttendanceDayRecord, 'clockList' | 'approvalList'> & { dataDic: DayShift }
    /** A day of the month to show; today without one. */
    FieldStatisticsPage: { date?: string }
    FieldTrajectoryPage: { date: string }
    AttendanceStatisticsPage: { date?: string }
    /** `initPosition` is the kind to start at, counted from 0. */
    AttendanceStatisticsDetailPage: { date?: string; initPosition?: number }
    MyHolidaysDetailPage: { dataList: LeaveBalance[]; index: number }
  }
}

export const attendanceScreens: Screens = {
  PunchAttendancePage: () => PunchAttendancePage,
  AttendanceDetailPage: () => AttendanceDetailPage,
  ReportingLocationPage: () => ReportingLocationPage,
  FieldStatisticsPage: () => FieldStatisticsPage,
  FieldTrajectoryPage: () => FieldTrajectoryPage,
  AttendanceStatisticsPage: () => AttendanceStatisticsPage,
  AttendanceStatisticsDetailPage: () => AttendanceStatisticsDetailPage,
  MyHolidaysPage: () => MyHolidaysPage,
  MyHolidaysDetailPage: () => MyHolidaysDetailPage,
  MonthlyStatisticsPage: () => MonthlyStatisticsPage,
  AbnormalHandlePage: () => AbnormalHandlePage,
}
