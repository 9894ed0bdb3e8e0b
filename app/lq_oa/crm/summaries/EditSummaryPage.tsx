import { refresh } from '../blocks/refresh'
import { SummaryForm } from './SummaryForm'

export default class EditSummaryPage extends SummaryForm<'EditSummaryPage'> {
  override refresh = [...refresh.opener, ...refresh.details]

  override subject() {
    return { project: this.params.dataDic, summary: this.params.itemDic }
  }

  override title() {
    return '编辑纪要'
  }
}
