import { refresh } from '../blocks/refresh'
import { CollaborationForm } from './CollaborationForm'

export default class EditCollaborativePage extends CollaborationForm {
  override refresh = [...refresh.opener, ...refresh.projectDetail]

  override title() {
    return '编辑协同资源'
  }
}
