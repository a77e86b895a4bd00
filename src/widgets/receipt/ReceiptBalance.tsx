import { balanceAfter, hasPrice, walletBalance } from '@/banking/payment/amounts'
import type { Transaction } from '@/banking/payment/types'
import { NOTHING } from '@/banking/receipt/receiptRows'
import type { Amount } from '@/core/money/amount'
import { useText } from '@/localisation/strings'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { formatNumber, readAmount } from '@/store/bindings'
import { AppCache } from '@/store/preferences'
import { BalanceLine } from './BalanceLine'

type Props = {
  transaction: Transaction
  /** Whether the payment reduces the balance. */
  deductAmount: boolean
  /** The payment isn't confirmed yet, so the line shows the balance after it. */
  isConfirm: boolean
}

type LineProps = Props & { balance: Amount | undefined; isLoading?: boolean }

function Line({ balance, isLoading, isConfirm, ...payment }: LineProps) {
  const text = useText()
  const shown = balance && isConfirm ? balanceAfter(balance, payment) : balance
  // The wallet can't pay it, so the line would stay empty.
  if (balance && !shown) return null
  const amount = shown ? formatNumber(shown) : NOTHING
  return (
    <BalanceLine
      label={text(isConfirm ? 'services.receipts.balanceAfterPayment' : 'services.receipts.availableBalance')}
      amount={isLoading ? undefined : amount}
    />
  )
}

/** Loads the balance again, since the one that the app has may be older than the payment. */
function LoadedLine(props: Props) {
  const { status, answer } = useLoaded('GET_WALLETS', { userIdentifier: AppCache.get('LOGINUSERNAME') })
  const balance = status === 'ready' ? walletBalance(answer, props.transaction.walletId) : undefined
  return <Line {...props} balance={balance} isLoading={status === 'loading'} />
}

/** The wallet's balance after the payment. It is loaded only if the answer to the payment doesn't contain it. */
export function ReceiptBalance(props: Props) {
  const { balance, answer, walletId } = props.transaction
  // Without a price, nobody knows the balance after the order.
  if (props.isConfirm && !hasPrice(props.transaction)) return null
  const known = props.isConfirm ? readAmount(balance) : walletBalance(answer, walletId, 'updated balance')
  return known ? <Line {...props} balance={known} /> : <LoadedLine {...props} />
}
