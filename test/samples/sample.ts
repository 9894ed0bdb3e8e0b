import type { ParamsOf, RouteName } from '../../app/lq_oa/core/navigation/routes.ts'
import { accounts } from '../../office/accounts.ts'
import { createOffice } from '../../office/office.ts'

export type Account = keyof typeof accounts

/** The `data` of the office's response to a path. The fields are sent as the body and as the query. */
// biome-ignore lint/suspicious/noExplicitAny: each path has a response of its own
export type Request = (path: string, fields?: object) => any

type Params<N extends RouteName> = ParamsOf<N> | ((request: Request) => ParamsOf<N>)

export interface Opening {
  /** "staff" unless given; "none" is signed out. */
  as?: Account | 'none'
  /**
   * For a screen that doesn't depend on a request when it opens: it sends none, or only one for something 'extra', such as
   * the rows of a wheel, whose failure it needn't report.
   */
  requests?: 'none' | 'extra'
}

/** How one screen is opened to be looked at and checked. */
export type Sample<N extends RouteName> = Opening &
  (object extends ParamsOf<N> ? { params?: Params<N> } : { params: Params<N> })

export type Samples = { [N in RouteName]?: Sample<N> }

/** Sends requests to an office stand-in: by default one of its own, which starts with the same records as any other. */
export function requestAs(account: Account, office = createOffice()): Request {
  const person = office.company.byPhone(accounts[account].phone)
  const headers = { authorization: person && office.company.signIn(person) }
  return (path, body = {}) => {
    const query = Object.fromEntries(Object.entries(body).map(([name, value]) => [name, String(value)]))
    const response = office.answer({ method: 'POST', path, query, headers, body })
    if (!('status' in response) || response.status !== 1)
      throw new Error(`A sample's request to ${path} got ${JSON.stringify(response)}`)
    return response.data
  }
}
