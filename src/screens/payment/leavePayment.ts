import { BankTypes } from '@/core/constants'
import { closeScreens, goHome, isPrevRouteIsSame, returnTo } from '@/navigation/navigator'
import type { PaymentParams } from './params'

/** How many screens to close so that the user gets from a receipt back to one of these. */
const returns = new Map([
  ['PreCheckFormScreen', 1],
  ['TransactionDetailViewScreen', 2],
  ['BankAccountListScreen', 2],
])

type Payment = Readonly<{ isOver: boolean; isDirectReceipt: boolean; params: PaymentParams }>

/** Leaves the payment after a press on Back. */
export function leavePayment({ isOver, isDirectReceipt, params }: Payment) {
  const { fromScreen = '', bankType, onRefresh, isBackToTop, backCount = 0 } = params
  if (isPrevRouteIsSame()) {
    if (isOver || isDirectReceipt) goHome()
    else closeScreens(isBackToTop ? backCount + 1 : 1)
    return
  }
  // After a change of a bank account, the user returns to the list that shows it.
  if (isOver && bankType === BankTypes.bank && returnTo(fromScreen)) return
  const closed = isOver ? returns.get(fromScreen) : 1
  if (closed === undefined) return goHome()
  if (closed === 2) onRefresh?.()
  closeScreens(closed)
}
