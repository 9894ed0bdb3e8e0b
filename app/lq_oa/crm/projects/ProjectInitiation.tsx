import { refresh } from '../blocks/refresh'
import { ApprovalRequestForm } from './ApprovalRequestForm'

export default class ProjectInitiation extends ApprovalRequestForm {
  override url = 'ProjectInitiation' as const
  override refresh = refresh.clues

  /** The project gets its name here, whatever the clue was called. */
  override initialValues() {
    return { ...super.initialValues(), title: '' }
  }

  override title() {
    return '需求立项'
  }
}
