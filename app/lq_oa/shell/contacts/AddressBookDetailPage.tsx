import { ContactPage } from './contacts'

/** A colleague. */
export default class AddressBookDetailPage extends ContactPage {
  name = 'realName' as const
}
