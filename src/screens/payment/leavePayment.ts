import { BankTypes } from '@/core/constants'
import { closeScreens, goHome, isPrevRouteIsSame, returnTo } from '@/navigation/navigator'
import type { PaymentParams } from './params'

/** From a receipt, how many screens to close for these to stand in front again. */
const returns = new Map([
  ['PreCheckFormScreen', 1],
  ['TransactionDetailViewScreen', 2],
  ['BankAccountListScreen', 2],
])

type Payment = Readonly<{ isOver: boolean; isDirectReceipt: boolean; params: PaymentParams }>

/** Leaves the screen by its back button. */
export function leavePayment({ isOver, isDirectReceipt, params }: Payment) {
  const { fromScreen = '', bankType, onRefresh, isBackToTop, backCount = 0 } = params
  if (isPrevRouteIsSame()) {
    if (isOver || isDirectReceipt) goHome()
    else closeScreens(isBackToTop ? backCount + 1 : 1)
    return
  }
  // Whoever has changed an account wants to see it in the list.
  if (isOver && bankType === BankTypes.bank && returnTo(fromScreen)) return
  const closed = isOver ? returns.get(fromScreen) : 1
  if (closed === undefined) return goHome()
  if (closed === 2) onRefresh?.()
  closeScreens(closed)
}
