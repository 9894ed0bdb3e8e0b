import type { TravelExpenseLine } from '../../core/approvalForm'
import { stringUtils } from '../../core/text/stringUtils'

/** Added in this order: the sum of floating-point numbers, and so the rounding of a half, depends on it. */
const costs = ['airfare', 'business', 'other', 'saving', 'accommodation', 'trafficCity', 'transport'] as const

/** Yuan to the cent, as the applicant entered them; whatever is no number counts as 0. */
export const yuan = (amount: unknown) => stringUtils.parseFloat(amount).toFixed(2)

/** What one line of a travel expense claim cost altogether. */
export const totalMoney = (line: TravelExpenseLine) =>
  yuan(costs.reduce((sum, cost) => sum + stringUtils.parseFloat(line[cost]), 0))
