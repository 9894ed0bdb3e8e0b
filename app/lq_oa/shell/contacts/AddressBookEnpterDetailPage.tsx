import { ContactPage } from './contacts'

/** A contact of another company. */
export default class AddressBookEnpterDetailPage extends ContactPage {
  name = 'userName' as const
}
