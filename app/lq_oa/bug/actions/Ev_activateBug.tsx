import { fileIdList } from '../../core/text/formats'
import { photosRow } from '../form/commonRows'
import { type ActionSettings, assigneeRow, BugActionForm } from './BugActionForm'

export default class Ev_activateBug extends BugActionForm<'Ev_activateBug'> {
  settings: ActionSettings = {
    word: '激活',
    url: 'ActiveDemandBug',
    rows: [assigneeRow, { ...photosRow, ifAllowed: true }],
    body: ({ assignee, files }) => ({ userId: assignee[0]?.id, fileList: fileIdList(files) }),
  }
}
