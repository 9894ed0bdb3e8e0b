/*
 * Drives the approval endpoints by handing requests straight to `office.answer`. A helper signs a
 * colleague in by real name and returns calls that carry that person's authorization. Both tests
 * create their own office, so a decision made in one can't change the applications of the other.
 */
import { expect, test } from 'vitest'
import { applicationsOf } from './applications'
import { createOffice } from './office'
import type { Envelope } from './protocol'

function signedIn(office: ReturnType<typeof createOffice>, name: string) {
  const person = office.company.people.find(({ realName }) => realName === name)
  if (!person) throw new Error(name)
  const headers = { authorization: office.company.signIn(person) }
  // The same object goes out as body and as query, because some handlers read one and some the
  // other.
  const ask = (path: string, body: object, method = 'POST') =>
    office.answer({ method, path, headers, body, query: body as Record<string, string> }) as Envelope
  return {
    ask,
    id: person.userId,
    ids: (box: string, status: number) =>
      (
        ask(`v1/ApprovalApply/${box}`, { status, pager: { pageIndex: 0, pageSize: 99 } }).data as {
          list: { id: string }[]
        }
      ).list.map(({ id }) => id),
    decide: (id: string, operationType: 1 | 2, to: object = {}) =>
      ask('v1/approvalapply/approvaldispose', { id, operationType, ...to }),
  }
}

test('an application goes from approver to approver, back by one, and to its end', () => {
  const office = createOffice()
  const [lin, wu] = ['林晓岚', '吴承宇'].map(name => signedIn(office, name))
  // Status 6 asks for applications whose turn it is, so the pair shows who holds the application
  // now.
  const waiting = () => [lin, wu].map(({ ids }) => ids('GetApprovalList', 6).includes('leave'))
  expect(waiting()).toEqual([true, false])
  expect(lin.decide('leave', 1, { nextApprovalUser: '' }).message).toBe('下一级审批人不在流程中')
  lin.decide('leave', 1, { nextApprovalUser: wu.id })
  expect(waiting()).toEqual([false, true])
  expect(lin.decide('leave', 1, { nextApprovalUser: wu.id }).message).toBe('该申请已被处理')

  expect(wu.ask('v1/ApprovalApply/GetApprovalHandleList', { id: 'leave' }).data).toMatchObject({
    returnList: [{ id: lin.id, realName: '林晓岚' }],
  })
  wu.decide('leave', 2, { rollBackUser: lin.id })
  expect(waiting()).toEqual([true, false])
  // No step precedes the first one, so the applicant is offered as the person to return it to.
  expect(lin.ask('v1/ApprovalApply/GetApprovalHandleList', { id: 'leave' }).data).toMatchObject({
    returnList: [{ realName: '王雨桐' }],
  })
  lin.decide('leave', 1, { nextApprovalUser: wu.id })
  wu.decide('leave', 1)
  expect(waiting()).toEqual([false, false])
  expect(lin.ask('v1/ApprovalApply/GetApplyInfo', { id: 'leave' }, 'GET').data).toMatchObject({ status: 1 })

  lin.decide('out', 2, { rollBackUser: '' })
  expect(lin.ids('GetApprovalList', 2)).toContain('out')
})

test('a feature that files an application is told its outcome', () => {
  const office = createOffice()
  const [lin, wu] = ['林晓岚', '吴承宇'].map(name => signedIn(office, name))
  const applications = applicationsOf(office.company)
  const heard: string[] = []
  for (const outcome of ['agreed', 'refused', 'withdrawn'] as const)
    applications.on(outcome, ({ id }) => heard.push(`${id} ${outcome}`))
  // `people[0]` has to be 林晓岚, since only the applicant may delete 'c' below.
  for (const id of ['a', 'b', 'c'])
    applications.file({ id, processId: 'project', me: office.company.people[0], content: [] })

  wu.decide('a', 1)
  wu.decide('b', 2)
  lin.ask('v1/ApprovalApply/UpdateApplyStatus', { id: 'c', operationType: 'del' })
  // Archiving comes after the outcome was told, and the expected list shows that it adds no
  // further event.
  lin.ask('v1/ApprovalApply/AddApprovalArchive', { id: 'a' })
  expect(heard).toEqual(['a agreed', 'b refused', 'c withdrawn'])
})
