import type { Rows } from '../../components/form/FormRows'
import { type Leads, leadCheck, leadRows, leadsOf, userListOf } from '../../demand/shared/leads'
import { type Reassignment, ReassignmentForm } from '../../demand/shared/ReassignmentForm'

/** Hands a task order on, starting from its present leads. */
export default class ReassignmentPage_Task extends ReassignmentForm<'ReassignmentPage_Task', Leads> {
  override initialValues() {
    return leadsOf(this.order?.userNameIdList)
  }

  override peopleRows(): Rows<Leads> {
    return [{ as: 'heading', label: '改派给' }, ...leadRows<Leads>()]
  }

  override request(leads: Leads): Reassignment {
    return { url: 'TaskDemandOrderSend', check: [leadCheck(leads)], people: { userList: userListOf(leads) } }
  }
}
