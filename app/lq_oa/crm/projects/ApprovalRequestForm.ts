import type { Row } from '../../components/form/FormRows'
import type { Step } from '../../core/api/save'
import type { Url } from '../../core/api/urls'
import { asText, fileIdList } from '../../core/text/formats'
import { CrmForm, type FormRequest } from '../blocks/CrmForm'
import { type FileValues, fileRows, fileValues, textRow } from '../blocks/fields'

interface Values extends FileValues {
  title: string
  content: string
  customName: string
}

/** Asks the service to start the approval of an initiation or a signing, on the process that is bound to it. */
export abstract class ApprovalRequestForm extends CrmForm<'ProjectInitiation' | 'ProjectSign', Values> {
  abstract url: Url
  abstract refresh: Step[]

  override initialValues(): Values {
    const record = this.params.dataDic
    return {
      title: asText(record?.title),
      content: asText(record?.content),
      customName: asText(record?.customName),
      ...fileValues(record),
    }
  }

  override rows(): Row<Values>[][] {
    return [
      [textRow('title', '项目名称'), textRow('content', '项目内容'), textRow('customName', '客户名称')],
      fileRows(),
    ]
  }

  override request({ files, ...texts }: Values): FormRequest {
    const body = { projectId: this.params.dataDic?.projectId, ...texts, fileList: fileIdList(files) }
    return { url: this.url, body, refresh: [...this.refresh, ['refreshDoneToday', '']] }
  }
}
