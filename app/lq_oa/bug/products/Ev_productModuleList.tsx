import { FolderTree } from '../../components/list/Tree'
import { RecordPage } from '../../components/page/RecordPage'
import type { Ask } from '../../core/api/ask'
import type { AppEvent } from '../../core/events'
import { push } from '../../core/navigation/navigation'
import { listIn } from '../../core/text/json'
import type { DemandModule } from './records'

/** A product's modules as folders of any depth, only to be read. Only a workbench item can open it. */
export default class Ev_productModuleList extends RecordPage<'Ev_productModuleList', DemandModule[]> {
  override reloadOn: AppEvent[] = ['refresh_product_list']

  override source(): Ask<DemandModule[]> {
    return {
      url: 'DemandProductModuleList',
      body: { id: this.params.id },
      // Every response replaces the tree, also one without modules.
      onResponse: () => {
        this.record = undefined
      },
      onSuccess: roots => {
        this.record = listIn(roots)
      },
      onFail: () => {
        this.record = []
      },
    }
  }

  override renderHeader() {
    return this.bar('模板管理', { button: { text: '新增模板', onPress: () => push('Ev_addModule', { isFormRn: 1 }) } })
  }

  override renderRecord(roots: DemandModule[]) {
    return <FolderTree nodes={roots} onSelect={({ id }) => id && this.reload()} />
  }
}
