/*
 * Serves punching, position reports and the attendance calendar from one attendance book. Nearly
 * every view starts from day records: a handler asks the book for a day or a month and turns the
 * records into the shapes its page expects, with faults such as lateness worded in one place.
 * `ClockIn` and `PositionReport` write to the same book, so later requests see what they added.
 * The number of faults this month is also made available on the company.
 */
import dayjs from 'dayjs'
import { agreed } from './applications.ts'
import { processes } from './approvalForms.ts'
import {
  attendanceBook,
  type Claim,
  type Day,
  daysOfMonth,
  gate,
  isWorkday,
  type Punch,
  punchKinds,
  shift,
  today,
} from './attendance/book.ts'
import { minutesBetween, monthSummary } from './attendance/statistics.ts'
import type { Company, Person } from './company.ts'
import { addressOf } from './files.ts'
import { ok, type Paths, refuse } from './protocol.ts'

const attendanceProcesses = [
  ['punch', 14],
  ['leave', 10],
  ['rest', 13],
  ['overtime', 12],
] as const

/**
 * Kinds are numbered from 1, hence the shift by one; the names must keep the order of
 * `punchKinds`.
 */
const kindOf = ({ kind }: Punch) => ({ value: kind, name: ['手机打卡', '外出上报', '补卡'][kind - 1] })
const period = (from: string, to: string) => ({ startTime: { title: from }, endTime: { title: to } })

/** What is wrong with the day's sign-in and sign-out, if anything. */
const faultsOf = (day: Day) => [
  day.lacksSignIn ? '缺卡' : day.late ? '迟到' : '',
  day.lacksSignOut ? '缺卡' : day.early ? '早退' : '',
]

function timesOf(day: Day) {
  // The index ties the two lists together: 0 is the sign-in with its fault, 1 the sign-out.
  const [startTime, endTime] = faultsOf(day).map((fault, i) => {
    const title = [day.signIn, day.signOut][i] ?? ''
    const colorJson = fault ? { name: '红色', value: 2 } : { name: '正常', value: 0 }
    // A missing punch with a fault still gives an entry, with an empty title in red. With neither
    // punch nor fault, as on a free weekend, there is none.
    return title || fault ? { title, colorJson } : null
  })
  // An empty list, not a pair of nulls, marks a day with nothing to show.
  return startTime || endTime ? [{ startTime, endTime }] : []
}

function approvalEntry({ application, controlType, isAgreed, startDate, endDate, timeList }: Claim) {
  // An archived application has a status outside the three names below, so an agreed claim is
  // given the agreed code directly. Otherwise the application's own status is used.
  const approvalStatus = isAgreed ? agreed : application.status
  return {
    controlTypeJson: { name: { 10: '请假', 12: '加班', 13: '调休', 14: '补卡' }[controlType] },
    approvalStatus,
    approvalStatusJson: { name: ['审批中', '已同意', '不同意'][approvalStatus] },
    createTime: application.createTime,
    ...(controlType === 14 ? { timeList } : { startDate, endDate }),
  }
}

/**
 * Measures from the first to the last report of the day, which relies on their being sorted by
 * time. From 10:12:40 to 16:20:31 it gives 6.1 hours, and a single report gives 0.
 */
const fieldHours = (reports: Punch[]) =>
  Number((minutesBetween(reports[0]?.checkTime, reports.at(-1)?.checkTime) / 60).toFixed(1))

/** Good enough within a city. */
const metresToGate = (latitude: number, longitude: number) =>
  111_195 *
  Math.hypot(latitude - gate.latitude, (longitude - gate.longitude) * Math.cos((gate.latitude * Math.PI) / 180))

/** Punches, position reports and the statistics made of them. */
export function attendancePaths(company: Company): { paths: Paths } {
  // New punches live in this book's memory, so the handlers have to share it; a second book would
  // not contain them.
  const book = attendanceBook(company)
  // The book compares days as text, so the date is first brought into the form YYYY-MM-DD.
  const dayRecordOf = (me: Person, date: string) => book.dayRecordOf(me, dayjs(date).format('YYYY-MM-DD'))
  // A year and month are enough as input, because `daysOfMonth` sets the day itself.
  const monthOf = (me: Person, date: string) => daysOfMonth(date).map(day => book.dayRecordOf(me, day))
  // Faults are counted, not days: a day that lacks both punches adds two.
  company.abnormalCount = me => monthOf(me, today()).flatMap(faultsOf).filter(Boolean).length

  return {
    paths: {
      'v1/Attendance/UserShiftDetails'({ body }, me) {
        const day = dayRecordOf(me, body.date)
        // A value of 1 marks a fault, 0 a normal punch.
        const [startName, endName] = faultsOf(day).map(fault => ({ name: fault || '正常', value: fault ? 1 : 0 }))
        const timeList = [{ startRecordTime: day.signIn ?? '', startName, endRecordTime: day.signOut ?? '', endName }]
        return ok({ date: day.day, isPhone: { value: 1 }, isMachine: { value: 1 }, timeList })
      },
      'v1/attendance/userrecordv3': ({ body }, me) =>
        ok({
          records: monthOf(me, `${body.year}-${body.month}`).map(day => ({
            date: day.day,
            approvalCount: day.claims.length,
            times: timesOf(day),
          })),
        }),
      'v1/Attendance/MonthStatisticsByUser': ({ body }, me) =>
        ok(monthSummary(monthOf(me, `${body.year}-${body.month}`))),
      'v1/attendance/UserRecordDetailV3'({ body }, me) {
        const day = dayRecordOf(me, body.date)
        // On a weekend the regular shift has empty times, no rest is shown, and overtime covers
        // the normal shift hours where a working day has 19:00 to 22:00.
        const isOff = !isWorkday(day.day)
        return ok({
          record: {
            date: day.day,
            teamName: '总部考勤组',
            shiftName: isOff ? '周末' : '标准班',
            // The punches of a day show below its periods, so a weekend has one too, without times.
            shiftTimes: [isOff ? period('', '') : period(shift.start, shift.end)],
            shiftRestTimes: isOff ? [] : [period('12:00', '13:30')],
            shiftOvertimeTimes: [isOff ? period(shift.start, shift.end) : period('19:00', '22:00')],
            times: timesOf(day),
          },
          approvalList: day.claims.map(approvalEntry),
          clockList: day.punches.map(punch => ({ ...punch, checkTypeJson: kindOf(punch) })),
          isPhone: 1,
          isMachine: 1,
          isLocation: 1,
          locationList: [gate],
        })
      },
      'v1/Attendance/ClockIn'({ body: { checkPlace, latitude, longitude } }, me) {
        // The negated comparison also refuses missing coordinates, whose distance is NaN. One
        // metre of tolerance is added to the radius of 300, so a point 0.0027 degrees north of the
        // gate, about 300.2 metres away, still passes.
        if (!(metresToGate(latitude, longitude) < gate.distance + 1)) return refuse('不在考勤范围内，打卡失败')
        book.add(me, { kind: punchKinds.phone, checkPlace, latitude, longitude })
        return ok(null, '打卡成功')
      },
      'v1/ApprovalApply/GetAttendanceApprovalProcess': () =>
        ok(attendanceProcesses.map(([id, controlType]) => ({ id, controlType, processName: processes[id].name }))),

      'v1/Attendance/GetRealTimeLocation': ({ body }, me) =>
        ok(dayRecordOf(me, body.date).all.map(punch => ({ ...punch, checkType: kindOf(punch) }))),
      'v1/Attendance/PositionReport'({ body: { checkPlace, latitude, longitude, instructions, imgList } }, me) {
        // A report needs a place, a note and at least one photo; an empty list of images counts as
        // none.
        if (!checkPlace || !instructions || !imgList?.length) return refuse('上报信息不完整')
        book.add(me, { kind: punchKinds.report, checkPlace, latitude, longitude, instructions, fileIds: imgList })
        return ok(null, '上报成功')
      },
      'v1/attendance/statisticlist': ({ body }, me) =>
        ok({
          list: monthOf(me, body.startTime)
            .filter(({ reports }) => reports.length)
            .reverse()
            .map(({ reports }) => ({
              checkTime: reports[0].checkTime,
              earliestTime: reports[0].checkTime,
              latestTime: reports.at(-1)?.checkTime,
              recordCount: reports.length,
              totalTime: fieldHours(reports),
            })),
        }),
      'v1/attendance/GetLocationDetails'({ body, base = '' }, me) {
        const { reports } = dayRecordOf(me, body.date)
        // The ids of the photos are replaced by addresses. An id without a stored file gets an
        // address with an empty name and doesn't make the request fail.
        const location = reports.map(({ fileIds = [], ...report }) => ({
          ...report,
          photo: fileIds.map(id => addressOf(base, id, company.files[Number(id) - 1]?.name ?? '')),
        }))
        return ok({ location, totalTime: fieldHours(reports) })
      },
    },
  }
}
