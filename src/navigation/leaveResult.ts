import type { PaymentStatus } from '@/banking/payment/types'
import { leaveTo } from './leaveTo'
import { closeScreens, goHome, returnTo } from './navigator'
import type { AfterResult } from './routes'
import { leaveSession } from './session'

/** How many screens have to close until the one in front is again that from which the user started. */
const returns = new Map([
  ['FormScreenNew', 2],
  ['PairTavcardScreen', 2],
  ['TransactionDetailViewScreen', 3],
])

/** After a change, the user returns to these lists, to see the record there. */
const lists = ['BankAccountListScreen', 'PassbookScreen', 'ScheduleTransactionScreen']

/** Whether the user returns to a screen below the result instead of the home screen. */
export const returnsBelow = ({ redirectScreen, fromScreen = '' }: AfterResult) =>
  Boolean(redirectScreen) && (returns.has(fromScreen) || lists.includes(fromScreen))

/** Leaves the page that shows the result of a payment or another service. */
export function leaveResult(status: PaymentStatus, next: AfterResult) {
  const { redirectScreen, fromScreen = '', onRefresh, isLogout } = next
  const closed = returns.get(fromScreen)
  if (!redirectScreen) {
    onRefresh?.()
    if (isLogout) void leaveSession()
    else goHome()
  } else if (returnsBelow(next)) {
    if (status === 'success') onRefresh?.()
    if (closed !== undefined) closeScreens(closed)
    else if (!returnTo(fromScreen)) goHome()
  } else if (redirectScreen === 'TavcardDashboardScreen') closeScreens(2)
  else leaveTo(redirectScreen)
}
