import type { Row } from '../../components/form/FormRows'
import type { Step } from '../../core/api/save'
import { asText, fileIdList } from '../../core/text/formats'
import { CrmForm, type FormRequest } from '../blocks/CrmForm'
import {
  type CompanyValues,
  companyOf,
  companyRows,
  companyValues,
  contactOf,
  contactRows,
  type FileValues,
  fileRows,
  fileValues,
  textRow,
} from '../blocks/fields'
import type { CrmContact, CrmProject } from '../records'

export type Values = CompanyValues & FileValues & { content: string }

interface ClueSaveRequest
  extends Pick<CrmProject, 'projectId' | 'customName' | 'content' | 'industry' | 'address' | 'business'> {
  /** Exactly one, without an id, also when the clue is edited. */
  contacts: [CrmContact]
  fileList: string[]
}

/** A company, its demand and one contact person. With the param `dataDic` it changes that clue. */
export abstract class ClueForm extends CrmForm<'EditCluePage', Values> {
  /** The screens that reload after a save. */
  abstract refresh: Step[]

  override initialValues(): Values {
    const clue = this.params.dataDic
    return { ...companyValues(clue), content: asText(clue?.content), ...fileValues(clue) }
  }

  override rows(): Row<Values>[][] {
    return [companyRows<Values>(textRow('content', '意向需求')), contactRows(), fileRows()]
  }

  override request(values: Values): FormRequest {
    const body: ClueSaveRequest = {
      projectId: this.params.dataDic?.projectId,
      customName: values.customName,
      content: values.content,
      ...companyOf(values, this.params.dataDic),
      contacts: [contactOf(values)],
      fileList: fileIdList(values.files),
    }
    return { url: 'ClueSave', body, refresh: this.refresh }
  }
}
