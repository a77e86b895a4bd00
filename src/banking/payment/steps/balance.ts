import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { ApiEndpoints } from '@/network/endpoints'
import { judge } from '@/network/judge'
import { extractBalance, readAmount } from '@/store/bindings'
import { amountTimesQuantity } from '../amounts'
import { refused, refusedWith } from '../outcome'
import { query } from './step'
import type { PaymentStep } from './step'

/** Reads the wallet's balance, and stops the payment early if the wallet can't pay it. */
export const balance: PaymentStep = async ({ transaction, host }) => {
  const payment = amountTimesQuantity({ transaction, deductAmount: true })
  if (!payment || isEmpty(transaction.request.amount)) return transaction
  const { userIdentifier } = host
  const answer = await query({ url: ApiEndpoints.getBalance, request: { data: { userIdentifier } } })
  const verdict = judge(answer)
  if (!verdict.accepted) return refused(verdict)
  const balanceText = extractBalance({ walletResponse: answer, findID: transaction.walletId, currencySymbol: '' })
  // Without a balance in the answer, the payment goes on, and the bank decides.
  if (readAmount(balanceText)?.lt(payment)) {
    return refusedWith(text('trading.placeorder.error.minBalance'), 'Info')
  }
  return { ...transaction, balance: balanceText }
}
