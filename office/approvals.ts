/*
 * Answers the requests of the approval pages from the company's shared list of applications. On
 * creation it files sample applications and takes decisions on some of them, then returns handlers
 * keyed by path. Reading handlers filter the list by what the signed-in person may see in a box
 * and shape the matches into rows or a detail. Changing handlers go through `change`, which finds
 * the application and checks that it concerns the person before the list's own operations, such as
 * `decide` and `move`, run on it.
 */
import dayjs from 'dayjs'
import {
  type Application,
  agreed,
  applicationsOf,
  archived,
  attachments,
  backOf,
  concerns,
  decidedBy,
  deleted,
  nextOf,
  now,
  peopleOf,
  refused,
  type Step,
  turnOf,
  underWay,
  waiting,
  withdrawn,
} from './applications.ts'
import { type Process, type ProcessId, processes } from './approvalForms.ts'
import type { Company, Person } from './company.ts'
import { addressOf, sampleFile } from './files.ts'
import { type Call, lookup, ok, type Paths, pageOf, refuse } from './protocol.ts'

/**
 * `AllCarList` gives plate i to the person at index i + 3, so three plates need a company of at
 * least six people.
 */
const cars = ['浙A·L2031', '浙A·K7718', '浙A·D5206']

/** The status of 林晓岚's own applications; those that are not listed are under way. */
const outcomes: Partial<Record<ProcessId, number>> = {
  leave: agreed,
  out: refused,
  overtime: withdrawn,
  rest: deleted,
  punch: archived,
  resign: withdrawn,
  expense: withdrawn,
  travel: deleted,
  car: archived,
  demand: agreed,
  clue: withdrawn,
  outside: deleted,
}

/** Some applications were copied to her: who filed them, and their status. */
const copied: Partial<Record<ProcessId, [name: string, status: number]>> = {
  overtime: ['许强', underWay],
  travel: ['高雅文', refused],
  car: ['许强', agreed],
  demand: ['何静怡', agreed],
}

/** Who has applied for what, where it isn't one of the usual colleagues. */
const applicants: Partial<Record<ProcessId, string>> = {
  cancel: '陈思远',
  resign: '沈佳宁',
  project: '郑文博',
  signing: '郑文博',
}

/** The approval boxes, the detail of an application and what can be done with it. */
export function approvalPaths(company: Company): { paths: Paths } {
  const { all, file, decide, move, withdraw, restore } = applicationsOf(company)

  /** The sample form of a process, as this person filled it in. */
  function apply(
    id: string,
    processId: ProcessId,
    me: Person,
    approvers: Person[][],
    createTime: string,
    which: number,
  ) {
    // `which` is handed to the form's builder to pick a sample; a process without a builder gets
    // an empty form.
    const { filled, systemType, files = [] } = processes[processId]
    const form = filled?.(me, which) ?? []
    // A form with a `systemType` is stored as its builder returns it. Others are lists of triples,
    // which become controls numbered from 1: the second triple gets `sort` 2.
    const content = systemType
      ? form
      : (form as unknown[][]).map(([controlType, title, value], i) => ({ controlType, sort: i + 1, title, value }))
    const fileIds = files.map(name => sampleFile(company, name))
    return file({ id, processId, me, content, approvers, createTime, files: fileIds })
  }

  /** Each kind of form waits for 林晓岚's approval once, and she has applied for most herself. */
  function fill() {
    // The cast hides a failed search from the compiler, so the names used in this function must
    // exist among the company's people.
    const named = (name: string) => company.people.find(({ realName }) => realName === name) as Person
    const [lin, wu, li, wang] = ['林晓岚', '吴承宇', '李建国', '王雨桐'].map(named)
    const others = ['陈思远', '王雨桐', '孙可欣', '郑文博', '何静怡']
    const ago = (hours: number) => dayjs().subtract(hours, 'hour').format('YYYY-MM-DD HH:mm:ss')
    // The position in this filtered list decides the times, the colleague and the second approvers
    // below, so adding or moving a process shifts the samples after it.
    const list = (Object.entries(processes) as [ProcessId, Process][]).filter(([, { filled }]) => filled)

    // Some she has decided long ago.
    for (const [key, isAgreed] of [
      ['purchase', false],
      ['leave', true],
    ] as const)
      decide(apply(`done-${key}`, key, named('陈思远'), [[lin]], ago(400), 2), lin, isAgreed, '', '已核对。')

    // She filed this one when she was new.
    const regular = apply(
      'my-regular',
      'regular',
      lin,
      [[wu]],
      `${dayjs(lin.joinTime).add(80, 'day').format('YYYY-MM-DD')} 09:30:00`,
      1,
    )
    decide(regular, wu, true)

    // A higher index means an older application, and reversing the list files the older kinds
    // first. Index 2 gives her own application an age of 2 * 9 + 30 = 48 hours, a copied one 38
    // and the colleague's 19.
    for (const [i, [key, process]] of [...list.entries()].reverse()) {
      // 'regular' was filed above and 'cancel' is left out of her own applications; both still get
      // a colleague's application further down.
      if (key !== 'regular' && key !== 'cancel') {
        const mine = apply(`my-${key}`, key, lin, process.isFixed ? [[wu], [li]] : [[wu]], ago(i * 9 + 30), 1)
        const status = outcomes[key] ?? underWay
        // An archived application is agreed to first and moved afterwards, as in the archive
        // request, which accepts only agreed ones. 吴承宇 has to decide before 李建国, whom his decision
        // names as the next approver.
        if (status === agreed || status === archived) {
          decide(mine, wu, true, li.userId, '情况属实，同意。')
          decide(mine, li, true)
        }
        if (status === refused) decide(mine, wu, false, '', '材料不全，请补充后重新提交。')
        if (status === withdrawn) mine.status = withdrawn
        // The comparison covers both deleted and archived, which works as long as their codes are
        // the highest ones in `outcomes`.
        if (status >= deleted) move(mine, status, lin)
        // This has to follow the decisions, because the result is added only where 吴承宇 has agreed.
        addResult(mine)
      }

      // A process that isn't in `copied` yields an empty array, hence no sender and no copy.
      const [sender, outcome] = copied[key] ?? []
      if (sender) {
        const copy = apply(`copied-${key}`, key, named(sender), [[wu, li]], ago(i * 9 + 20), 2)
        copy.copies.push({ to: lin, by: wu, time: ago(i * 9 + 19) })
        // The code for an application under way is 0, so such a copy stays undecided.
        if (outcome) decide(copy, wu, outcome === agreed)
        addResult(copy)
      }

      // The usual colleagues repeat after five: index 6 falls to `others[1]`, 王雨桐, unless
      // `applicants` names somebody.
      const colleague = named(applicants[key] ?? others[i % others.length])
      // 林晓岚 is in the first step in either case, so the turn is hers. In a fixed process, indexes
      // 2, 6, 10 and so on have two people in the second step. The process key doubles as the id
      // of the application, and the tests rely on that.
      const approvers = process.isFixed ? [[lin], i % 4 === 2 ? [wu, wang] : [wu]] : [[lin]]
      apply(key, key, colleague, approvers, ago(i * 9 + 1), 0)
    }

    // Each approver has taken an hour and a half.
    for (const a of all)
      for (const [i, { turns }] of a.steps.entries())
        for (const turn of turns)
          if (turn.time)
            turn.time = dayjs(a.createTime)
              .add(90 * (i + 1), 'minute')
              .format('YYYY-MM-DD HH:mm:ss')

    function addResult(a: Application) {
      // The result is kept as JSON text, and only processes that define `added` have one.
      if (a.process.added && decidedBy(a, wu, agreed)) a.operating = JSON.stringify(a.process.added)
    }
  }

  // Responses.

  function statusOf(a: Application, step: Step, i: number) {
    // Deleting or archiving replaces the status, so the steps are judged by the one the
    // application had before.
    const status = a.status === deleted || a.status === archived ? a.before : a.status
    // A refusal is looked for first, because the position of the step would otherwise decide what
    // is shown.
    if (step.turns.some(turn => turn.status === refused)) return refused
    if (i < a.at || status === agreed) return agreed
    // The current step counts as under way only while the application itself is. With three steps
    // and `at` 1 they read agreed, under way, waiting; after a withdrawal the second one reads
    // waiting too.
    return i === a.at && a.status === underWay ? underWay : waiting
  }

  const fileOf = (base = '', id: string) => {
    // File ids are positions in `company.files` counted from 1 and written as text, so '1' is the
    // first file. An id beyond the list throws here, so ids must come from stored files. A file of
    // 2500 bytes has size 2.5.
    const { name, bytes } = company.files[Number(id) - 1]
    return { id, name, path: addressOf(base, id, name), size: bytes.length / 1000 }
  }
  // The same data as `fileOf`, under the property names that the record lists use.
  const recordOf = (base: string | undefined, id: string) => {
    const { name, path, size } = fileOf(base, id)
    return { id, fileName: name, filePath: path, size }
  }

  /** The first fields of a form, as lists show them. Attachments are left out: their value holds ids. */
  function summary({ content }: Application): { key: string; value: string }[] {
    // Content is either an object that holds its rows in `contentList` or the array of rows
    // itself.
    const rows = (content as { contentList?: [] }).contentList ?? (content as Record<string, unknown>[])
    return rows
      .filter(({ controlType }) => controlType !== attachments)
      .flatMap((row: Record<string, unknown>): { key: unknown; value: unknown }[] => {
        // Rows spell their fields in different ways: `key` falls back to `Key` and then to
        // `title`, and `value` falls back to `Value`.
        const { title, Key, key = Key ?? title, Value, value = Value } = row
        if (typeof value === 'string') return [{ key, value }]
        // For these two control types the later spread overrides the general labels, so
        // `startDate` reads 入职日期 and not 开始时间.
        const more = [21, 22].includes(Number(row.controlType)) ? employment : {}
        const words: Record<string, string> = lookup({ ...labels, ...more })
        // An object value gives one entry per field: a `startDate` and a `destination` become two.
        // The last filter then drops fields without a label, empty texts and values that aren't
        // strings.
        return Object.entries(value ?? {}).map(([field, text]) => ({ key: words[field], value: text }))
      })
      .filter(({ key, value }) => key && value && typeof value === 'string') as { key: string; value: string }[]
  }
  const labels: Record<string, string> = {
    startDate: '开始时间',
    endDate: '结束时间',
    startTime: '开始时间',
    endTime: '结束时间',
    destination: '目的地',
    title: '标题',
    content: '内容',
    remark: '原因',
    purpose: '事由',
    realName: '申请人',
  }

  /** The period of a probation, or of an employment that ends. */
  const employment = { startDate: '入职日期', endDate: '生效日期' }

  const row = (a: Application) => ({
    id: a.id,
    processName: a.process.name,
    typeName: a.process.type,
    controlName: a.process.name,
    applyUser: a.me.realName,
    applyUserPosition: a.me.positionName,
    createTime: a.createTime,
    approvalStatus: a.status,
    contentList: summary(a),
  })

  // The result depends on who asks: `isOperate` tells whether it is this person's turn, and
  // `copyMan` who sent the copy to them. Form values such as "{name.png}" stand for sample files.
  // They are replaced by addresses in the serialized form, which reaches them at any depth of the
  // content.
  const detail = (a: Application, me: Person, base?: string) => ({
    id: a.id,
    processId: a.processId,
    applyUserId: a.me.userId,
    realName: a.me.realName,
    stepTitle: a.process.name,
    deptName: a.me.deptName,
    positionName: a.me.positionName,
    createTime: a.createTime,
    status: a.status,
    isOperate: !!turnOf(a, me),
    isFixation: !!a.process.isFixed,
    systemType: a.process.systemType ?? 0,
    appName: a.process.type,
    appEnterpriseName: '蓝图供应链',
    formsContent: JSON.stringify(a.content).replace(
      /"\{([^}"]+\.(?:png|pdf))\}"/g,
      (_all, name) => `"${fileOf(base, sampleFile(company, name)).path}"`,
    ),
    fileRecordList: a.files.map(id => recordOf(base, id)),
    approvaRemarkList: a.remarks.map(({ fileIds, ...remark }) => ({
      ...remark,
      fileList: fileIds.map(id => fileOf(base, id)),
    })),
    copyPeople: a.copies.map(({ to }) => to.realName).join('，'),
    copyTime: a.copies.at(-1)?.time ?? '',
    copyMan: a.copies.find(({ to }) => to === me)?.by.realName ?? '',
    approvalStepList: a.steps.map((step, i) => {
      // The last turn with a time speaks for the whole step; a step in which nobody has decided
      // yet shows empty texts.
      const last = step.turns.findLast(({ time }) => time)
      return {
        stepType: { value: step.isJoint ? 1 : 2 },
        approvalStatus: statusOf(a, step, i),
        approvaUserList: step.turns.map(({ person, status, time, explain }) => ({
          name: person.realName,
          userId: person.userId,
          approvalStatus: { value: status },
          approvalTime: time,
          explain,
        })),
        reviseTime: last?.time ?? '',
        explain: last?.explain ?? '',
        fileRecordList: step.files.map(({ id, by }) => ({ ...recordOf(base, id), userId: by.userId })),
      }
    }),
    operating: a.operating,
    remindWay: a.remindWay,
    nowApprovalUser: a.steps[0].turns.map(({ person }) => person.userId).join(','),
    stepInfo: a.steps[0].turns.map(({ person }) => person.realName).join('，'),
  })

  const candidates = (people: Person[], groupName = '') =>
    people.map(({ userId, realName }) => ({ id: userId, realName, groupName }))

  // Paths.

  /** The list of one box: `status` 11 means all statuses, and the keyword searches what a row shows. */
  const box =
    (isIn: (a: Application, me: Person, status: number) => boolean, more: (a: Application) => object = () => ({})) =>
    ({ body }: Call, me: Person) =>
      pageOf(
        all
          .filter(a => a.tenantId === me.tenantIds[0] && isIn(a, me, body.status))
          .map(a => ({ ...row(a), ...more(a) }))
          .filter(shown => !body.keyWord || JSON.stringify(shown).includes(body.keyWord)),
        body,
      )

  /** Changes one application for a person whom it concerns, or returns why that isn't allowed. */
  const change =
    (run: (a: Application, call: Call, me: Person) => unknown): Paths[string] =>
    (call, me) => {
      // Clients send the id under different names, and the first one present counts.
      const id = call.body.id ?? call.body.processApplyId ?? call.query.id
      const a = all.find(application => application.id === id)
      // An unknown id and an application that doesn't concern the person get the same answer.
      if (!a || !concerns(a, me)) return refuse('申请不存在')
      // A string returned by `run` is the reason for a refusal, and anything else counts as
      // success. Nothing is rolled back, so `run` has to finish its checks before it changes the
      // application.
      const refusal = run(a, call, me)
      return typeof refusal === 'string' ? refuse(refusal) : ok()
    }

  // The archive and the recycle bin show the summary as one line, with pairs like 目的地：杭州 separated
  // by spaces.
  const text = (a: Application) => ({
    formsContent: summary(a)
      .map(({ key, value }) => `${key}：${value}`)
      .join(' '),
  })

  // The counts are taken from the current list at each call, for the tenant passed in, whereas the
  // boxes use the person's first tenant.
  company.approvalCounts = (me, tenantId) => {
    const count = (concerned: (a: Application) => unknown) =>
      all.filter(a => a.tenantId === tenantId && concerned(a)).length
    return {
      dwApprovalNumber: count(a => turnOf(a, me)),
      fqApprovalNumber: count(a => a.me === me && a.status !== deleted),
      csApprovalNumber: count(a => a.copies.some(({ to }) => to === me)),
    }
  }

  // The samples are filed before the paths are returned, so the first request already finds them.
  fill()
  return {
    paths: {
      'v1/ApprovalApply/GetApprovalApplyList': box(
        (a, me, status) => a.me === me && a.status !== deleted && (status === 11 || a.status === status),
      ),
      'v1/ApprovalApply/GetApprovalList': box((a, me, status) => {
        // Withdrawn and deleted applications leave this box even if the person had decided on
        // them.
        if (a.status === deleted || a.status === withdrawn) return false
        if (status === 6) return !!turnOf(a, me)
        // Apart from 6, the status asks how this person decided, not how the application ended. 11
        // joins those that wait for the person with those they agreed to or refused.
        return status === 11
          ? !!turnOf(a, me) || decidedBy(a, me, agreed) || decidedBy(a, me, refused)
          : decidedBy(a, me, status)
      }),
      'v1/ApprovalApply/GetApprovalCopyToList': box(
        (a, me, status) => a.copies.some(({ to }) => to === me) && a.status === status,
      ),
      'v1/ApprovalApply/GetArchiveList': box(
        (a, me) => a.status === archived && concerns(a, me),
        a => ({ ...text(a), archiveUser: a.movedBy?.realName }),
      ),
      'v1/ApprovalApply/GetRecycledList': box(
        (a, me) => a.status === deleted && a.me === me,
        a => ({ ...text(a), deleteUser: a.movedBy?.realName, deleteTime: a.movedTime }),
      ),
      'v1/ApprovalApply/GetApplyInfo': ({ query, base }, me) => {
        const a = all.find(({ id }) => id === query.id)
        // An application that is missing or doesn't concern the person is answered with success
        // and the text 'null', not with a refusal.
        return ok(a && concerns(a, me) ? detail(a, me, base) : 'null')
      },
      'v1/ApprovalApply/GetApprovalHandleList': ({ query }, me) => {
        const a = all.find(({ id }) => id === query.id)
        if (!a || !turnOf(a, me)) return refuse('该申请已被处理')
        // Without a next step the list of approvers is empty, as agreeing then needs no further
        // person. Without an earlier step the applicant is offered for the return.
        const [next, back] = [nextOf(a), backOf(a)]
        return ok({
          agreeList: candidates(next ? peopleOf(next) : [], next?.name),
          returnList: candidates(back ? peopleOf(back) : [a.me], back?.name),
        })
      },
      'v1/approvalapply/approvaldispose': change((a, { body }, me) => {
        // A second decision on the same step ends here, because the turn has passed on after the
        // first.
        if (!turnOf(a, me)) return '该申请已被处理'
        const isAgreed = body.operationType === 1
        const next = nextOf(a)
        // A next approver is required only where a further step exists, and has to be one of its
        // people; an empty id is turned down.
        if (isAgreed && next && !next.turns.some(({ person }) => person.userId === body.nextApprovalUser))
          return '下一级审批人不在流程中'
        // A result is demanded for an agreement, not for a refusal. The check stands before the
        // assignment, so a request turned down here leaves the old result in place.
        if (isAgreed && a.process.added && !body.operating) return '请填写处理结果'
        if (body.operating) a.operating = body.operating
        // Ids arrive joined by commas. '3,,5' gives two ids, and a missing `refId` gives none
        // because the empty piece is filtered out.
        const files = String(body.refId ?? '')
          .split(',')
          .filter(Boolean)
        // The person passed on depends on the decision: the next approver after an agreement, the
        // one to return it to after a refusal.
        decide(a, me, isAgreed, isAgreed ? body.nextApprovalUser : body.rollBackUser, body.explain, files)
      }),
      'v1/ApprovalApply/UpdateApplyStatus': change((a, { body }, me) => {
        if (a.me !== me) return '只能操作自己的申请'
        // Deleting is open to the applicant in whatever state the application is; withdrawing
        // needs one that is still under way.
        if (body.operationType === 'del') move(a, deleted, me)
        else if (a.status === underWay) withdraw(a)
        else return '申请已处理，不能撤回'
      }),
      'v1/ApprovalApply/ApplyCopyTo': change((a, { body }, me) => {
        // Ids that match nobody are dropped silently, and the request fails only if none is left.
        const people = company.people.filter(({ userId }) => body.userIds.includes(userId))
        if (!people.length) return '请选择抄送人'
        a.copies.push(...people.map(to => ({ to, by: me, time: now() })))
      }),
      'v1/ApprovalApply/remarkapply': change(
        (a, { body }) => void a.remarks.push({ remark: body.remark, createTime: now(), fileIds: body.fileIds }),
      ),
      'v1/ApprovalApply/AddApprovalArchive': change((a, _call, me) => {
        if (a.status !== agreed) return '只能归档已同意的申请'
        move(a, archived, me)
      }),
      'v1/ApprovalApply/RestoreApply': change(a => {
        if (a.status !== deleted) return '申请不在回收站中'
        restore(a)
      }),
      'v1/Car/AllCarList': () =>
        ok(
          cars.map((plateNumber, i) => {
            const { userId, realName, mobile } = company.people[i + 3]
            return { id: `car${i + 1}`, plateNumber, driverId: userId, driverName: realName, driverMobile: mobile }
          }),
        ),
    },
  }
}
