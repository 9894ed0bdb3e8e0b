import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Actions, offered } from '../../components/page/Actions'
import { type Saver, type Step, save } from '../../core/api/save'
import { pickPeople } from '../../core/host/pick'
import { push } from '../../core/navigation/navigation'
import type { Id } from '../../core/types'
import type { CrmProject } from '../records'

/** The `value` of a `CrmActionButton`. */
const ActionCode = {
  viewApproval: 53,
  addSummary: 300,
  initiate: 303,
  assign: 304,
  sign: 305,
  collaborate: 306,
  changeStatus: 307,
  unassign: 308,
}

/** The service offers no action for editing: whoever may assign a record may edit it. */
export const canEdit = (record?: CrmProject) => !!record?.buttonList?.some(({ value }) => value === ActionCode.assign)

/** What each action does in one place; an action that isn't in the table gets no button there. */
export type Handlers = Record<number, () => void>

/** Without an id `ArchiveDetailPage` would open `GlobalCache.approvalId`, an application that the host has named. */
function viewApproval(archiveId?: Id | null) {
  if (archiveId) push('ArchiveDetailPage', { archiveId })
}

function assign(page: Saver, { projectId }: CrmProject, userId: string, refresh: Step[]) {
  save(page, { url: 'ProjectAssign', body: () => ({ projectId, userId }), after: ['toast', ...refresh] })
}

/** `refresh` follows an assignment. */
export const poolHandlers = (page: Saver, clue: CrmProject, refresh: Step[]): Handlers => ({
  [ActionCode.assign]: () =>
    pickPeople(page, { one: true }, ([person]) => person?.id && assign(page, clue, person.id, refresh)),
})

export const clueHandlers = (page: Saver, clue: CrmProject, refresh: Step[]): Handlers => ({
  ...poolHandlers(page, clue, refresh),
  [ActionCode.unassign]: () => assign(page, clue, '', refresh),
  [ActionCode.initiate]: () => push('ProjectInitiation', { dataDic: clue }),
  [ActionCode.addSummary]: () => push('AddSummaryPage', { itemDic: clue }),
  [ActionCode.viewApproval]: () => viewApproval(clue.applyId),
})

export const projectHandlers = (project: CrmProject): Handlers => ({
  [ActionCode.collaborate]: () => push('AddCollaborativePage', { itemDic: project }),
  [ActionCode.sign]: () => push('ProjectSign', { dataDic: project }),
  [ActionCode.addSummary]: () => push('AddSummaryPage', { itemDic: project }),
  [ActionCode.changeStatus]: () => push('UpdateStatusPage', { itemDic: project }),
  [ActionCode.viewApproval]: () => viewApproval(project.signApplyId || project.applyId),
})

/** The buttons that the service offers for a record; null when it offers none, so that no divider shows either. */
export const actionBar = (
  { buttonList }: CrmProject,
  handlers: Handlers,
  style: StyleProp<ViewStyle> = styles.inRow,
) =>
  buttonList?.length ? (
    <View role="toolbar" style={style}>
      <Actions as="row" items={offered(buttonList, handlers)} />
    </View>
  ) : null

const styles = StyleSheet.create({ inRow: { flex: 1 } })
