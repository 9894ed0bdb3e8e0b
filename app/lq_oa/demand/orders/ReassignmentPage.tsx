import type { Rows } from '../../components/form/FormRows'
import { assignManId } from '../../core/text/formats'
import type { PickedUser } from '../../core/types'
import { type Reassignment, ReassignmentForm } from '../shared/forms/ReassignmentForm'

interface Values {
  ReassignmentManList: PickedUser[]
}

/** Assigns a demand order to other people. It starts empty, without the current ones. */
export default class ReassignmentPage extends ReassignmentForm<'ReassignmentPage', Values> {
  override initialValues(): Values {
    return { ReassignmentManList: [] }
  }

  override peopleRows(): Rows<Values> {
    return [
      {
        as: 'people',
        field: 'ReassignmentManList',
        label: '改派给',
        section: true,
        many: true,
        channel: 'ReassignmentMan',
      },
    ]
  }

  override request({ ReassignmentManList }: Values): Reassignment {
    return {
      url: 'DemandOrderSend',
      check: [[!ReassignmentManList.length, '请选择改派人']],
      people: { userId: assignManId(ReassignmentManList) },
    }
  }
}
