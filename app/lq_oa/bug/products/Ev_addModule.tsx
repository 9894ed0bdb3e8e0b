import type { Rows } from '../../components/form/FormRows'
import type { Save } from '../../core/api/save'
import { CatalogueForm, type EntryKind } from './CatalogueForm'

interface Values {
  name: string
}

/** Adds a module at the top or under `itemDic`. An edit only renames: it never moves a module. */
export default class Ev_addModule extends CatalogueForm<'Ev_addModule', Values> {
  override kind: EntryKind = {
    noun: '模块',
    addUrl: 'DemandAddModule',
    editUrl: 'DemandEditModule',
    event: 'refresh_module_list',
  }

  override initialValues(): Values {
    return { name: this.edited?.name ?? '' }
  }

  override checks(): Save['check'] {
    return [[!this.values.name, '请输入模块名称']]
  }

  override body() {
    const { isEdit, productId, itemDic } = this.params
    const { name } = this.values
    return isEdit ? { name } : { productId, name, parentId: itemDic?.id ?? '' }
  }

  override rows(): Rows<Values> {
    return [{ as: 'text', field: 'name', label: '模块名称:', placeholder: '请输入模块名称', star: true }]
  }
}
