import { refresh } from '../blocks/refresh'
import { ApprovalRequestForm } from './ApprovalRequestForm'

export default class ProjectSign extends ApprovalRequestForm {
  override url = 'ProjectSign' as const
  override refresh = refresh.projects

  override title() {
    return '项目签约'
  }
}
