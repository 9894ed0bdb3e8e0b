import * as redirects from '../navigation/redirects'
import * as login from '../session/login'
import * as user from '../session/user'
import * as formats from '../text/formats'
import * as statuses from '../text/statuses'
import * as hostActions from './hostActions'

/** The one object of small helpers that screens use: `appUtils.closeRn()`, `appUtils.formatDate('date', value)`. */
export const appUtils = { ...login, ...user, ...hostActions, ...formats, ...redirects, ...statuses }
