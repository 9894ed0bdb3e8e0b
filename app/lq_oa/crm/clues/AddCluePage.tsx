import { refresh } from '../blocks/refresh'
import { ClueForm } from './ClueForm'

export default class AddCluePage extends ClueForm {
  override refresh = refresh.clueLists

  override title() {
    return '添加线索'
  }
}
