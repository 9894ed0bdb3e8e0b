import type { Step } from '../../core/api/save'
import type { AppEvent } from '../../core/events'

const events = (...names: AppEvent[]): Step[] => names.map(name => [name, {}])

/** Steps after a save that make other screens reload. */
export const refresh = {
  clueLists: events('refresh_clue_list'),
  clues: events('refresh_clue_list', 'refresh_clue_detail'),
  projects: events('refresh_project_list', 'refresh_project_detail'),
  /** The record may be open as a clue or as a project. */
  details: events('refresh_clue_detail', 'refresh_project_detail'),
  projectDetail: events('refresh_project_detail'),
  customerDetail: events('refresh_customer_detail'),
  /** The screen that opened the form, which listens to no event. */
  opener: ['callback'] as Step[],
}
