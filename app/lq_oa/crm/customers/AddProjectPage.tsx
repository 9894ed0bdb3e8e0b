import type { Row } from '../../components/form/FormRows'
import { asText, fileIdList } from '../../core/text/formats'
import { CrmForm, type FormRequest } from '../blocks/CrmForm'
import {
  type ContactValues,
  contactOf,
  contactRows,
  contactValues,
  type FileValues,
  fileRows,
  textRow,
} from '../blocks/fields'
import { refresh } from '../blocks/refresh'

interface Values extends ContactValues, FileValues {
  customName: string
  title: string
  content: string
}

/** A new project for a customer that the company already has. */
export default class AddProjectPage extends CrmForm<'AddProjectPage', Values> {
  override initialValues(): Values {
    const customer = this.params.itemDic
    return { customName: asText(customer?.customName), title: '', content: '', ...contactValues(customer), files: [] }
  }

  override title() {
    return '添加项目'
  }

  override rows(): Row<Values>[][] {
    return [
      [textRow('customName', '客户名称'), textRow('title', '项目名称'), textRow('content', '项目描述')],
      contactRows(),
      fileRows(),
    ]
  }

  /** The service knows the customer by its id and takes no name. */
  override request(values: Values): FormRequest {
    const { title, content, files } = values
    const { customId } = this.params.itemDic ?? {}
    const body = { customId, title, content, contacts: [contactOf(values)], fileList: fileIdList(files) }
    return { url: 'ProjectSave', body, refresh: refresh.customerDetail }
  }
}
