import dayjs from 'dayjs'
import { type Process, type ProcessId, processes } from './approvalForms.ts'
import type { Company, Person } from './company.ts'

/** States of an application. A turn in a flow has the first three, and `waiting`. */
export const underWay = 0
export const agreed = 1
export const refused = 2
export const withdrawn = 3
export const deleted = 4
export const archived = 5
export const waiting = 3

interface Turn {
  person: Person
  status: number
  time: string
  explain: string
}

export interface Step {
  name: string
  /** Everybody decides; otherwise one of them does. */
  isJoint: boolean
  turns: Turn[]
  files: { id: string; by: Person }[]
}

/** The control that holds files, by their ids. */
export const attachments = 9

/** One filled control of a form. */
export interface Entry {
  controlType: number
  sort?: number
  title?: string | number
  value?: unknown
}

export interface Application {
  id: string
  processId: ProcessId
  process: Process
  /** The applicant. */
  me: Person
  /** The company in which it was filed. */
  tenantId: string
  createTime: string
  status: number
  /** The state before it was deleted or archived. */
  before: number
  steps: Step[]
  /** The step whose turn it is. */
  at: number
  /** The entries of the form, unless the process has a `systemType`. */
  content: Entry[] | object
  files: string[]
  remindWay: string
  remarks: { remark: string; createTime: string; fileIds: string[] }[]
  copies: { to: Person; by: Person; time: string }[]
  /** JSON text of what an approver added: a car, or who does a demand until when. */
  operating: string
  /** Who archived or deleted it, and when. */
  movedBy?: Person
  movedTime: string
}

type Filing = Pick<Application, 'processId' | 'me' | 'content'> &
  Partial<Pick<Application, 'id' | 'createTime' | 'files' | 'remindWay'>> & {
    /** The people of each step; by default the usual approvers. */
    approvers?: Person[][]
  }

/** 'filed' also comes when an application is filed anew; 'withdrawn' also when it is deleted while under way. */
type Outcome = 'filed' | 'agreed' | 'refused' | 'withdrawn'

export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')

export const entriesOf = ({ content }: Application): Entry[] => (Array.isArray(content) ? content : [])

/** The value of an application's first control of a kind. */
export const valueIn = <V>(a: Application, controlType: number) =>
  entriesOf(a).find(entry => entry.controlType === controlType)?.value as V | undefined

const stepOf = (people: Person[], i = 0): Step => ({
  name: `${people[0].deptName}审批`,
  isJoint: people.length > 1 && i > 0,
  turns: people.map(person => ({ person, status: waiting, time: '', explain: '' })),
  files: [],
})

export const turnOf = (a: Application, me: Person) =>
  a.status === underWay
    ? a.steps[a.at].turns.find(({ person, status }) => person === me && status === waiting)
    : undefined
export const decidedBy = (a: Application, me: Person, status: number) =>
  a.steps.some(step => step.turns.some(turn => turn.person === me && turn.status === status))
export const concerns = (a: Application, me: Person) =>
  a.me === me ||
  a.copies.some(({ to }) => to === me) ||
  a.steps.some((step, i) => i <= a.at && step.turns.some(({ person }) => person === me))

/** What the flow offers an approver: the next step, and the one that a refusal goes back to, none for the applicant. */
export const nextOf = (a: Application) => (a.process.isFixed ? a.steps[a.at + 1] : undefined)
export const backOf = (a: Application): Step | undefined => {
  // After a refusal a step can occur twice; its first place says who comes before it.
  const people = peopleOf(a.steps[a.at])
  return a.steps[a.steps.findIndex(step => peopleOf(step).some(person => people.includes(person))) - 1]
}
/** The time of the last decision. */
export const decidedAt = ({ steps }: Application) =>
  steps
    .flatMap(({ turns }) => turns.map(({ time }) => time))
    .sort()
    .at(-1) ?? ''
export const peopleOf = ({ turns }: Step) => turns.map(({ person }) => person)

function newApplications(company: Company) {
  /** The newest first. */
  const all: Application[] = []
  const listeners: [Outcome, (a: Application) => void][] = []
  let count = 0

  function tell(outcome: Outcome, a: Application) {
    for (const [wanted, listener] of listeners) if (wanted === outcome) listener(a)
  }

  function end(a: Application, status: number, outcome: Outcome) {
    a.status = status
    tell(outcome, a)
  }

  /** Two steps for a fixed flow, one otherwise; nobody approves their own application. */
  const usualApprovers = (processId: ProcessId, me: Person) =>
    ['吴承宇', '李建国', '林晓岚']
      .flatMap(name => company.people.filter(person => person.realName === name && person !== me))
      .slice(0, processes[processId].isFixed ? 2 : 1)
      .map(person => [person])

  /** With the id of an earlier application, the new one replaces it. */
  function file({ approvers, id = `apply-${++count}`, ...filing }: Filing): Application {
    const a: Application = {
      id,
      process: processes[filing.processId],
      tenantId: filing.me.tenantIds[0],
      createTime: now(),
      status: underWay,
      before: underWay,
      steps: (approvers ?? usualApprovers(filing.processId, filing.me)).map(stepOf),
      at: 0,
      files: [],
      remindWay: '',
      remarks: [],
      copies: [],
      operating: '',
      movedTime: '',
      ...filing,
    }
    const earlier = all.findIndex(other => other.id === id)
    if (earlier >= 0) all.splice(earlier, 1)
    all.unshift(a)
    tell('filed', a)
    return a
  }

  function decide(a: Application, me: Person, isAgreed: boolean, to = '', explain = '', files: string[] = []) {
    const step = a.steps[a.at]
    Object.assign(turnOf(a, me) ?? {}, { status: isAgreed ? agreed : refused, time: now(), explain })
    step.files.push(...files.map(id => ({ id, by: me })))
    const person = company.people.find(({ userId }) => userId === to)
    if (isAgreed) {
      if (step.isJoint && step.turns.some(({ status }) => status === waiting)) return
      if (person && !nextOf(a)) a.steps.push(stepOf([person]))
      if (person) a.at++
      else end(a, agreed, 'agreed')
    } else if (person && person !== a.me) {
      // The earlier approver decides again. In a fixed flow the refusing step follows once more.
      const again = { ...stepOf(peopleOf(step)), isJoint: step.isJoint }
      a.steps.splice(a.at + 1, 0, stepOf([person]), ...(a.process.isFixed ? [again] : []))
      a.at++
    } else end(a, refused, 'refused')
  }

  /** Lets every approver in turn agree, or the current one refuse: for sample records and tests. */
  function settle(a: Application, isAgreed: boolean) {
    while (a.status === underWay) {
      const [turn] = a.steps[a.at].turns.filter(({ status }) => status === waiting)
      decide(a, turn.person, isAgreed, isAgreed ? nextOf(a)?.turns[0].person.userId : '')
    }
    return a
  }

  /** Moves it to the recycle bin or the archive. */
  function move(a: Application, status: number, me: Person) {
    Object.assign(a, { before: a.status, status, movedBy: me, movedTime: now() })
    if (a.before === underWay) tell('withdrawn', a)
  }

  function restore(a: Application) {
    a.status = a.before
    if (a.status === underWay) tell('filed', a)
  }

  return {
    all,
    usualApprovers,
    file,
    decide,
    settle,
    move,
    restore,
    withdraw: (a: Application) => end(a, withdrawn, 'withdrawn'),
    on: (outcome: Outcome, listener: (a: Application) => void) => void listeners.push([outcome, listener]),
  }
}

const byCompany = new WeakMap<Company, ReturnType<typeof newApplications>>()

/**
 * A company's applications for approval, with flows that move on: whoever agrees passes an application on to the next
 * approver, whose refusal sends it back by one; the first approver's refusal ends it. Any feature can file one and
 * follow what becomes of it:
 *
 *     const applications = applicationsOf(company)
 *     const { id } = applications.file({ processId: 'project', me, content: [{ controlType: 70, sort: 1, value }] })
 *     applications.on('agreed', a => a.id === id && start(project))
 */
export function applicationsOf(company: Company) {
  const applications = byCompany.get(company) ?? newApplications(company)
  byCompany.set(company, applications)
  return applications
}
