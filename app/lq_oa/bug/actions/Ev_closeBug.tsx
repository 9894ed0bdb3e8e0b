import { type ActionSettings, BugActionForm } from './BugActionForm'

export default class Ev_closeBug extends BugActionForm<'Ev_closeBug'> {
  settings: ActionSettings = { word: '关闭', url: 'CloseDemandBug' }
}
