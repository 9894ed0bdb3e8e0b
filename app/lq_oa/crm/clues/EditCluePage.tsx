import type { FormRequest } from '../blocks/CrmForm'
import { attachFilesOf } from '../blocks/fields'
import { refresh } from '../blocks/refresh'
import { ClueForm, type Values } from './ClueForm'

export default class EditCluePage extends ClueForm {
  override refresh = refresh.details

  override title() {
    return '编辑线索'
  }

  override request(values: Values): FormRequest {
    const request = super.request(values)
    const edited = { ...request.body, attachFiles: attachFilesOf(values) }
    return { ...request, refresh: [...request.refresh, ['opportunityEdited', edited]] }
  }
}
