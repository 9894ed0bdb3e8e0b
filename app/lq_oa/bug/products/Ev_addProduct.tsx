import type { Row, Rows } from '../../components/form/FormRows'
import type { Save } from '../../core/api/save'
import type { Id } from '../../core/types'
import { CatalogueForm, type EntryKind } from './CatalogueForm'
import { ProductLeadType } from './records'

/** At most one person. */
type Lead = { id?: Id; name: string }[]

interface Values {
  name: string
  projectLead: Lead
  productLead: Lead
  describe: string
}

const leadOf = (name?: string, ids?: { id: Id }[]): Lead => [{ id: ids?.[0]?.id, name: name ?? '' }]

const leadRow = (field: keyof Values, label: string): Row<Values> => ({
  as: 'people',
  field,
  label,
  placeholder: '请选择人员',
  star: true,
})

export default class Ev_addProduct extends CatalogueForm<'Ev_addProduct', Values> {
  override kind: EntryKind = {
    noun: '产品',
    addUrl: 'DemandAddProduct',
    editUrl: 'DemandEditProduct',
    event: 'refresh_product_list',
  }

  override initialValues(): Values {
    const product = this.edited
    return {
      name: product?.name ?? '',
      projectLead: leadOf(product?.projectUserName, product?.projectUserNameIdList),
      productLead: leadOf(product?.userName, product?.userNameIdList),
      describe: product?.describe ?? '',
    }
  }

  override checks(): Save['check'] {
    const { name, projectLead, productLead } = this.values
    return [
      [!name, '请输入产品名称'],
      [!projectLead[0]?.id, '请选择项目负责人'],
      [!productLead[0]?.id, '请选择产品负责人'],
    ]
  }

  override body() {
    const { name, describe, projectLead, productLead } = this.values
    const userList = [
      { userId: projectLead[0].id, userType: ProductLeadType.project },
      { userId: productLead[0].id, userType: ProductLeadType.product },
    ]
    return { name, describe, userList }
  }

  override rows(): Rows<Values> {
    return [
      { as: 'text', field: 'name', label: '产品名称:', placeholder: '请输入产品名称', star: true },
      leadRow('projectLead', '项目负责人:'),
      leadRow('productLead', '产品负责人:'),
      { as: 'text', field: 'describe', label: '产品描述:', placeholder: '请输入产品描述', lines: 'box' },
    ]
  }
}
