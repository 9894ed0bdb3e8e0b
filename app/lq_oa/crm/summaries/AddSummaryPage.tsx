import { refresh } from '../blocks/refresh'
import { SummaryForm } from './SummaryForm'

export default class AddSummaryPage extends SummaryForm<'AddSummaryPage'> {
  override refresh = refresh.details

  override subject() {
    const project = this.params.itemDic
    return { project, summary: { projectId: project?.projectId } }
  }

  override title() {
    return '添加纪要'
  }
}
