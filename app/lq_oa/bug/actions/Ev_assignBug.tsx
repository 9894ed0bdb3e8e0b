import { type ActionSettings, assigneeRow, BugActionForm } from './BugActionForm'

export default class Ev_assignBug extends BugActionForm<'Ev_assignBug'> {
  settings: ActionSettings = {
    word: '指派bug',
    url: 'ChangeBugUser',
    rows: [assigneeRow],
    body: ({ assignee }) => ({ userId: assignee[0]?.id }),
  }
}
