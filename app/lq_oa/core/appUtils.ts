import * as formats from './formats'
import * as hostActions from './hostActions'
import * as login from './login'
import * as redirects from './redirects'
import * as statuses from './statuses'
import * as user from './user'

/** The one object of small helpers that screens use: `appUtils.closeRn()`, `appUtils.formatDate('date', value)`. */
export const appUtils = { ...login, ...user, ...hostActions, ...formats, ...redirects, ...statuses }
