import { TrainingList } from './TrainingList'

/** The trainings that the user has completed. */
export default class TrainingFinishedListPage extends TrainingList {
  override isComplete = 1 as const
}
