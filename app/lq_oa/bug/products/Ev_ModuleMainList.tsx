import { type List, ListPage } from '../../components/list/PagedList'
import { push } from '../../core/navigation/navigation'
import { deleteEntry } from './deleteEntry'
import { ModuleTreeItem } from './ModuleTreeItem'
import type { DemandModule } from './records'

/** The module tree of one product, a card for each root. */
export default class Ev_ModuleMainList extends ListPage<'Ev_ModuleMainList', DemandModule> {
  override list(): List<DemandModule> {
    return {
      url: 'DemandProductModuleList',
      query: () => ({ id: this.params.id }),
      once: 'end',
      // Only for the footer, which ends fewer than ten roots as it ends a short page.
      size: 10,
      rows: roots => roots,
      reloadOn: 'refresh_module_list',
      renderRow: root => (
        <ModuleTreeItem
          itemDic={root}
          productId={this.params.id}
          getDelPlan={id => deleteEntry(this, 'DemandDelModule', id)}
        />
      ),
    }
  }

  override renderHeader() {
    const onPress = () => push('Ev_addModule', { productId: this.params.id, isFormRn: 1 })
    return this.bar('模块管理', { button: { text: '新增模块', onPress } })
  }
}
