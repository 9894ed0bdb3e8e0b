import { withErrorBoundary } from '../components/withErrorBoundary'
import { ContactPage } from './contacts'

/** Somebody of the staff. */
class AddressBookDetailPage extends ContactPage {
  name = 'realName' as const
}

export default withErrorBoundary(AddressBookDetailPage)
