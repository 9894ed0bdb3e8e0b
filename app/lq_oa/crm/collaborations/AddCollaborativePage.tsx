import { refresh } from '../blocks/refresh'
import { CollaborationForm } from './CollaborationForm'

export default class AddCollaborativePage extends CollaborationForm {
  override refresh = refresh.projectDetail

  override title() {
    return '协同资源申请'
  }
}
