import { ContactPage } from './contacts'

/** Somebody of the staff. */
export default class AddressBookDetailPage extends ContactPage {
  name = 'realName' as const
}
