/*
 * Builds the attendance record of a person's day from three sources: generated sample punches,
 * punches added while the program runs, and corrections from agreed applications. `dayRecordOf`
 * merges and sorts them, takes sign-in and sign-out from the result, and weighs these against the
 * shift and granted leave. Records are computed anew at each call, so a decision on an application
 * shows at once. Days and times are compared as text throughout, which requires the fixed forms
 * YYYY-MM-DD and HH:mm.
 */
import dayjs from 'dayjs'
import { type Application, agreed, applicationsOf, archived, deleted, entriesOf, withdrawn } from '../applications.ts'
import { type Company, isAtLanque, type Person } from '../company.ts'
import { sampleFile } from '../files.ts'
import { workingMinutes } from '../leave.ts'

/** The place at which punches count. The preview's phone is here unless its address says otherwise. */
export const gate = { latitude: 30.2741, longitude: 120.1551, distance: 300, addressName: '岚雀大厦' }
const gateAddress = '浙江省杭州市西湖区环城西路88号岚雀大厦'

/**
 * The 450 minutes are the nine hours from start to end less the rest from 12:00 to 13:30: 540 -
 * 90.
 */
export const shift = { start: '09:00', end: '18:00', minutes: 450 }

export const punchKinds = { phone: 1, report: 2, correction: 3 }

export interface Punch {
  checkTime: string
  checkPlace: string
  kind: number
  latitude?: number
  longitude?: number
  instructions?: string
  fileIds?: string[]
}

const format = 'YYYY-MM-DD'
export const today = () => dayjs().format(format)
/**
 * Sunday is 0 and Saturday 6, the two values divisible by 6. Public holidays count as working
 * days.
 */
export const isWorkday = (day: string) => dayjs(day).day() % 6 !== 0

/** The nth working day before today, or before another day. */
export function workdayAgo(n: number, from = today()) {
  let day = from
  // The loop body steps back first, and then the day reached is counted if it is a working day.
  // One working day before a Monday passes Sunday and Saturday uncounted and stops at Friday.
  for (let left = n; left > 0; left -= Number(isWorkday(day))) day = dayjs(day).subtract(1, 'day').format(format)
  return day
}

export const daysOfMonth = (day: string) =>
  Array.from({ length: dayjs(day).daysInMonth() }, (_, i) =>
    dayjs(day)
      .date(i + 1)
      .format(format),
  )

/**
 * Nobody owes a punch on a weekend or before joining.
 */
const isDutyDay = (me: Person, day: string) => isAtLanque(me) && isWorkday(day) && day >= me.joinTime

/** The days on which something happened; on all others everybody was on time. */
export const sampleDays = () => ({
  field: workdayAgo(1),
  unsigned: workdayAgo(3),
  late: workdayAgo(4),
  /** The gate failed, and nobody could punch in or out. */
  failure: workdayAgo(5),
  early: workdayAgo(6),
})

const visits = [
  ['10:12:40', '杭州市拱墅区 莫干山路111号', 30.2829, 120.1497, '拜访客户，确认部署方案'],
  ['13:48:05', '杭州市西湖区 文三路90号', 30.2795, 120.1535, '现场调试门禁设备'],
  ['16:20:31', '杭州市拱墅区 湖墅南路271号', 30.2778, 120.1472, '送达合同原件'],
] as const

/** An application about attendance, with the first control that makes it one. */
export interface Claim {
  application: Application
  controlType: number
  /** The code of the chosen type. */
  title?: string | number
  /**
   * A claim has either a period or, for a correction, the `timeList` of punches to add.
   */
  startDate?: string
  endDate?: string
  hour?: number
  timeList?: string[]
  /**
   * Stays true after an agreed application has been archived.
   */
  isAgreed: boolean
}

/** Everybody's punches and position reports, and the day records made from them and the agreed applications. */
export function attendanceBook(company: Company) {
  const made = new Map<string, Punch[]>()
  // Sample days and `firstDay` are fixed when the book is made. If the program runs past midnight,
  // the samples don't move and no punches are invented for the new day.
  const samples = sampleDays()
  const firstDay = today()
  const photo = sampleFile(company, '外勤现场.png')
  // The tenant is part of the key, so punches made under one company don't show under another.
  const keyOf = (me: Person, day: string) => `${me.tenantIds[0]} ${me.userId} ${day}`

  function samplePunches(me: Person, day: string): Punch[] {
    if (day >= firstDay || !isDutyDay(me, day) || day === samples.failure) return []
    const date = dayjs(day).date()
    // The minute varies with the date but stays between 08:40 and 08:56, before the shift: the
    // 20th gives 40 + 3, so 08:43:12.
    const times = [day === samples.late ? '09:24:10' : `08:${40 + (date % 17)}:12`]
    // Sign-outs fall between 18:10 and 18:32, after the shift; the 20th gives 18:30:36. On the
    // `unsigned` day none is added.
    if (day !== samples.unsigned) times.push(day === samples.early ? '17:20:45' : `18:${10 + (date % 23)}:36`)
    const reports = (day === samples.field ? visits : []).map(([time, checkPlace, latitude, longitude, note]) => ({
      checkTime: `${day} ${time}`,
      checkPlace,
      kind: punchKinds.report,
      latitude,
      longitude,
      instructions: note,
      fileIds: [photo],
    }))
    return [
      ...times.map(time => ({ checkTime: `${day} ${time}`, checkPlace: gateAddress, kind: punchKinds.phone })),
      ...reports,
    ]
  }

  function claimsOn(me: Person, day: string): Claim[] {
    return applicationsOf(company).all.flatMap(application => {
      const { status, before, tenantId } = application
      if (application.me.userId !== me.userId || tenantId !== me.tenantIds[0]) return []
      // Only the first control of these types counts, even if a form holds several.
      const entry = entriesOf(application).find(({ controlType }) => [10, 12, 13, 14].includes(controlType))
      if (!entry || status === deleted || status === withdrawn) return []
      // Archiving hides the decision in `status`, so the status before it is consulted.
      const isAgreed = (status === archived ? before : status) === agreed
      // Later spreads win: the control's own fields override those in its value, and `application`
      // and `isAgreed` override both.
      const claim: Claim = { ...(entry.value as object), ...entry, application, isAgreed }
      const { timeList, startDate = '', endDate = '' } = claim
      // Both ends of a period count as whole days. If the dates are missing, the empty end sorts
      // before the day and the claim is left out.
      const isOnDay = timeList?.length
        ? timeList.some(time => time.startsWith(day))
        : startDate.slice(0, 10) <= day && day <= endDate.slice(0, 10)
      return isOnDay ? [claim] : []
    })
  }

  function dayRecordOf(me: Person, day: string) {
    const claims = claimsOn(me, day)
    const granted = claims.filter(({ isAgreed }) => isAgreed)
    // Only agreed claims add punches; one still under way is listed with the day but changes none
    // of its times.
    const corrections: Punch[] = granted
      .flatMap(({ timeList = [] }) => timeList.filter(time => time.startsWith(day)))
      .map(time => ({ checkTime: `${time.slice(0, 16)}:00`, checkPlace: '', kind: punchKinds.correction }))
    // Sign-in and sign-out are picked by position below, so this sorting must come first.
    const all = [...samplePunches(me, day), ...(made.get(keyOf(me, day)) ?? []), ...corrections].sort((a, b) =>
      a.checkTime.localeCompare(b.checkTime),
    )
    const punches = all.filter(({ kind }) => kind !== punchKinds.report)
    // The earliest punch is the sign-in and the last of the others the sign-out. A lone punch is
    // thus a sign-in, and those in between have no effect. Position reports were filtered out
    // before.
    const [signIn, ...later] = punches.map(({ checkTime }) => checkTime.slice(11, 16)) as (string | undefined)[]
    const signOut = later.at(-1)

    const working = (from: string, to: string) => workingMinutes(`${day} ${from}`, `${day} ${to}`)
    const leaves = granted
      .filter(({ controlType }) => controlType === 10 || controlType === 13)
      .map(claim => {
        // A leave that began earlier or ends later fills the shift on that side. From the 6th at
        // 14:00 to the 8th at 12:00, it covers 14:00 to 18:00 on the 6th, the full shift on the
        // 7th, and 09:00 to 12:00 on the 8th.
        const { startDate = '', endDate = '' } = claim
        const from = startDate.startsWith(day) ? startDate.slice(11, 16) : shift.start
        const to = endDate.startsWith(day) ? endDate.slice(11, 16) : shift.end
        return { ...claim, from, to, minutes: working(from, to) }
      })
    // A punch isn't due at a time that a leave covers, ends included. Leave from 14:00 to 18:00
    // therefore excuses the sign-out at 18:00 but not the sign-in at 09:00.
    const isDue = (time: string) => isDutyDay(me, day) && !leaves.some(({ from, to }) => from <= time && time <= to)
    // A missing punch becomes a fault once the day has passed, as it can still be made today.
    const isOver = day < today()
    return {
      day,
      claims,
      granted,
      leaves,
      all,
      punches,
      reports: all.filter(({ kind }) => kind === punchKinds.report),
      corrections,
      signIn,
      signOut,
      worked: signIn && signOut ? working(signIn, signOut) : 0,
      late: signIn && isDue(shift.start) ? working(shift.start, signIn) : 0,
      early: signOut && isDue(shift.end) ? working(signOut, shift.end) : 0,
      lacksSignIn: isOver && !signIn && isDue(shift.start),
      lacksSignOut: isOver && !signOut && isDue(shift.end),
    }
  }

  /** A punch gets the time at which its request arrives. */
  function add(me: Person, punch: Omit<Punch, 'checkTime'>) {
    // The key is cut from the same timestamp, so a punch around midnight can't be filed under
    // another day than its own.
    const checkTime = dayjs().format('YYYY-MM-DD HH:mm:ss')
    const key = keyOf(me, checkTime.slice(0, 10))
    made.set(key, [...(made.get(key) ?? []), { ...punch, checkTime }])
  }

  return { dayRecordOf, add }
}

/**
 * Derived from the return value, so a field added to the day record is typed for its users without
 * a second declaration.
 */
export type Day = ReturnType<ReturnType<typeof attendanceBook>['dayRecordOf']>
