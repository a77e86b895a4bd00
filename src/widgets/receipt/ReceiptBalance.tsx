import { balanceAfter, walletBalance } from '@/banking/payment/amounts'
import type { Transaction } from '@/banking/payment/types'
import type { Amount } from '@/core/money/amount'
import { useText } from '@/localisation/strings'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { formatNumber, readAmount } from '@/store/bindings'
import { AppCache } from '@/store/preferences'
import { BalanceLine } from './BalanceLine'

type Props = {
  transaction: Transaction
  /** Whether the wallet pays. */
  deductAmount: boolean
  /** Before the payment: what will be left. */
  isConfirm: boolean
}

function Line({ balance, isConfirm, ...payment }: Props & { balance: Amount | undefined }) {
  const text = useText()
  const shown = balance && isConfirm ? balanceAfter(balance, payment) : balance
  return (
    <BalanceLine
      label={text(isConfirm ? 'services.receipts.balanceAfterPayment' : 'services.receipts.availableBalance')}
      amount={shown && formatNumber(shown)}
    />
  )
}

/** Only an answer of its own counts: what the app knew before may be older than the payment. */
function AskedLine(props: Props) {
  const { status, answer } = useLoaded('GET_WALLETS', { userIdentifier: AppCache.get('LOGINUSERNAME') })
  const balance = status === 'ready' ? walletBalance(answer, props.transaction.walletId) : undefined
  return <Line {...props} balance={balance} />
}

/** What the wallet holds after the payment. The bank is asked if it hasn't said so. */
export function ReceiptBalance(props: Props) {
  const { balance, answer, walletId } = props.transaction
  const told = props.isConfirm ? readAmount(balance) : walletBalance(answer, walletId, 'updated balance')
  return told ? <Line {...props} balance={told} /> : <AskedLine {...props} />
}
