import { CrmForm, type CrmRow, type FormRequest } from '../blocks/CrmForm'
import { demandRows, textRow } from '../blocks/fields'
import { refresh } from '../blocks/refresh'
import { CrmProjectStatus } from '../records'

interface Values {
  projectStatus: number
  content: string
}

const options = [
  [CrmProjectStatus.performing, '履约中'],
  [CrmProjectStatus.completed, '已完成'],
  [CrmProjectStatus.cancelled, '项目取消'],
] as const

export default class UpdateStatusPage extends CrmForm<'UpdateStatusPage', Values> {
  override initialValues(): Values {
    return { projectStatus: CrmProjectStatus.performing, content: '' }
  }

  override title() {
    return '变更状态'
  }

  override rows(): CrmRow<Values>[][] {
    return [
      demandRows(this.params.itemDic),
      [
        { as: 'radio', field: 'projectStatus', label: '项目状态', options },
        { ...textRow<Values>('content', '备注'), optional: true },
      ],
    ]
  }

  override request(values: Values): FormRequest {
    return {
      url: 'ProjectStatus',
      body: { projectId: this.params.itemDic?.projectId, ...values },
      refresh: refresh.projects,
    }
  }
}
