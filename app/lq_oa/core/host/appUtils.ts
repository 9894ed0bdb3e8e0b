import * as listFilters from '../listFilters'
import * as redirects from '../navigation/redirects'
import * as login from '../session/login'
import * as user from '../session/user'
import * as formats from '../text/formats'
import * as statuses from '../text/statuses'
import * as hostActions from './hostActions'

/** Kept for callers outside this repository; no screen uses it. Import each helper from its own file instead. */
export const appUtils = { ...login, ...user, ...hostActions, ...formats, ...listFilters, ...redirects, ...statuses }
