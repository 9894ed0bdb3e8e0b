import { withErrorBoundary } from '../components/withErrorBoundary'
import { ContactPage } from './contacts'

/** A contact of another company. */
class AddressBookEnpterDetailPage extends ContactPage {
  name = 'userName' as const
}

export default withErrorBoundary(AddressBookEnpterDetailPage)
