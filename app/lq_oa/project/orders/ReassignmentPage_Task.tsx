/*
 * Fills the lead fields with the order's present leads, and turns the edited ones into the list of
 * people that the request carries.
 */
import type { Rows } from '../../components/form/FormRows'
import { type Leads, leadCheck, leadRows, leadsOf, userListOf } from '../../demand/shared/forms/leads'
import { type Reassignment, ReassignmentForm } from '../../demand/shared/forms/ReassignmentForm'

/** Assigns a task order to other leads. It starts with the current ones. */
export default class ReassignmentPage_Task extends ReassignmentForm<'ReassignmentPage_Task', Leads> {
  override initialValues() {
    return leadsOf(this.order?.userNameIdList)
  }

  override peopleRows(): Rows<Leads> {
    return [{ as: 'heading', label: '改派给' }, ...leadRows<Leads>()]
  }

  override request(leads: Leads): Reassignment {
    // The check runs on the same leads that are sent, so an incomplete choice stops the request.
    return { url: 'TaskDemandOrderSend', check: [leadCheck(leads)], people: { userList: userListOf(leads) } }
  }
}
