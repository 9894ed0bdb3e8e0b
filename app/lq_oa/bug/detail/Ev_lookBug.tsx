import type { Info } from '../../components/list/InfoRows'
import { MenuRows } from '../../components/list/MenuRows'
import type { Ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import type { AppEvent } from '../../core/events'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { openAction } from '../actions/openAction'
import { type BugAction, statusLook } from '../shared/codes'
import type { DemandBug } from '../shared/records'
import { BugActionMenu } from './BugActionMenu'
import { BugPage } from './BugPage'
import { BugSummary } from './BugSummary'

const links = [
  ['详情内容', 'bug_content_icon', 'Ev_bugDetail'],
  ['bug的一生', 'bug_life_icon', 'Ev_bugLifeTime'],
  ['记录', 'bug_record_icon', 'Ev_operatingRecord'],
  ['来源', 'bug_source_icon', 'Ev_demandSource'],
] as const

/** The overview of one bug, with the actions that its state allows. */
export default class Ev_lookBug extends BugPage<'Ev_lookBug', { showMenu: boolean }> {
  override state = { showMenu: false }
  override reloadOn: AppEvent[] = ['refresh_bugMain_list']

  override paramsChanged() {
    this.setState({ showMenu: false })
    super.paramsChanged()
  }

  /**
   * An open menu closes when the bug's new state has another one: "删除", which doesn't ask for a confirmation, could come to lie
   * under the finger.
   */
  override source(): Ask<DemandBug> {
    const { menu } = statusLook(this.record?.bugStatus)
    const onSuccess = (bug?: DemandBug) =>
      menu !== statusLook(bug?.bugStatus).menu && this.setState({ showMenu: false })
    return { ...super.source(), onSuccess }
  }

  /** A bug that has just been deleted here can't be loaded again. */
  override reload() {
    if (!this.isSaving) super.reload()
  }

  private DeleteBug() {
    save(this, {
      url: 'DeleteDemandBug',
      body: () => ({ id: this.params.id }),
      after: ['toast', ['refresh_bugMain_list'], 'leave'],
    })
  }

  private act = (action: BugAction) => {
    if (action === '删除') this.DeleteBug()
    else openAction(action, this.params.id, this.record ?? {})
  }

  override renderHeader() {
    const title = this.record ? `bug详情|${this.record.bugNo ?? ''}` : 'bug详情'
    const onPress = () => this.setState({ showMenu: !this.state.showMenu })
    return this.bar(title, { button: { text: '更多', onPress } })
  }

  /** The menu needs only the id, so it can be used while the bug loads. */
  override loadingView() {
    return this.state.showMenu ? null : super.loadingView()
  }

  override renderRecord(bug: DemandBug) {
    const rows: Info[] = [
      ['创建人:', bug.createUserName],
      ['解决时间:', bug.resolveTime],
      ['关闭时间:', bug.closeTime],
    ]
    return (
      <>
        <BugSummary bug={bug} statusWord={statusLook(bug.bugStatus).word} rows={rows}>
          <MenuRows
            rows={links.map(([label, icon, route]) => ({
              label,
              icon: images[icon](),
              onPress: () => push(route, { id: this.params.id, isFormRn: 1 }),
            }))}
          />
        </BugSummary>
        {this.state.showMenu && (
          <BugActionMenu dataDic={bug} onAction={this.act} onClose={() => this.setState({ showMenu: false })} />
        )}
      </>
    )
  }
}
