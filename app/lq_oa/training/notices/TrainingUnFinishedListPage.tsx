import { TrainingList } from './TrainingList'

/** The trainings still to complete. */
export default class TrainingUnFinishedListPage extends TrainingList {
  override isComplete = 0 as const
}
