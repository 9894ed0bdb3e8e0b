import type { Rows } from '../../components/form/FormRows'
import type { Save } from '../../core/api/save'
import { CatalogueForm, type EntryKind } from './CatalogueForm'

interface Values {
  name: string
  describe: string
}

export default class Ev_addVersion extends CatalogueForm<'Ev_addVersion', Values> {
  override kind: EntryKind = {
    noun: '版本',
    addUrl: 'DemandAddVersion',
    editUrl: 'DemandEditVersion',
    event: 'refresh_version_list',
  }

  override initialValues(): Values {
    return { name: this.edited?.name ?? '', describe: this.edited?.describe ?? '' }
  }

  override checks(): Save['check'] {
    return [[!this.values.name, '请输入版本名称']]
  }

  override body() {
    return { productId: this.params.productId, ...this.values }
  }

  override rows(): Rows<Values> {
    const { productName, versionList } = this.params
    return [
      { as: 'info', label: '产品线:', value: productName },
      { as: 'info', label: '最新版本号:', value: versionList?.map(({ name }) => ` ${name ?? ''}`).join('') },
      { as: 'text', field: 'name', label: '本期版本号:', placeholder: '请输入本期版本号', star: true },
      { as: 'text', field: 'describe', label: '产品描述:', placeholder: '请输入版本描述', lines: 'box' },
    ]
  }
}
