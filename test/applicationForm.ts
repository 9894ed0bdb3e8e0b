import type { ApprovalSubmission } from '../app/lq_oa/approval_apply/form/submission'
import type { RouteParams } from '../app/lq_oa/core/navigation/routes'
import { ok } from '../office/protocol'
import { type App, openScreen, type Start } from './app'

/** What the tests of the application form share. */

export const paths = {
  form: 'v1/approval/getprocessinfoadd',
  add: 'v1/approvalapply/add',
  update: 'v1/ApprovalApply/Update',
  expires: 'v1/ApprovalApply/ApprovalExpires',
  overlap: 'v1/ApprovalApply/ApprovalPeriodTime',
  balances: 'v1/Leaves/ListByCurrentUser',
  workingHours: 'v1/attendance/getworkinghours',
}

type Control = [controlType: number, controlValue?: object]

interface Opening extends Start {
  params?: RouteParams['NewApprovalDetailPage']
  isFree?: boolean
}

/** The form of a process with these controls. The service takes whatever is sent, unless `answers` says otherwise. */
export async function openForm(controls: Control[], { params, isFree, answers, ...start }: Opening = {}) {
  const form = {
    approvalProcess: { id: 'p7', processName: '测试流程', processExplain: '先看说明' },
    formsSet: controls.map(([controlType, controlValue], i) => ({ controlType, sort: i + 1, controlValue })),
    approvalStepBranch: isFree ? [] : ['甲', '乙'].map(name => ({ approvalUserList: [{ id: name, name, type: 3 }] })),
  }
  const usual = {
    [paths.form]: () => ok(form),
    [paths.expires]: () => ok(true),
    [paths.overlap]: () => ok([]),
    [paths.add]: () => ok(null, '提交成功'),
  }
  const app = await openScreen(
    'NewApprovalDetailPage',
    { processId: 'p7', ...params },
    { ...start, answers: { ...usual, ...answers } },
  )
  await app.sees('测试流程')
  await app.answered()
  return app
}

/** The params of a copy of an application with these entries. */
export const copyOf = (...entries: [controlType: number, title: unknown, value: unknown][]) => ({
  type: 0 as const,
  dataDetail: {
    formsContent: JSON.stringify(
      entries.map(([controlType, title, value], i) => ({ controlType, sort: i + 1, title, value })),
    ),
  },
})

export async function submitted(app: App, path = paths.add): Promise<ApprovalSubmission> {
  const before = app.sent(path).length
  await app.press('确定')
  await app.until(() => app.sent(path).length > before, 'the submission')
  await app.answered()
  return app.sent(path)[before]
}

export async function refused(app: App, toast: string) {
  await app.press('确定')
  await app.sees(toast)
  await app.answered()
}

/** Responses that the test resolves itself, in any order. */
export function held<T>() {
  const waiting: ((response: T) => void)[] = []
  return { waiting, respond: () => new Promise<T>(resolve => waiting.push(resolve)) }
}
