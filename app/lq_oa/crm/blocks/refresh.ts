import type { Step } from '../../core/api/save'

const clueList: Step = ['refresh_clue_list', {}]
const clueDetail: Step = ['refresh_clue_detail', {}]
const projectList: Step = ['refresh_project_list', {}]
const projectDetail: Step = ['refresh_project_detail', {}]

/** Steps after a save that make other screens reload. */
export const refresh = {
  clueLists: [clueList],
  clues: [clueList, clueDetail],
  projects: [projectList, projectDetail],
  /** The record may be open as a clue or as a project. */
  details: [clueDetail, projectDetail],
  projectDetail: [projectDetail],
  customerDetail: [['refresh_customer_detail', {}]],
  /** The screen that opened the form, which listens to no event. */
  opener: ['callback'],
} satisfies Record<string, Step[]>
