import type { AppEvent } from '../../core/events'
import { push } from '../../core/navigation/navigation'
import { withoutTags } from '../../core/text/html'
import { SourceView } from '../../demand/shared/details/SourceView'
import { BugPage } from '../detail/BugPage'
import type { DemandBug } from '../shared/records'

/** Who reported a bug, the test task that it comes from, and related bugs. */
export default class Ev_demandSource extends BugPage<'Ev_demandSource'> {
  override hasOverlay = false
  override reloadOn: AppEvent[] = ['refresh_bug_source']

  override renderHeader() {
    return this.bar('来源')
  }

  override renderRecord({ createUserName, taskList, bugList }: DemandBug) {
    return (
      <SourceView
        reporter={['提报人：', createUserName]}
        source={['来源：', taskList?.[0]?.name]}
        onChange={() => push('Ev_bugSourceChange', { id: this.params.id, isFormRn: 1 })}
        relatedTitle="相关bug"
        // The service sends no status with them.
        related={(bugList ?? []).map(({ name }) => ({ name: withoutTags(name), status: '待排期' }))}
      />
    )
  }
}
