import type { Row } from '../../components/form/FormRows'
import { CrmForm, type FormRequest } from '../blocks/CrmForm'
import { type CompanyValues, companyOf, companyRows, companyValues, contactOf, contactRows } from '../blocks/fields'
import { refresh } from '../blocks/refresh'

export default class EditCustomerPage extends CrmForm<'EditCustomerPage', CompanyValues> {
  override initialValues() {
    return companyValues(this.params.dataDic)
  }

  override title() {
    return '编辑客户'
  }

  override rows(): Row<CompanyValues>[][] {
    return [companyRows(), contactRows()]
  }

  /** The form shows only the main contact; the others go back as they came. */
  override request(values: CompanyValues): FormRequest {
    const customer = this.params.dataDic
    const [main, ...others] = customer?.contacts ?? []
    const body = {
      customId: customer?.customId,
      customName: values.customName,
      ...companyOf(values, customer),
      contacts: [{ contactId: main?.contactId, ...contactOf(values) }, ...others],
    }
    return { url: 'CustomerSave', body, refresh: [...refresh.customerDetail, ['customerEdited', body]] }
  }
}
