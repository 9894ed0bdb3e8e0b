import { refresh } from '../blocks/refresh'
import { ClueForm } from './ClueForm'

export default class EditCluePage extends ClueForm {
  override refresh = refresh.edited

  override title() {
    return '编辑线索'
  }
}
