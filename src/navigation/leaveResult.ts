import type { PaymentStatus } from '@/banking/payment/types'
import { leaveTo } from './leaveTo'
import { closeScreens, goHome, returnTo } from './navigator'
import type { AfterResult } from './routes'
import { leaveSession } from './session'

/** How many screens to close for these to stand in front again. */
const returns = new Map([
  ['FormScreenNew', 2],
  ['PairTavcardScreen', 2],
  ['TransactionDetailViewScreen', 3],
])

/** Whoever has changed a record wants to see it in its list. */
const lists = ['BankAccountListScreen', 'PassbookScreen', 'ScheduleTransactionScreen']

/** Whether the way out leads to such a list, and not home. */
export const returnsToList = ({ redirectScreen, fromScreen = '' }: AfterResult) =>
  Boolean(redirectScreen) && lists.includes(fromScreen)

/** Leaves the page that says how something has ended. */
export function leaveResult(status: PaymentStatus, next: AfterResult) {
  const { redirectScreen, fromScreen = '', onRefresh, isLogout } = next
  const closed = returns.get(fromScreen)
  if (!redirectScreen) {
    onRefresh?.()
    if (isLogout) void leaveSession()
    else goHome()
  } else if (returnsToList(next)) {
    if (status === 'success') onRefresh?.()
    if (!returnTo(fromScreen)) goHome()
  } else if (closed !== undefined) {
    if (status === 'success') onRefresh?.()
    closeScreens(closed)
  } else if (redirectScreen === 'TavcardDashboardScreen') closeScreens(2)
  else leaveTo(redirectScreen)
}
